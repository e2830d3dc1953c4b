#include "KcpConnection.h"

#include <QNetworkDatagram>
#include <QRandomGenerator>
#include <QUdpSocket>

namespace VNRPlexoConnection {

KcpConnection::KcpConnection(Target target) : UdpConnection("KcpConnection", "KCP", std::move(target)) {}

KcpConnection::~KcpConnection()
{
    if (client)
        client->Leave();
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
                             [this, address](const QByteArray &datagram) {
                                 socket->writeDatagram(datagram, address, target.Port);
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
    if (client)
        client->Tick();
}

void KcpConnection::Write(const QByteArray &message, SendType type)
{
    client->Send(message, type);
}

}
