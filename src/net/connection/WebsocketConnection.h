#pragma once

#include "Connection.h"

#include <QPointer>

class QAbstractSocket;
class QWebSocket;

namespace VNRPlexoConnection {

// Qt closes a connection when a message stalls for five seconds, which is common on mobile networks. This
// leaves it to the pings to detect a lost connection.
void LetMessagesStall(QWebSocket *socket);

// Sends each packet as a binary WebSocket message.
class WebsocketConnection : public Connection {
public:
    explicit WebsocketConnection(Target target);
    ~WebsocketConnection() override;

    qsizetype Unfinished() const override;
    void ConfigPeer(const RemoteConfigPacket &config) override;

private:
    void Connect() override;
    void Write(const QByteArray &message, SendType type) override;

    QWebSocket *client = nullptr;
    QPointer<QAbstractSocket> below;
    std::atomic<int> waitTime = 1000; // milliseconds to wait for the server when closing
};

}
