#pragma once

#include "VoiceCallbacks.h"

#include "kelvari/CommsNetwork.h"

#include <set>

namespace VexaNetworkVoicePlexo {

class IVexaNetworkVoicePacketListener {
public:
    virtual void PacketDelivered(quint8 flag, const QByteArray &data, const QString &senderPlayerId) = 0;
};

class IVexaNetworkVoiceDisconnectListener {
public:
    virtual void PeerDisconnected(const QString &playerId) = 0;
};

// Transports a voice chat over the voice server. The channel's master is the host; the first byte of each
// packet tells whether it is for the host or for a client.
class VexaNetworkVoiceComms : public CommsNetwork, public IConnectionCallbacks, public IVoiceCallbacks {
    Q_OBJECT

public:
    static constexpr quint8 ServerFlag = 0, PlayerFlag = 255;
    using CommsNetwork::CommsNetwork;

    std::function<void(ConnectionStatus)> OnConnectionStatusChanged;
    std::function<void()> OnLocalPlayerStartedSpeaking, OnLocalPlayerStoppedSpeaking;

    // Returns false without a channel or a connection.
    static bool Send(const QByteArray &data, quint8 flag, const VNRPlexoConnection::SendOption &options,
                     VNRPlexoConnection::SendType sendType);

    void RegisterPacketListener(quint8 flag, IVexaNetworkVoicePacketListener *listener);
    void UnregisterPacketListener(IVexaNetworkVoicePacketListener *listener);
    void RegisterDisconnectListener(IVexaNetworkVoiceDisconnectListener *listener);
    void UnregisterDisconnectListener(IVexaNetworkVoiceDisconnectListener *listener);

protected:
    std::unique_ptr<CommsServer> CreateServer() override;
    std::unique_ptr<CommsClient> CreateClient() override;

    void Created() override;
    void Enabled() override;
    void Disabled() override;
    void Update(float seconds) override;

    void OnDisconnected() override { Stop(); }
    void OnUnsubscribeReceived(const QString &) override { Stop(); }
    void OnPlayerUnsubscribeReceived(const QString &playerId) override;
    void OnMasterPlayerSwitched(const QString &newMasterPlayerId) override;
    void OnDataReceived(const QString &senderId, const VNRPlexoConnection::SendOption &option,
                        VNRPlexoConnection::SendType type, const QByteArray &data) override;

private:
    void TakeRole();
    void TellSpeaking();

    bool wasSpeaking = false;
    ConnectionStatus connectionStatus = ConnectionStatus::Disconnected;
    std::vector<std::pair<quint8, IVexaNetworkVoicePacketListener *>> packetListeners;
    std::vector<IVexaNetworkVoiceDisconnectListener *> disconnectListeners;
};

}
