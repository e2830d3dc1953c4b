#include "EnetHost.h"

#include <QtEndian>

#include <span>

namespace VNRPlexoConnection {

namespace {

constexpr size_t Channels = 2;

}

std::shared_ptr<ENetHost> EnetHost::Create(const ENetAddress *address, size_t peers)
{
    static const int started = enet_initialize();
    ENetHost *host = started == 0 ? enet_host_create(address, peers, Channels, 0, 0) : nullptr;
    if (!host)
        throw std::runtime_error("ENet can't create a host");
    host->maximumPacketSize = MaxPacketSize;
    host->maximumWaitingData = MaxPacketSize;
    return { host, enet_host_destroy };
}

ENetAddress EnetHost::AddressOf(const QHostAddress &address, quint16 port)
{
    return { .host = qToBigEndian(address.toIPv4Address()), .port = port };
}

// Reads what has arrived before any timeout can fire. ENet checks the timeouts first, and so would disconnect
// everybody after the thread was blocked for a while.
void EnetHost::Listen(ENetHost *host)
{
    constexpr enet_uint32 Patience = 1u << 30;
    const std::span peers(host->peers, host->peerCount);
    for (ENetPeer &peer : peers) {
        peer.timeoutMinimum += Patience;
        peer.timeoutMaximum += Patience;
    }
    enet_host_service(host, nullptr, 0);
    for (ENetPeer &peer : peers) {
        if (peer.timeoutMaximum < Patience) // reset meanwhile
            continue;
        peer.timeoutMinimum -= Patience;
        peer.timeoutMaximum -= Patience;
    }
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
