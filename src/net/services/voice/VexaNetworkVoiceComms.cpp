#include "VexaNetworkVoiceComms.h"

#include "VexaNetworkVoice.h"
#include "VexaNetworkVoiceClient.h"
#include "VexaNetworkVoiceServer.h"
#include "kelvari/KelvariComms.h"

#include <QDebug>

using namespace VNRPlexoConnection;

namespace VexaNetworkVoicePlexo {

void VexaNetworkVoiceComms::Created()
{
    Comms = Create<KelvariComms>(this);
    Comms->Network = this;
}

void VexaNetworkVoiceComms::Enabled()
{
    VexaNetworkVoice::Callbacks.AddCallbackTarget(this);
}

void VexaNetworkVoiceComms::Disabled()
{
    CommsNetwork::Disabled();
    VexaNetworkVoice::Callbacks.RemoveCallbackTarget(this);
}

std::unique_ptr<CommsServer> VexaNetworkVoiceComms::CreateServer()
{
    return std::make_unique<VexaNetworkVoiceServer>(*this);
}

std::unique_ptr<CommsClient> VexaNetworkVoiceComms::CreateClient()
{
    return std::make_unique<VexaNetworkVoiceClient>(*this);
}

void VexaNetworkVoiceComms::Update(float seconds)
{
    CommsNetwork::Update(seconds);
    if (!VexaNetworkVoice::IsSubscribed()) {
        if (Mode() != NetworkMode::None)
            Stop();
        return;
    }
    TakeRole();
    if (const auto status = Status(); status != std::exchange(connectionStatus, status))
        OnConnectionStatusChanged(status);
    TellSpeaking();
}

void VexaNetworkVoiceComms::TakeRole()
{
    const auto log = VexaNetworkVoice::Log();
    if (VexaNetworkVoice::IsMasterPlayer() && Mode() != NetworkMode::Host) {
        log.LogNormal("VexaNetworkVoiceComms", "Update", "Run As Host");
        RunAsHost();
    } else if (!VexaNetworkVoice::IsMasterPlayer() && Mode() != NetworkMode::Client) {
        log.LogNormal("VexaNetworkVoiceComms", "Update", "Run As Client");
        RunAsClient();
    }
}

// A muted player can stop speaking, but not start.
void VexaNetworkVoiceComms::TellSpeaking()
{
    const bool speaks = VexaNetworkVoice::IsCurrentPlayerSpeaking();
    if (speaks == wasSpeaking || (speaks && VexaNetworkVoice::IsMuted()))
        return;
    wasSpeaking = speaks;
    speaks ? OnLocalPlayerStartedSpeaking() : OnLocalPlayerStoppedSpeaking();
}

bool VexaNetworkVoiceComms::Send(const QByteArray &data, quint8 flag, const SendOption &options,
                                 SendType sendType)
{
    if (!VexaNetworkVoice::IsSubscribed() || !VexaNetworkVoice::IsAvailable())
        return false;
    VexaNetworkVoice::PublishData(char(flag) + data, options, sendType);
    return true;
}

void VexaNetworkVoiceComms::RegisterPacketListener(quint8 flag, IVexaNetworkVoicePacketListener *listener)
{
    if (const std::pair added(flag, listener);
        std::ranges::find(packetListeners, added) == packetListeners.end())
        packetListeners.push_back(added);
}

void VexaNetworkVoiceComms::UnregisterPacketListener(IVexaNetworkVoicePacketListener *listener)
{
    std::erase_if(packetListeners, [=](const auto &each) { return each.second == listener; });
}

void VexaNetworkVoiceComms::RegisterDisconnectListener(IVexaNetworkVoiceDisconnectListener *listener)
{
    if (std::ranges::find(disconnectListeners, listener) == disconnectListeners.end())
        disconnectListeners.push_back(listener);
}

void VexaNetworkVoiceComms::UnregisterDisconnectListener(IVexaNetworkVoiceDisconnectListener *listener)
{
    std::erase(disconnectListeners, listener);
}

void VexaNetworkVoiceComms::OnPlayerUnsubscribeReceived(const QString &playerId)
{
    const auto now = disconnectListeners;
    for (auto *listener : now)
        listener->PeerDisconnected(playerId);
}

void VexaNetworkVoiceComms::OnMasterPlayerSwitched(const QString &newMasterPlayerId)
{
    Stop();
    VexaNetworkVoice::Log().LogNormal(
        "VexaNetworkVoiceComms", "OnMasterPlayerSwitched",
        QStringLiteral("VexaNetwork Master Client switched to '%1'. Resetting Kelvari network session")
            .arg(newMasterPlayerId));
}

// Flags without a listener are ignored. Iterates over a copy, because a listener may end the voice chat.
void VexaNetworkVoiceComms::OnDataReceived(const QString &senderId, const SendOption &, SendType,
                                           const QByteArray &data)
{
    if (data.isEmpty())
        return;
    const auto flag = quint8(data.front());
    const QByteArray packet = data.mid(1);
    const auto now = packetListeners;
    for (const auto &each : now) {
        if (each.first == flag && std::ranges::find(packetListeners, each) != packetListeners.end())
            each.second->PacketDelivered(flag, packet, senderId);
    }
}

}

#include "moc_VexaNetworkVoiceComms.cpp"
