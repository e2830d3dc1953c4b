#pragma once

#include <QString>

#include <functional>
#include <memory>

// The plug-in for push notices. It registers the player with a notification server and checks for new notices
// regularly. Its listeners can be called on any thread.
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
        std::function<void(const QString &notifications)> OnNotificationReceived; // as a JSON list
    };

    virtual ~NotificationPlugin() = default;
    virtual void InitVexaNetworkNotification(const Settings &settings, const RegisterListener &registered,
                                             const NotificationListener &received) = 0;
    virtual QString GetVersion() const = 0;
    virtual qint64
    GetServerTime() const = 0;  // at the last check, in milliseconds since 1970; -1 before the first one
    virtual void Dispose() = 0; // also ends background tasks if the argument is true
    virtual void Stop() = 0;

    // Returns the platform's plug-in. Unset if there is none.
    static inline std::function<std::shared_ptr<NotificationPlugin>()> GetInstance;
};
