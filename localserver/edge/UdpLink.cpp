#include "UdpLink.h"

#include "net/connection/VexaNetworkException.h"
#include "net/connection/records/PacketsConverterUtil.h"

using namespace VNRPlexoConnection;

QByteArray UdpLink::Packed(const QByteArray &message) const
{
    return isEncrypted.value_or(false) ? packets.CreatePacket(message) : message;
}

// A client that doesn't encrypt begins with a plain handshake. An encrypted first packet looks random, and
// can even be readable by chance, so its action is checked too.
void UdpLink::Receive(const QByteArray &packet)
{
    if (!isEncrypted) {
        const auto first = PacketsConverterUtil::Read<VexaNetworkOutgoingPacket>(packet);
        isEncrypted = !first || first->Action != OutgoingPacketActions::ConnectWithRemoteConfig;
    }
    try {
        OnMessage(*isEncrypted ? packets.ReadPacket(packet) : packet);
    } catch (const VexaNetworkException &) { // not from one of our clients
    }
}
