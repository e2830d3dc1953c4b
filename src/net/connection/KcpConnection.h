#pragma once

#include "KcpPeer.h"
#include "UdpConnection.h"

class QUdpSocket;

namespace VNRPlexoConnection {

// Sends each packet as one KCP message.
class KcpConnection : public UdpConnection {
public:
    explicit KcpConnection(Target target);
    ~KcpConnection() override;

    qsizetype Unfinished() const override { return client ? client->Unfinished() : 0; }

private:
    void Open(const QHostAddress &address) override;
    void Tick() override;
    qsizetype MaxMessageSize() const override { return Kcp::MaxMessageSize - 1; } // less its type
    void Write(const QByteArray &message, SendType type) override;
    void Read();

    QUdpSocket *socket = nullptr;
    std::unique_ptr<KcpPeer> client;
};

}
