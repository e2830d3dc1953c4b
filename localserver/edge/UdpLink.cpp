#include "UdpLink.h"

#include "net/connection/VexaNetworkException.h"
#include "net/connection/records/PacketsConverterUtil.h"

using namespace VNRPlexoConnection;

QByteArray UdpLink::Packed(const QByteArray &message) const
{
    return isEncrypted.value_or(false) ? packets.CreatePacket(message) : message;
}

// The first one is the handshake, or what one looks like in the envelope: any bytes, which by chance may be a
// readable packet too.
void UdpLink::Receive(const QByteArray &packet)
{
    if (!isEncrypted) {
        const auto first = PacketsConverterUtil::Read<VexaNetworkOutgoingPacket>(packet);
        isEncrypted = !first || first->Action != OutgoingPacketActions::ConnectWithRemoteConfig;
    }
    try {
        OnMessage(*isEncrypted ? packets.ReadPacket(packet) : packet);
    } catch (const VexaNetworkException &) { // of somebody who speaks otherwise
    }
}
