#include "UdpConnection.h"

#include "NetworkThread.h"

#include <QHostInfo>
#include <QTimer>

namespace VNRPlexoConnection {

void UdpConnection::Connect()
{
    // No lookup for an IP address: Qt leaks lookups that are never completed.
    if (const QHostAddress known(target.Ip); !known.isNull())
        QMetaObject::invokeMethod(this, [=, this] { Found({ known }, {}); }, Qt::QueuedConnection);
    else
        QHostInfo::lookupHost(target.Ip, this, [this](const QHostInfo &found) {
            Found(found.addresses(), found.errorString());
        });
    ticking = new QTimer(this);
    ticking->callOnTimeout(this, [this] { Try("ProcessClientPackets", [this] { Tick(); }); });
    ticking->start(1000 / ticksPerSecond);
}

void UdpConnection::Found(const QList<QHostAddress> &addresses, const QString &failure)
{
    for (const QHostAddress &address : addresses) {
        if (address.protocol() == QAbstractSocket::IPv4Protocol) { // ENet supports only IPv4
            Try("Init", [&] { Open(address); });
            return;
        }
    }
    LogError("Init", failure);
    Lost("No Address");
}

// The server can only increase the tick rate.
void UdpConnection::ConfigPeer(const RemoteConfigPacket &config)
{
    NetworkThread::Post(this, [this, wanted = std::min(config.LoopDelayTime, 1000)] {
        ticksPerSecond = std::max(ticksPerSecond, wanted);
        ticking->start(1000 / ticksPerSecond);
    });
}

QByteArray UdpConnection::Encode(VexaNetworkOutgoingPacket &packet, SendType type)
{
    packet.SendType = type;
    QByteArray message = Connection::Encode(packet, type);
    if (target.IsEncrypted)
        message = packetUtil.CreatePacket(message);
    if (message.size() > MaxMessageSize())
        throw std::length_error("a message of " + std::to_string(message.size()) + " bytes");
    return message;
}

void UdpConnection::ReceivedPacket(const QByteArray &packet)
{
    Received(target.IsEncrypted ? packetUtil.ReadPacket(packet) : packet);
}

}
