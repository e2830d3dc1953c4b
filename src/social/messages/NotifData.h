#pragma once

#include "platform/records/Record.h"
#include "platform/services/CloudMessaging.h"

namespace VexaNetworkNotificationPlexo {
struct Notification;
}

// What a push brings along: the way to a friend's table, a gift, a link. Numbers travel as texts.
struct NotifData {
    QString map;
    QString room_id;
    QString room_name;
    QString pass;
    QString win_condition;
    QString room_fee;
    QString gift;
    QString link;
    QString msg_type; // what it is about: the name of a NotifType, or a kind of the server's own
    QString sender_id;
    QString players_count;

    NotifData() = default;
    explicit NotifData(const std::map<QString, QString> &data); // as it arrives
    void Fields(FieldList &list);

    // Does what the push is for, or asks the player.
    void Execute(const VexaNetworkNotificationPlexo::Notification &notification) const;
    void Execute(const CloudMessaging::Message &message) const;

private:
    using Notice = std::optional<CloudMessaging::Notification>;

    void ExecuteOutside(bool joins) const;
    void ExecuteInGame(const Notice &notice) const;
    void Invite(const CloudMessaging::Notification &notice) const;
    void Reply(const QString &text) const;
};
