#pragma once

#include "VexaNetworkVoiceComms.h"

namespace VexaNetworkVoicePlexo {

// The client side of a voice chat, using the voice server.
class VexaNetworkVoiceClient : public CommsClient, public IVexaNetworkVoicePacketListener {
public:
    explicit VexaNetworkVoiceClient(VexaNetworkVoiceComms &comms);

    void Connect() override;
    void Disconnect() override;

protected:
    void SendReliable(const QByteArray &packet) override;
    void SendUnreliable(const QByteArray &packet) override;
    void SendReliableP2P(Destinations &destinations, const QByteArray &packet) override;
    void SendUnreliableP2P(Destinations &destinations, const QByteArray &packet) override;
    void OnServerAssignedSessionId(quint32 session, quint16 id) override;
    void PacketDelivered(quint8 flag, const QByteArray &data, const QString &senderPlayerId) override;

private:
    void SendP2P(Destinations &destinations, const QByteArray &packet, VNRPlexoConnection::SendType type);

    VexaNetworkVoiceComms &comms;
};

}
