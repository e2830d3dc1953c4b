#pragma once

#include "Connection.h"

class QWebSocket;

namespace VNRPlexoConnection {

// Sends each packet as a binary WebSocket message.
class WebsocketConnection : public Connection {
public:
    explicit WebsocketConnection(Target target);
    ~WebsocketConnection() override;

    void ConfigPeer(const RemoteConfigPacket &config) override;

private:
    void Connect() override;
    void Write(const QByteArray &message, SendType type) override;

    QWebSocket *client = nullptr;
    std::atomic<int> waitTime = 1000; // milliseconds to wait for the server when closing
};

}
