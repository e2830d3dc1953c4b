#pragma once

#include "Connection.h"

class QWebSocket;

namespace VNRPlexoConnection {

// Carries each envelope as one binary message of a WebSocket.
class WebsocketConnection : public Connection {
public:
    explicit WebsocketConnection(Target target);
    ~WebsocketConnection() override;

    void ConfigPeer(const RemoteConfigPacket &config) override;

private:
    void Connect() override;
    void Write(const QByteArray &message, SendType type) override;

    QWebSocket *client = nullptr;
    std::atomic<int> waitTime = 1000; // milliseconds that the server has to answer when this side closes
};

}
