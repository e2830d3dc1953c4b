#include "VexaNetworkVoiceClient.h"

#include "VexaNetworkVoice.h"
#include "kelvari/KelvariComms.h"

using namespace VNRPlexoConnection;

namespace VexaNetworkVoicePlexo {

namespace {

const SendOption ToHost{ .ReceiverType = ReceiverType::MasterClient };

}

VexaNetworkVoiceClient::VexaNetworkVoiceClient(VexaNetworkVoiceComms &comms)
    : CommsClient(*comms.Comms), comms(comms)
{
}

void VexaNetworkVoiceClient::Connect()
{
    comms.RegisterPacketListener(VexaNetworkVoiceComms::PlayerFlag, this);
    Connected();
}

void VexaNetworkVoiceClient::Disconnect()
{
    comms.UnregisterPacketListener(this);
    CommsClient::Disconnect();
}

void VexaNetworkVoiceClient::SendReliable(const QByteArray &packet)
{
    VexaNetworkVoiceComms::Send(packet, VexaNetworkVoiceComms::ServerFlag, ToHost, SendType::Reliable);
}

void VexaNetworkVoiceClient::SendUnreliable(const QByteArray &packet)
{
    VexaNetworkVoiceComms::Send(packet, VexaNetworkVoiceComms::ServerFlag, ToHost, SendType::UnReliable);
}

void VexaNetworkVoiceClient::SendReliableP2P(Destinations &destinations, const QByteArray &packet)
{
    SendP2P(destinations, packet, SendType::Reliable);
    CommsClient::SendReliableP2P(destinations, packet);
}

void VexaNetworkVoiceClient::SendUnreliableP2P(Destinations &destinations, const QByteArray &packet)
{
    SendP2P(destinations, packet, SendType::UnReliable);
    CommsClient::SendUnreliableP2P(destinations, packet);
}

void VexaNetworkVoiceClient::SendP2P(Destinations &destinations, const QByteArray &packet, SendType type)
{
    std::vector<QString> known;
    std::erase_if(destinations, [&](quint16 id) {
        const QString *player = PeerOf(id);
        if (player)
            known.push_back(*player);
        return player;
    });
    VexaNetworkVoiceComms::Send(packet, VexaNetworkVoiceComms::PlayerFlag, { .TargetPlayers = known }, type);
}

void VexaNetworkVoiceClient::OnServerAssignedSessionId(quint32 session, quint16 id)
{
    CommsClient::OnServerAssignedSessionId(session, id);
    VexaNetworkVoiceComms::Send(WriteHandshakeP2P(session, id), VexaNetworkVoiceComms::PlayerFlag, {},
                                SendType::Reliable);
}

void VexaNetworkVoiceClient::PacketDelivered(quint8, const QByteArray &data, const QString &senderPlayerId)
{
    const bool isFromHost = senderPlayerId == VexaNetworkVoice::MasterPlayerId;
    if (const auto id = NetworkReceivedPacket(data, senderPlayerId, isFromHost))
        ReceiveHandshakeP2P(*id, senderPlayerId);
}

}
