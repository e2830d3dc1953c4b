#pragma once

#include <QString>

#include <functional>
#include <map>
#include <memory>
#include <optional>

// Firebase Cloud Messaging, the push service of phones. Desktops have none.
class CloudMessaging {
public:
    struct Notification {
        QString Title;
        QString Body;
    };
    struct Message {
        std::map<QString, QString> Data;
        std::optional<CloudMessaging::Notification> Notification;
        bool NotificationOpened = false; // the player has tapped it outside the game
    };

    virtual ~CloudMessaging() = default;
    // Calls back on the main thread, with "Available" or with what is missing.
    virtual void CheckAndFixDependenciesAsync(const std::function<void(const QString &status)> &onDone) = 0;
    virtual QString Name() const = 0;
    virtual void RequestPermissionAsync() = 0;

    std::function<void(const QString &token)> TokenReceived;
    std::function<void(const Message &message)> MessageReceived;

    static inline std::shared_ptr<CloudMessaging> DefaultInstance; // null if there is none
};
