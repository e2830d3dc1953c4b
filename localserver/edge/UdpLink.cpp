#include "UdpLink.h"

#include "net/connection/VexaNetworkException.h"
#include "net/connection/records/PacketsConverterUtil.h"

using namespace VNRPlexoConnection;

QByteArray UdpLink::Packed(const QByteArray &message) const
{
    return isEncrypted.value_or(false) ? packets.CreatePacket(message) : message;
}

void UdpLink::Receive(const QByteArray &packet)
{
    if (!isEncrypted)
        isEncrypted = !PacketsConverterUtil::Read<VexaNetworkOutgoingPacket>(packet);
    try {
        OnMessage(*isEncrypted ? packets.ReadPacket(packet) : packet);
    } catch (const VexaNetworkException &) { // of somebody who speaks otherwise
    }
}
