#pragma once

#include "records/VexaNetworkOutgoingPacket.h"

#include <QByteArray>
#include <QHostAddress>

#include <enet/enet.h>

#include <memory>

namespace VNRPlexoConnection {

// Functions for both ends of an ENet connection.
class EnetHost {
public:
    static constexpr qsizetype MaxPacketSize = 32 << 20;

    // Without an address, it can only connect to others. Throws std::runtime_error if ENet fails.
    static std::shared_ptr<ENetHost> Create(const ENetAddress *address, size_t peers);

    static ENetAddress AddressOf(const QHostAddress &address, quint16 port);

    // Both send types are reliable, but have separate channels, so that neither blocks the other.
    static void Send(ENetPeer *peer, const QByteArray &message, SendType type);

    // Handles received packets and pending work without blocking.
    template <class OnEvent>
    static void Service(const std::shared_ptr<ENetHost> &host, OnEvent onEvent)
    {
        Listen(host.get());
        ENetEvent event;
        while (enet_host_service(host.get(), &event, 0) > 0) {
            const std::unique_ptr<ENetPacket, decltype(&enet_packet_destroy)> packet(event.packet,
                                                                                     enet_packet_destroy);
            const auto *data = packet ? reinterpret_cast<const char *>(packet->data) : nullptr;
            onEvent(event, QByteArray(data, packet ? qsizetype(packet->dataLength) : 0));
        }
    }

private:
    static void Listen(ENetHost *host);
};

}
