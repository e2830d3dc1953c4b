#include "TableVoice.h"

#include "core/store/PlayerData.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "net/services/voice/VexaNetworkVoice.h"
#include "online/room/OnlineCoreManager.h"

using namespace Qt::StringLiterals;

namespace {

constexpr float ReconnectAfter = 3; // seconds

}

bool TableVoice::IsTalking()
{
    return VexaNetworkVoice::IsAvailable() && VexaNetworkVoice::IsSubscribed();
}

void TableVoice::Connect(const QString &id, int voicePort, const QString &voiceIp,
                         VNRPlexoConnection::ConnectionProtocol voiceProtocol, VoiceType voiceType)
{
    VoiceManager::instance->voiceType = voiceType;
    if (IsTalking() && VexaNetworkVoice::ChannelName == id)
        return DebugUtil::LogNormal(title, "Connect",
                                    u"Voice Subscribed Before To [%1], so ignore Subscription..."_s.arg(id));
    roomId = id;
    port = voicePort;
    ip = voiceIp;
    protocol = voiceProtocol;
    Enter();
}

void TableVoice::Join()
{
    if (!isConnectedBefore) {
        ConfigVoiceServer();
        VexaNetworkVoice::Connect(PlayerData::OwnId(), {}, {});
    } else if (VexaNetworkVoice::IsSubscribed()) {
        VexaNetworkVoice::Unsubscribe();
    } else {
        VexaNetworkVoice::Subscribe(roomId);
    }
}

void TableVoice::ConfigVoiceServer() const
{
    const ServiceSettings &rooms = VexaNetworkRealTime::Settings();
    ServiceSettings &settings = VexaNetworkVoice::Settings();
    settings.useLoadBalancer = false;
    settings.serverAddress = ip;
    settings.serverPort = quint16(port);
    settings.protocol = protocol;
    settings.loadBalancerAddress = rooms.loadBalancerAddress;
    settings.appToken = rooms.appToken;
    settings.appVersion = rooms.appVersion;
    if (!OnlineCoreManager::IsDevelopment)
        settings.logType = VNRPlexoConnection::LogType::None;
    VoiceManager::ConfigVoiceSettings();
}

void TableVoice::Forget()
{
    isConnectedBefore = isConnectionSetsBefore = false;
}

void TableVoice::OnConnectFail(int, const QString &message)
{
    Handle("OnConnectFail", [&] {
        Forget();
        DebugUtil::LogError(title, "OnConnectFail", message);
    });
}

void TableVoice::OnDisconnected()
{
    if (!IsOurs())
        return;
    Forget();
    VoiceManager::OpenMicrophone(false);
}

void TableVoice::OnUnsubscribeReceived(const QString &channel)
{
    Handle("OnUnsubscribeReceived", [&] {
        VoiceManager::OpenMicrophone(false);
        HasLeft();
        if (!roomId.isEmpty() && channel != roomId && VexaNetworkVoice::IsAvailable())
            VexaNetworkVoice::Subscribe(roomId);
    });
}

void TableVoice::OnConnectionStatusChanged(ConnectionStatus status)
{
    if (!IsOurs())
        return;
    if (status == ConnectionStatus::Connected)
        isConnectionSetsBefore = true;
    else if (status == ConnectionStatus::Degraded && isConnectionSetsBefore)
        StartTask(reconnecting, Reconnect());
}

// Does nothing if the player has left the table meanwhile.
Task TableVoice::Reconnect()
{
    const QString left = roomId;
    VexaNetworkVoice::Disconnect();
    co_await Seconds(ReconnectAfter);
    if (roomId == left && IsOurs())
        BeginAgain();
}

#include "moc_TableVoice.cpp"
