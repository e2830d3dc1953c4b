#include "UdpConnection.h"

#include "NetworkThread.h"

#include <QHostInfo>
#include <QTimer>

namespace VNRPlexoConnection {

void UdpConnection::Connect()
{
    QHostInfo::lookupHost(target.Ip, this, [this](const QHostInfo &found) {
        for (const QHostAddress &address : found.addresses()) {
            if (address.protocol() == QAbstractSocket::IPv4Protocol) { // ENet knows no other
                Try("Init", [&] { Open(address); });
                return;
            }
        }
        LogError("Init", found.errorString());
        Lost("No Address");
    });
    ticking = new QTimer(this);
    ticking->callOnTimeout(this, [this] { Try("ProcessClientPackets", [this] { Tick(); }); });
    ticking->start(1000 / ticksPerSecond);
}

// The server may ask for more ticks, never for fewer.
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
    if (message.size() > LargestMessage())
        throw std::length_error("a message of " + std::to_string(message.size()) + " bytes");
    return message;
}

void UdpConnection::ReceivedPacket(const QByteArray &packet)
{
    Received(target.IsEncrypted ? packetUtil.ReadPacket(packet) : packet);
}

}
