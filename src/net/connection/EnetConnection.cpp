#include "EnetConnection.h"

#include "EnetHost.h"
#include "NetworkThread.h"

#include <QDeadlineTimer>
#include <QSocketNotifier>
#include <QTimer>

#include <span>

namespace VNRPlexoConnection {

EnetConnection::EnetConnection(Target target) : UdpConnection("EnetConnection", "Enet", std::move(target)) {}

// The host is kept until the server has received everything, or until a timeout.
EnetConnection::~EnetConnection()
{
    if (!host || peer->state != ENET_PEER_STATE_CONNECTED)
        return;
    enet_peer_disconnect_later(peer, 0);
    auto *leaving = new QTimer(NetworkThread::Root());
    leaving->callOnTimeout([leaving, host = host, end = QDeadlineTimer(Waits::Leave)] {
        bool isOver = end.hasExpired();
        EnetHost::Service(host, [&](const ENetEvent &event, const QByteArray &) {
            isOver |= event.type == ENET_EVENT_TYPE_DISCONNECT;
        });
        if (isOver)
            leaving->deleteLater();
    });
    leaving->start(10);
}

void EnetConnection::Open(const QHostAddress &address)
{
    host = EnetHost::Create(nullptr, 1);
    const ENetAddress server = EnetHost::AddressOf(address, target.Port);
    peer = enet_host_connect(host.get(), &server, host->channelLimit, 0);
    enet_peer_timeout(peer, 32, 3000, 5000);
    enet_host_flush(host.get());
    auto *arrivals = new QSocketNotifier(host->socket, QSocketNotifier::Read, this);
    On(arrivals, &QSocketNotifier::activated, "OnEnetEdgePacketReceived",
       [this](const auto &...) { Tick(); });
    auto *counting = new QTimer(this);
    counting->callOnTimeout(this, [this] { CountLost(); });
    counting->start(1000);
}

void EnetConnection::Tick()
{
    if (!host)
        return;
    EnetHost::Service(host, [this](const ENetEvent &event, const QByteArray &message) {
        if (event.type == ENET_EVENT_TYPE_CONNECT)
            Opened();
        else if (event.type == ENET_EVENT_TYPE_DISCONNECT)
            ClientDisconnected();
        else
            Try("OnEnetEdgePacketReceived", [&] { ReceivedPacket(message); });
    });
}

qsizetype EnetConnection::Unfinished() const
{
    qsizetype pieces = 0;
    if (!peer)
        return pieces;
    for (const ENetChannel &channel : std::span(peer->channels, peer->channelCount)) {
        const ENetList &arrived = channel.incomingReliableCommands;
        for (const auto *each = arrived.sentinel.next; each != &arrived.sentinel; each = each->next) {
            const auto *command = reinterpret_cast<const ENetIncomingCommand *>(each);
            pieces += command->fragmentCount - command->fragmentsRemaining;
        }
    }
    return pieces * peer->mtu;
}

qsizetype EnetConnection::MaxMessageSize() const
{
    return EnetHost::MaxPacketSize;
}

void EnetConnection::Write(const QByteArray &message, SendType type)
{
    EnetHost::Send(peer, message, type);
}

void EnetConnection::ConfigPeer(const RemoteConfigPacket &config)
{
    UdpConnection::ConfigPeer(config);
    NetworkThread::Post(this, [this, config] {
        enet_peer_timeout(peer, config.TimeoutLimit, config.TimeoutMin, config.TimeoutMax);
        enet_peer_ping_interval(peer, quint32(std::max(0, config.PingInterval)));
    });
}

void EnetConnection::CountLost()
{
    const quint32 lost = peer->packetsLost;
    if (lost >= lastPacketLost) // otherwise ENet has reset its counter
        packetLost = lost - lastPacketLost;
    lastPacketLost = lost;
}

}
