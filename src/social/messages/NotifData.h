#pragma once

#include "core/records/PushData.h"
#include "platform/services/CloudMessaging.h"

namespace VexaNetworkNotificationPlexo {
struct Notification;
}

// A push that has come.
struct NotifData : PushData {
    NotifData() = default;
    explicit NotifData(const std::map<QString, QString> &data); // as it arrives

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
