#pragma once

#include "Connection.h"
#include "PacketUtil.h"

class QHostAddress;
class QTimer;

namespace VNRPlexoConnection {

// The base of the UDP protocols: address lookup, encrypted packets, and a regular tick.
class UdpConnection : public Connection {
public:
    void ConfigPeer(const RemoteConfigPacket &config) override;

protected:
    using Connection::Connection;

    virtual void Open(const QHostAddress &address) = 0;
    virtual void Tick() = 0;
    virtual qsizetype MaxMessageSize() const = 0;

    void ReceivedPacket(const QByteArray &packet);
    void ClientDisconnected() { Lost("Client Disconnected", {}); }

private:
    void Connect() override;
    void Found(const QList<QHostAddress> &addresses, const QString &failure);
    QByteArray Encode(VexaNetworkOutgoingPacket &packet, SendType type) override;

    PacketUtil packetUtil;
    QTimer *ticking = nullptr;
    int ticksPerSecond = 20;
};

}
