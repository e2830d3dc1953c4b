#pragma once

#include "VexaNetworkVoiceComms.h"

namespace VexaNetworkVoicePlexo {

// The host side of a voice chat, using the voice server. The host's own client gets its packets in the same
// way as the others.
class VexaNetworkVoiceServer : public CommsServer,
                               public IVexaNetworkVoicePacketListener,
                               public IVexaNetworkVoiceDisconnectListener {
public:
    explicit VexaNetworkVoiceServer(VexaNetworkVoiceComms &comms) : comms(comms) {}

    void Connect() override
    {
        comms.RegisterPacketListener(VexaNetworkVoiceComms::ServerFlag, this);
        comms.RegisterDisconnectListener(this);
    }
    void Disconnect() override
    {
        comms.UnregisterPacketListener(this);
        comms.UnregisterDisconnectListener(this);
        CommsServer::Disconnect();
    }

protected:
    void SendReliable(const QString &player, const QByteArray &packet) override
    {
        Send(player, packet, VNRPlexoConnection::SendType::Reliable);
    }
    void SendUnreliable(const QString &player, const QByteArray &packet) override
    {
        Send(player, packet, VNRPlexoConnection::SendType::UnReliable);
    }
    void PacketDelivered(quint8, const QByteArray &data, const QString &senderPlayerId) override
    {
        NetworkReceivedPacket(senderPlayerId, data);
    }
    void PeerDisconnected(const QString &playerId) override { ClientDisconnected(playerId); }

private:
    static void Send(const QString &player, const QByteArray &packet, VNRPlexoConnection::SendType type)
    {
        VexaNetworkVoiceComms::Send(packet, VexaNetworkVoiceComms::PlayerFlag,
                                    { .TargetPlayers = std::vector{ player } }, type);
    }

    VexaNetworkVoiceComms &comms;
};

}
