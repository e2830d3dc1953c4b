#include "WebSocketPort.h"

#include "Backlog.h"
#include "SocketListener.h"

#include "net/connection/WebsocketConnection.h"

#include <QPointer>
#include <QSslSocket>
#include <QTimer>
#include <QWebSocket>
#include <QWebSocketServer>

#include <map>

namespace {

constexpr qint64 MaxHeaderLength = 16 << 10;

// Control frames, such as the answers to pings, can be counted only on the socket below the QWebSocket.
class WebSocketLink : public EdgeLink {
public:
    WebSocketLink(QWebSocket *socket, QSslSocket *below) : EdgeLink(socket), socket(socket), below(below)
    {
        VNRPlexoConnection::LetMessagesStall(socket);
        socket->setMaxAllowedIncomingFrameSize(MaxMessageSize);
        socket->setMaxAllowedIncomingMessageSize(MaxMessageSize);
        below->setReadBufferSize(MaxMessageSize + MaxHeaderLength);
        connect(below, &QSslSocket::readyRead, this, &WebSocketLink::Check);
        const auto count = [this](const auto &frame, bool isLast) {
            parts = isLast ? 0 : parts + frame.size();
        };
        connect(socket, &QWebSocket::binaryFrameReceived, this, count);
        connect(socket, &QWebSocket::textFrameReceived, this, count);
        connect(socket, &QWebSocket::binaryMessageReceived, this,
                [this](const QByteArray &message) { OnMessage(message); });
        connect(socket, &QWebSocket::aboutToClose, this, [this] { // also after invalid data
            if (!isClosing)
                QMetaObject::invokeMethod(this, &WebSocketLink::Abort, Qt::QueuedConnection);
        });
        connect(socket, &QWebSocket::disconnected, this, [this] {
            OnClosed();
            this->socket->deleteLater();
        });
    }

    void Write(const QByteArray &message, VNRPlexoConnection::SendType) override
    {
        socket->sendBinaryMessage(message);
        Check();
    }

    void Abort() override { socket->abort(); }
    void Close() override
    {
        isClosing = true;
        socket->close();
    }
    QHostAddress Address() const override { return socket->peerAddress(); }

private:
    void Check()
    {
        if (below && (below->bytesToWrite() + below->encryptedBytesToWrite() > MaxUnreadSize ||
                      !backlog.Hold(parts + below->bytesAvailable())))
            QMetaObject::invokeMethod(this, &WebSocketLink::Abort, Qt::QueuedConnection);
    }

    QWebSocket *socket;
    const QPointer<QSslSocket> below;
    qsizetype parts = 0; // size of a message whose last frame hasn't arrived
    Backlog backlog;
    bool isClosing = false;
};

// Upgrades accepted TCP connections to WebSockets.
class WebSocketPort : public QWebSocketServer {
public:
    WebSocketPort(QObject *owner, bool isSecure, AcceptLink take)
        : QWebSocketServer("edge", isSecure ? SecureMode : NonSecureMode, owner), take(std::move(take))
    {
        connect(this, &QWebSocketServer::newConnection, this, [this] {
            while (QWebSocket *socket = nextPendingConnection()) {
                const auto below = arriving.extract({ socket->peerAddress().toString(), socket->peerPort() });
                if (below && below.mapped())
                    this->take(new WebSocketLink(socket, below.mapped()));
                else
                    socket->deleteLater(); // it has closed already
            }
        });
    }

    void Upgrade(QSslSocket *socket)
    {
        const Client client(socket->peerAddress().toString(), socket->peerPort());
        socket->setReadBufferSize(MaxHeaderLength);
        arriving[client] = socket;
        QTimer::singleShot(TcpTimeout, this, [this, client, socket = QPointer(socket)] {
            if (const auto late = arriving.find(client); late != arriving.end() && late->second == socket) {
                arriving.erase(late);
                if (socket)
                    socket->abort();
            }
        });
        handleConnection(socket);
    }

private:
    using Client = std::pair<QString, quint16>;

    AcceptLink take;
    std::map<Client, QPointer<QSslSocket>> arriving;
};
}

quint16 ListenForWebSockets(QObject *owner, quint16 port, const QSslConfiguration *settings, AcceptLink take)
{
    auto *server = new WebSocketPort(owner, settings != nullptr, std::move(take));
    return ListenForSockets(owner, port, settings, [server](QSslSocket *socket) { server->Upgrade(socket); });
}
