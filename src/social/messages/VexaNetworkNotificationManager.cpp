#include "VexaNetworkNotificationManager.h"

#include "core/config/AppSetting.h"
#include "core/store/PlayerData.h"
#include "net/services/notifications/VexaNetworkNotification.h"
#include "platform/services/Preferences.h"
#include "server/settings/VexaServicesSetting.h"
#include "stage/StartStep.h"

using namespace Qt::StringLiterals;
using namespace VexaNetworkNotificationPlexo;

namespace {

const StartStep start(StartAt::ServerNotifications, [] { VexaNetworkNotificationManager::instance->Init(); });

void KeepToken(const QString &key, const QString &token)
{
    Preferences::Remove(u"fcm_token"_s); // stored by older versions
    PlayerData::Save(key, token);
    qInfo().noquote() << u"A push token has arrived: "_s + key;
}

}

void VexaNetworkNotificationManager::Init()
{
    Guarded("VexaNetworkNotificationManager Init", [this] { InitFirebase(); });
}

void VexaNetworkNotificationManager::InitFirebase()
{
    const auto firebase = CloudMessaging::DefaultInstance;
    if (!firebase)
        return InitVexaNetwork();
    const auto whileHere = [here = Ref<VexaNetworkNotificationManager>(this)](auto job) {
        return [here, job](const auto &value) {
            if (here)
                Guarded(here.OrNull(), [&] { (*here.*job)(value); });
        };
    };
    firebase->TokenReceived = whileHere(&VexaNetworkNotificationManager::OnFirebaseTokenReceived);
    firebase->MessageReceived = whileHere(&VexaNetworkNotificationManager::OnFirebaseMessageReceived);
    firebase->CheckAndFixDependenciesAsync([here = Ref<VexaNetworkNotificationManager>(this)](
                                               const QString &status) {
        if (!here)
            return;
        if (status == u"Available"_s) {
            qInfo().noquote() << u"Firebase App with Name ["_s + CloudMessaging::DefaultInstance->Name() +
                                     u"] Configured Successfully"_s;
            return CloudMessaging::DefaultInstance->RequestPermissionAsync();
        }
        qInfo().noquote() << u"Could not resolve all Firebase dependencies: %1 - so InitVexaNetwork"_s.arg(
            status);
        here->InitVexaNetwork();
    });
}

void VexaNetworkNotificationManager::InitVexaNetwork()
{
    const QString player = PlayerData::OwnId();
    if (player.isEmpty())
        return;
    const VexaServicesSetting &setting = VexaServices::Setting();
    const QString address = Preferences::Text(u"VNN_URL"_s);
    Guarded("VexaNetwork Init", [&] {
        VexaNetworkNotification::ConfigurationInstance(
            VexaNetworkNotificationBuilder::With(address.isEmpty() ? setting.onlineUrl : address)
                .SetClientId(player)
                .SetProductClientToken(setting.productToken)
                .SetCheckInterval(Vnn_Interval())
                .SetExpiredOn(365)
                .SetLogType(LogType::Exception)
                .SetRegisterResultCallback(
                    [here = Ref<VexaNetworkNotificationManager>(this)](const auto &result) {
                        if (here)
                            here->OnVexaNetworkTokenReceived(result);
                    })
                .SetNotificationCallback(
                    [here = Ref<VexaNetworkNotificationManager>(this)](const auto &notification) {
                        if (here)
                            here->OnVexaNetworkMessageReceived(notification);
                    })
                .Build());
    });
}

int VexaNetworkNotificationManager::Vnn_Interval()
{
    static constexpr AppSetting<int> interval{ "vnn_interval", 1 };
    if (vnn_Interval == -1)
        vnn_Interval = interval();
    return vnn_Interval;
}

void VexaNetworkNotificationManager::OnFirebaseTokenReceived(const QString &token)
{
    KeepToken(u"fcm_token_new"_s, token);
}

void VexaNetworkNotificationManager::OnVexaNetworkTokenReceived(const RegisterResult &result)
{
    if (result.IsSuccess)
        KeepToken(u"vnn_token"_s, result.ClientToken);
    else
        qInfo().noquote() << u"OnVexaNetworkTokenReceived Err: "_s + result.Error;
}

// Notifications that can't be handled are logged and ignored.
void VexaNetworkNotificationManager::Execute(const std::map<QString, QString> &data, const auto &notification)
{
    if (data.empty())
        return;
    Guarded("OnVexaNetworkMessageReceived", [&] {
        notifdData = NotifData(data);
        notifdData->Execute(notification);
    });
}

void VexaNetworkNotificationManager::OnFirebaseMessageReceived(const CloudMessaging::Message &message)
{
    Execute(message.Data, message);
}

void VexaNetworkNotificationManager::OnVexaNetworkMessageReceived(const Notification &notification)
{
    Guarded("Reading a push notification", [&] {
        std::map<QString, QString> data;
        for (const auto &[key, value] : notification.Properties)
            data[key] = value.Root().Get<QString>(); // throws if it isn't a text
        Execute(data, notification);
    });
}

void VexaNetworkNotificationManager::SendNotif(const Social::FriendNotif &notif, const Done &onDone)
{
    const auto end = [onDone](bool sent, const Post::Respond &answer) {
        if (onDone)
            onDone(sent, answer);
    };
    Social::SendFriendNotif(
        notif,
        [end](const Post::Respond &answer) {
            qInfo("SendNotif =====> Successful");
            end(true, answer);
        },
        [end](const Post::Respond &why) {
            qInfo().noquote() << u"SendNotif =====> failed _ error => "_s + why.data;
            end(false, why);
        });
}

void VexaNetworkNotificationManager::Destroyed()
{
    if (CloudMessaging::DefaultInstance)
        CloudMessaging::DefaultInstance->TokenReceived = nullptr,
        CloudMessaging::DefaultInstance->MessageReceived = nullptr;
    VexaNetworkNotification::Dispose(false);
}

#include "moc_VexaNetworkNotificationManager.cpp"
