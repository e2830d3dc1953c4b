#include "WebSocketPort.h"

#include <QSslConfiguration>
#include <QWebSocket>
#include <QWebSocketServer>

namespace {

class WebSocketLink : public EdgeLink {
public:
    explicit WebSocketLink(QWebSocket *socket) : EdgeLink(socket), socket(socket)
    {
        connect(socket, &QWebSocket::binaryMessageReceived, this,
                [this](const QByteArray &message) { OnMessage(message); });
        connect(socket, &QWebSocket::disconnected, this, [this] {
            OnGone();
            this->socket->deleteLater();
        });
    }

    void Write(const QByteArray &message, VNRPlexoConnection::SendType) override
    {
        socket->sendBinaryMessage(message);
    }

    void Cut() override { socket->abort(); }

private:
    QWebSocket *socket;
};

}

quint16 ListenForWebSockets(QObject *owner, quint16 port, const QSslConfiguration *settings, TakeLink take)
{
    auto *server = new QWebSocketServer(
        "edge", settings ? QWebSocketServer::SecureMode : QWebSocketServer::NonSecureMode, owner);
    if (settings)
        server->setSslConfiguration(*settings);
    QObject::connect(server, &QWebSocketServer::newConnection, owner, [server, take] {
        while (QWebSocket *socket = server->nextPendingConnection())
            take(new WebSocketLink(socket));
    });
    if (!server->listen(EdgeAddress, port))
        throw std::runtime_error(server->errorString().toStdString());
    return server->serverPort();
}
