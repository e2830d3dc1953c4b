#pragma once

#include "KcpPeer.h"
#include "UdpConnection.h"

class QUdpSocket;

namespace VNRPlexoConnection {

// Carries each envelope as one message over KCP.
class KcpConnection : public UdpConnection {
public:
    explicit KcpConnection(Target target);
    ~KcpConnection() override;

private:
    void Open(const QHostAddress &address) override;
    void Tick() override;
    qsizetype LargestMessage() const override { return Kcp::LargestMessage - 1; } // and its kind
    void Write(const QByteArray &message, SendType type) override;
    void Read();

    QUdpSocket *socket = nullptr;
    std::unique_ptr<KcpPeer> client;
};

}
