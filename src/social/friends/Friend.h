#pragma once

#include "FriendPrivateMessages.h"

// A friend, or somebody who asks to be one, as the server tells it. Its flags are texts: only "true" is one.
struct Friend {
    QString client_name;
    int avatar = 0;
    int client_level = 0;
    int VIP = 0;
    int VIPm = 0;
    QString client_id;
    QString notif;        // he wants to hear from the player
    QString notif_friend; // the player wants to hear from him
    QString favorite;
    QString chat_token;
    QString fcm_token_new; // under which pushes reach him
    QString vnn_token;
    int legendary = -1; // border
    QString accept;
    QString seen;
    VerificationType verificationType = VerificationType::None;
    // What this device knows of their talk.
    Nullable<FriendPrivateMessageData> LastMessageData;
    bool isNewMessage = false;

    void Fields(FieldList &list);
    bool IsFavorite() const { return favorite == QStringLiteral("true"); }
    bool IsAccepted() const { return accept == QStringLiteral("true"); }
    bool WantsNotices() const { return notif == QStringLiteral("true"); }
    bool IsHeard() const { return notif_friend == QStringLiteral("true"); }
};
