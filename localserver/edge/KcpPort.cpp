#include "KcpPort.h"

#include "Backlog.h"
#include "UdpLink.h"

#include "net/connection/KcpPeer.h"

#include <QNetworkDatagram>
#include <QTimer>
#include <QUdpSocket>

using namespace VNRPlexoConnection;

namespace {

class KcpLink : public UdpLink {
public:
    KcpLink(QUdpSocket *socket, const QNetworkDatagram &first, const AcceptLink &take)
        : UdpLink(socket),
          address(first.senderAddress()),
          peer(
              *KcpPeer::ConversationOf(first.data()),
              { .Output = [=, address = first.senderAddress(), port = first.senderPort()](
                              const QByteArray &datagram) { socket->writeDatagram(datagram, address, port); },
                .OnConnected =
                    [this, take] {
                        take(this);
                        isTaken = true;
                        peer.Greet();
                    },
                .OnMessage = [this](const QByteArray &message) { Receive(message); },
                .OnDisconnected = [this] { Abort(); } })
    {
    }

    // Drops messages that are too long for KCP, so that a request of another player can't fail because of it.
    void Write(const QByteArray &message, SendType type) override
    {
        if (const QByteArray packed = Packed(message); packed.size() < Kcp::MaxAnswerSize)
            peer.Send(packed, type);
    }

    void Close() override
    {
        isTaken = false;
        peer.Leave();
    }

    QHostAddress Address() const override { return address; }

    void Abort() override
    {
        isOver = true;
        if (isTaken)
            OnClosed();
        isTaken = false;
    }

    const QHostAddress address;
    KcpPeer peer;
    Backlog backlog;
    bool isOver = false;

private:
    bool isTaken = false;
};

class KcpPort : public QObject {
public:
    KcpPort(QObject *owner, quint16 port, AcceptLink take) : QObject(owner), take(std::move(take))
    {
        if (!socket.bind(EdgeAddress, port))
            throw std::runtime_error(socket.errorString().toStdString());
        connect(&socket, &QUdpSocket::readyRead, this, [this] { Read(); });
        ticking.callOnTimeout(this, [this] { Tick(); });
    }

    quint16 Port() const { return socket.localPort(); }

private:
    using Sender = std::pair<quint16, quint32>; // the client's port and its conversation id

    void Read()
    {
        while (socket.hasPendingDatagrams()) {
            const QNetworkDatagram datagram = socket.receiveDatagram();
            const auto conversation = KcpPeer::ConversationOf(datagram.data());
            if (!conversation)
                continue;
            const Sender sender(datagram.senderPort(), *conversation);
            // Only a first packet opens a connection: a client whose connection was lost has to notice it, so
            // its old packets get no answer.
            const bool isNew = !links.contains(sender) && KcpPeer::IsFirst(datagram.data());
            if (isNew && links.size() < MaxClients)
                links[sender] = new KcpLink(&socket, datagram, take);
            if (const auto found = links.find(sender); found != links.end())
                Guard(found->second, [&, link = found->second] {
                    link->peer.Input(datagram.data());
                    if (!link->backlog.Hold(link->peer.Unfinished()))
                        link->Abort();
                });
        }
        if (!ticking.isActive() && !links.empty())
            ticking.start(10);
    }

    void Tick()
    {
        Read(); // or clients would time out whose messages are still unread
        std::erase_if(links, [](const auto &entry) {
            KcpLink *link = entry.second;
            if (!link->isOver)
                Guard(link, [=] { link->peer.Tick(); });
            if (!link->isOver && !link->peer.IsOver())
                return false;
            link->deleteLater();
            return true;
        });
        if (links.empty())
            ticking.stop();
    }

    // Disconnects clients that send invalid data.
    template <class Job>
    static void Guard(KcpLink *link, Job job)
    {
        try {
            job();
        } catch (const std::length_error &) {
            link->Abort();
        }
    }

    QUdpSocket socket;
    QTimer ticking; // runs while clients are connected
    AcceptLink take;
    std::map<Sender, KcpLink *> links;
};

}

quint16 ListenForKcp(QObject *owner, quint16 port, AcceptLink take)
{
    return (new KcpPort(owner, port, std::move(take)))->Port();
}
