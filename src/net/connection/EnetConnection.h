#pragma once

#include "UdpConnection.h"

struct _ENetHost;
struct _ENetPeer;

namespace VNRPlexoConnection {

// Sends each packet as one ENet packet.
class EnetConnection : public UdpConnection {
public:
    explicit EnetConnection(Target target);
    ~EnetConnection() override;

    qsizetype Unfinished() const override;
    qint64 GetPacketLost() const override { return packetLost; }
    void ConfigPeer(const RemoteConfigPacket &config) override;

private:
    void Open(const QHostAddress &address) override;
    void Tick() override;
    qsizetype MaxMessageSize() const override;
    void Write(const QByteArray &message, SendType type) override;
    void CountLost();

    std::shared_ptr<_ENetHost> host;
    _ENetPeer *peer = nullptr;
    quint32 lastPacketLost = 0;
    std::atomic<qint64> packetLost = 0;
};

}
