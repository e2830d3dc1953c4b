#include "EnetHost.h"

#include <QtEndian>

namespace VNRPlexoConnection {

namespace {

constexpr size_t Channels = 2;

}

std::shared_ptr<ENetHost> EnetHost::Create(const ENetAddress *address, size_t peers)
{
    static const int started = enet_initialize();
    ENetHost *host = started == 0 ? enet_host_create(address, peers, Channels, 0, 0) : nullptr;
    if (!host)
        throw std::runtime_error("ENet has no host");
    host->maximumPacketSize = LargestPacket;
    host->maximumWaitingData = LargestPacket;
    return { host, enet_host_destroy };
}

ENetAddress EnetHost::AddressOf(const QHostAddress &address, quint16 port)
{
    return { .host = qToBigEndian(address.toIPv4Address()), .port = port };
}

void EnetHost::Send(ENetPeer *peer, const QByteArray &message, SendType type)
{
    ENetPacket *packet =
        enet_packet_create(message.constData(), size_t(message.size()), ENET_PACKET_FLAG_RELIABLE);
    if (packet && enet_peer_send(peer, type == SendType::Reliable ? 1 : 0, packet) < 0)
        enet_packet_destroy(packet);
    enet_host_flush(peer->host);
}

}
