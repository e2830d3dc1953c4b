#include "EnetPort.h"

#include "Backlog.h"
#include "UdpLink.h"

#include "net/connection/EnetHost.h"

#include <QSocketNotifier>
#include <QTimer>
#include <QtEndian>

#include <map>
#include <utility>

using namespace VNRPlexoConnection;

namespace {

class EnetLink : public UdpLink {
public:
    EnetLink(QObject *owner, ENetPeer *peer) : UdpLink(owner), peer(peer) {}

    // ENet has one size limit for both directions, but the server may send longer messages than a client.
    void Write(const QByteArray &message, SendType type) override
    {
        const size_t mayBeSaid = std::exchange(peer->host->maximumPacketSize, EnetHost::MaxPacketSize);
        EnetHost::Send(peer, Packed(message), type);
        peer->host->maximumPacketSize = mayBeSaid;
    }

    void Abort() override
    {
        enet_peer_reset(peer);
        Gone();
    }

    void Close() override
    {
        enet_peer_disconnect_later(peer, 0);
        peer->data = nullptr;
        deleteLater();
    }

    QHostAddress Address() const override { return QHostAddress(qFromBigEndian(peer->address.host)); }

    void Gone()
    {
        peer->data = nullptr;
        OnClosed();
        deleteLater();
    }

    using UdpLink::Receive;
    bool IsWithinLimit() { return backlog.Hold(qsizetype(peer->totalWaitingData)); }

private:
    ENetPeer *peer;
    Backlog backlog;
};

class EnetPort : public QObject {
public:
    EnetPort(QObject *owner, quint16 port, AcceptLink take) : QObject(owner), take(std::move(take))
    {
        const ENetAddress address = EnetHost::AddressOf(EdgeAddress, port);
        host = EnetHost::Create(&address, MaxClients);
        host->maximumPacketSize = host->maximumWaitingData = MaxMessageSize;
        auto *arrivals = new QSocketNotifier(host->socket, QSocketNotifier::Read, this);
        connect(arrivals, &QSocketNotifier::activated, this, [this] { Service(); });
        ticking.callOnTimeout(this, [this] { Service(); });
    }

    quint16 Port() const { return host->address.port; }

private:
    void Service()
    {
        EnetHost::Service(host, [this](const ENetEvent &event, const QByteArray &message) {
            if (event.type == ENET_EVENT_TYPE_CONNECT) {
                auto *link = new EnetLink(this, event.peer);
                event.peer->data = link;
                take(link);
            } else if (auto *link = static_cast<EnetLink *>(event.peer->data)) {
                if (event.type == ENET_EVENT_TYPE_DISCONNECT)
                    link->Gone();
                else
                    link->Receive(message);
            }
        });
        bool isAnybodyThere = false;
        for (ENetPeer *peer = host->peers; peer < host->peers + host->peerCount; ++peer) {
            if (auto *link = static_cast<EnetLink *>(peer->data); link && !link->IsWithinLimit())
                link->Abort();
            isAnybodyThere |= peer->state != ENET_PEER_STATE_DISCONNECTED;
        }
        if (!isAnybodyThere)
            ticking.stop();
        else if (!ticking.isActive())
            ticking.start(20);
    }

    std::shared_ptr<ENetHost> host;
    QTimer ticking; // runs while clients are connected
    AcceptLink take;
};

}

quint16 ListenForEnet(QObject *owner, quint16 port, AcceptLink take)
{
    return (new EnetPort(owner, port, std::move(take)))->Port();
}
