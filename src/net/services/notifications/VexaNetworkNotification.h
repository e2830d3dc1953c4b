#pragma once

#include "NotificationPlugin.h"
#include "net/connection/LogUtil.h"
#include "platform/records/Record.h"

#include <stdexcept>

// Push notices for the running game. The plug-in's JSON is parsed and delivered on the main thread.
namespace VexaNetworkNotificationPlexo {

using VNRPlexoConnection::LogType;

class VexaNetworkNotificationException : public std::runtime_error {
public:
    explicit VexaNetworkNotificationException(
        const QString &message = QStringLiteral("A VexaNetworkNotification Runtime error occurred!"))
        : std::runtime_error(message.toStdString())
    {
    }
};

struct RegisterResult {
    bool IsSuccess = false;
    QString ClientToken; // null after an error
    QString Error;       // null on success
};

struct NotificationObject {
    QString Title;
    QString Body;
    QString Icon;
    QString Sound;

    void Fields(auto &list) { list("title", Title)("body", Body)("icon", Icon)("sound", Sound); }
};

struct Notification {
    QString NotificationId;
    QString ClientId;
    QString DeviceId;
    Nullable<VexaNetworkNotificationPlexo::NotificationObject> NotificationObject;
    QString Priority;
    int TimeToLive = 0;
    std::map<QString, WireTree> Properties; // any JSON values
    QDateTime ExpiredAt;
    QDateTime CreatedAt;
    bool InGame = false;
    bool NotificationOpened = false; // the player has tapped the notice outside the game

    void Fields(auto &list)
    {
        list("_id", NotificationId)("client_id", ClientId)("device_id", DeviceId);
        list("notification_obj", NotificationObject)("priority", Priority)("ttl", TimeToLive);
        list("properties", Properties)("expired_at", ExpiredAt)("created_at", CreatedAt);
        list("in_game", InGame)("opened", NotificationOpened);
    }
};

class VexaNetworkNotificationBuilder;

class VexaNetworkNotificationConfiguration {
public:
    explicit VexaNetworkNotificationConfiguration(std::shared_ptr<VexaNetworkNotificationBuilder> builder);

    std::shared_ptr<VexaNetworkNotificationBuilder> NotificationBuilder;
};

class VexaNetworkNotificationBuilder {
public:
    using Self = VexaNetworkNotificationBuilder;

    QString BaseAddress;
    QString ProductClientToken;
    QString ClientId;
    QString DeviceId;
    int CheckInterval = 0; // seconds; Build converts them to milliseconds
    int ExpiredAt = 0;     // days
    VexaNetworkNotificationPlexo::LogType LogType{};
    std::function<void(const RegisterResult &)> OnRegisterResultReceived;
    std::function<void(const Notification &)> OnNotificationReceived;

    static Self With(const QString &baseAddress) { return Self().SetBaseAddress(baseAddress); }
    Self &SetBaseAddress(const QString &value) { return Set(BaseAddress, value); }
    Self &SetProductClientToken(const QString &value) { return Set(ProductClientToken, value); }
    Self &SetClientId(const QString &value) { return Set(ClientId, value); }
    Self &SetCheckInterval(int seconds) { return Set(CheckInterval, seconds); }
    Self &SetExpiredOn(int days) { return Set(ExpiredAt, days); }
    Self &SetLogType(VexaNetworkNotificationPlexo::LogType value) { return Set(LogType, value); }
    Self &SetRegisterResultCallback(decltype(OnRegisterResultReceived) value)
    {
        return Set(OnRegisterResultReceived, std::move(value));
    }
    Self &SetNotificationCallback(decltype(OnNotificationReceived) value)
    {
        return Set(OnNotificationReceived, std::move(value));
    }
    // Throws if a required setting is missing.
    VexaNetworkNotificationConfiguration Build();

private:
    template <class T>
    Self &Set(T &field, T value)
    {
        field = std::move(value);
        return *this;
    }
};

class VexaNetworkNotification {
public:
    // Starts the plug-in, and with it the builder's callbacks.
    static void ConfigurationInstance(std::optional<VexaNetworkNotificationConfiguration> configuration);
    static void Dispose(bool disposeBackgroundTasks);

    static QString Version();
    static std::shared_ptr<VexaNetworkNotificationBuilder> GetConfigurationBuilder(); // null without one
    static bool IsReady();
    static QDateTime GetLastServerTime();
};

}
