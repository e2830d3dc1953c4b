#include "KcpConnection.h"

#include "NetworkThread.h"

#include <QDeadlineTimer>
#include <QNetworkDatagram>
#include <QRandomGenerator>
#include <QTimer>
#include <QUdpSocket>

namespace VNRPlexoConnection {

KcpConnection::KcpConnection(Target target) : UdpConnection("KcpConnection", "KCP", std::move(target)) {}

// The peer is kept until the server has received everything.
KcpConnection::~KcpConnection()
{
    if (!client)
        return;
    client->Leave();
    auto *leaving = new QTimer(NetworkThread::Root());
    socket->setParent(leaving);
    leaving->callOnTimeout([leaving, socket = socket, peer = std::shared_ptr<KcpPeer>(std::move(client)),
                            end = QDeadlineTimer(Waits::Leave)] {
        bool isOver = end.hasExpired();
        try {
            while (socket->hasPendingDatagrams())
                peer->Input(socket->receiveDatagram().data());
            peer->Tick();
        } catch (const std::length_error &) { // invalid data was received
            isOver = true;
        }
        if (isOver || peer->IsOver())
            leaving->deleteLater();
    });
    leaving->start(10);
}

void KcpConnection::Open(const QHostAddress &address)
{
    socket = new QUdpSocket(this);
    if (!socket->bind())
        throw std::runtime_error(socket->errorString().toStdString());
    On(socket, &QUdpSocket::readyRead, "OnKcpPacketReceived", [this] { Read(); });
    client = std::make_unique<KcpPeer>(
        QRandomGenerator::system()->generate(),
        KcpPeer::Events{ .Output =
                             [socket = socket, address, port = target.Port](const QByteArray &datagram) {
                                 socket->writeDatagram(datagram, address, port);
                             },
                         .OnConnected = [this] { Opened(); },
                         .OnMessage =
                             [this](const QByteArray &message) {
                                 Try("OnKcpPacketReceived", [&] { ReceivedPacket(message); });
                             },
                         .OnDisconnected = [this] { ClientDisconnected(); } });
    client->Greet();
}

void KcpConnection::Read()
{
    while (socket->hasPendingDatagrams())
        Try("OnKcpPacketReceived", [this] { client->Input(socket->receiveDatagram().data()); });
}

void KcpConnection::Tick()
{
    if (!client)
        return;
    Read(); // or it would time out although an answer is waiting
    client->Tick();
}

void KcpConnection::Write(const QByteArray &message, SendType type)
{
    client->Send(message, type);
}

}
