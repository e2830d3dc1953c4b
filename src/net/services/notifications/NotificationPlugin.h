#pragma once

#include <QString>

#include <functional>
#include <memory>

// The maker's push plug-in. It registers the player with a notification server, looks there for new notices
// at an interval, and answers through its listeners, on whatever thread it likes.
class NotificationPlugin {
public:
    struct Settings {
        QString baseAddress;
        QString productClientToken;
        QString clientId;
        QString deviceId;
        int checkInterval = 0; // milliseconds
        int expiredAt = 0;     // days
    };
    struct RegisterListener {
        std::function<void(const QString &clientToken)> OnRegisterDone;
        std::function<void(const QString &error)> OnRegisterError;
    };
    struct NotificationListener {
        std::function<void(const QString &notifications)> OnNotificationReceived; // a JSON list
    };

    virtual ~NotificationPlugin() = default;
    virtual void InitVexaNetworkNotification(const Settings &settings, const RegisterListener &registered,
                                             const NotificationListener &received) = 0;
    virtual QString GetVersion() const = 0;
    virtual qint64
    GetServerTime() const = 0;  // of the last look, in milliseconds since 1970; -1 before the first
    virtual void Dispose() = 0; // with its work in the background
    virtual void Stop() = 0;

    // The platform's plug-in; none where it has none.
    static inline std::function<std::shared_ptr<NotificationPlugin>()> GetInstance;
};
