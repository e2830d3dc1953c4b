#pragma once

#include "core/records/PushData.h"
#include "platform/services/CloudMessaging.h"

namespace VexaNetworkNotificationPlexo {
struct Notification;
}

// The data of a push notification.
struct NotifData : PushData {
    NotifData() = default;
    explicit NotifData(const std::map<QString, QString> &data); // as it was received

    // Does what the notification is for, or asks the player first.
    void Execute(const VexaNetworkNotificationPlexo::Notification &notification) const;
    void Execute(const CloudMessaging::Message &message) const;

private:
    using Notice = std::optional<CloudMessaging::Notification>;

    void ExecuteOutside(bool joins) const;
    void ExecuteInGame(const Notice &notice) const;
    void Invite(const CloudMessaging::Notification &notice) const;
    void Reply(const QString &text) const;
};
