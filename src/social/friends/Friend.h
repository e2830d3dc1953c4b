#pragma once

#include "FriendPrivateMessages.h"

// A friend, or a player who has sent a request. The flags are texts: only "true" means true.
struct Friend {
    QString client_name;
    int avatar = 0;
    int client_level = 0;
    int VIP = 0;
    int VIPm = 0;
    QString client_id;
    QString notif;        // he wants notifications from the player
    QString notif_friend; // the player wants notifications from him
    QString favorite;
    QString chat_token;
    QString fcm_token_new; // for push notifications
    QString vnn_token;
    int legendary = -1; // a border
    QString accept;
    QString seen;
    VerificationType verificationType = VerificationType::None;
    // Only known on this device.
    Nullable<FriendPrivateMessageData> LastMessageData;
    bool isNewMessage = false;

    void Fields(FieldList &list);
    bool IsFavorite() const { return favorite == QStringLiteral("true"); }
    bool IsAccepted() const { return accept == QStringLiteral("true"); }
    bool WantsNotices() const { return notif == QStringLiteral("true"); }
    bool IsHeard() const { return notif_friend == QStringLiteral("true"); }
};
