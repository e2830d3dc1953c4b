#pragma once

#include <QString>

#include <functional>
#include <map>
#include <memory>
#include <optional>

// The push service that phones bring along, Firebase Cloud Messaging. A desktop has none.
class CloudMessaging {
public:
    struct Notification {
        QString Title;
        QString Body;
    };
    struct Message {
        std::map<QString, QString> Data;
        std::optional<CloudMessaging::Notification> Notification;
        bool NotificationOpened = false; // by a tap, outside the game
    };

    virtual ~CloudMessaging() = default;
    // Calls back on the main thread, with "Available" or with what is missing.
    virtual void CheckAndFixDependenciesAsync(const std::function<void(const QString &status)> &onDone) = 0;
    virtual QString Name() const = 0;
    virtual void RequestPermissionAsync() = 0;

    std::function<void(const QString &token)> TokenReceived;
    std::function<void(const Message &message)> MessageReceived;

    static inline std::shared_ptr<CloudMessaging> DefaultInstance; // null without one
};
