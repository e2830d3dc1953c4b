#pragma once

#include "Connection.h"
#include "FrameReader.h"

class QSslSocket;

namespace VNRPlexoConnection {

// Sends packets as frames over TCP or TLS.
class TcpConnection : public Connection {
public:
    explicit TcpConnection(Target target);
    ~TcpConnection() override;

    qsizetype Unfinished() const override { return reader.Unfinished(); }

private:
    void Connect() override;
    QByteArray Encode(VexaNetworkOutgoingPacket &packet, SendType type) override;
    void Write(const QByteArray &message, SendType type) override;
    void Read();

    QSslSocket *client = nullptr;
    FrameReader reader;
    std::atomic<qint64> unsent = 0; // bytes waiting to be written
    qint64 encrypted = 0;           // of these, what TLS has encrypted already
};

}
