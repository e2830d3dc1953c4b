#pragma once

#include "NotificationPlugin.h"
#include "platform/SceneObject.h"

// The plug-in for desktops, which asks the game's own server.
class ServerNotificationPlugin : public NotificationPlugin {
public:
    ~ServerNotificationPlugin() override { Stop(); }
    void InitVexaNetworkNotification(const Settings &settings, const RegisterListener &registered,
                                     const NotificationListener &received) override;
    QString GetVersion() const override { return QStringLiteral("1.0"); }
    qint64 GetServerTime() const override;
    void Dispose() override { Stop(); }
    void Stop() override;

private:
    Ref<SceneObject> asking;
};
