#include "WebsocketConnection.h"

#include "NetworkThread.h"

#include <QTimer>
#include <QWebSocket>

namespace VNRPlexoConnection {

namespace {

constexpr quint64 MaxMessageSize = 32 << 20;
constexpr int MaxStall = 60000; // milliseconds

QUrl UrlOf(const Connection::Target &target)
{
    const QUrl url(QString("%1://%2:%3/vnr").arg(target.IsSecure ? "wss" : "ws", target.Ip).arg(target.Port),
                   QUrl::StrictMode);
    if (!url.isValid())
        throw std::invalid_argument(url.errorString().toStdString());
    return url;
}

// Only a connection that was closed properly has a reason.
QString WhyClosed(const QWebSocket &client)
{
    const QString reason = client.closeReason();
    const int code =
        reason.isEmpty() ? int(QWebSocketProtocol::CloseCodeAbnormalDisconnection) : int(client.closeCode());
    return QString("R: %1 - C: %2").arg(reason.isEmpty() ? client.errorString() : reason).arg(code);
}
}

void LetMessagesStall(QWebSocket *socket)
{
    for (QTimer *patience : socket->findChildren<QTimer *>()) {
        if (!qobject_cast<QAbstractSocket *>(patience->parent()))
            patience->setInterval(MaxStall);
    }
}

WebsocketConnection::WebsocketConnection(Target target)
    : Connection("WebsocketConnection", "Websocket", std::move(target))
{
}

WebsocketConnection::~WebsocketConnection()
{
    if (!client)
        return;
    client->disconnect(this);
    if (client->state() != QAbstractSocket::ConnectedState) {
        client->deleteLater();
        return;
    }
    connect(client, &QWebSocket::disconnected, client, &QObject::deleteLater);
    QTimer::singleShot(waitTime.load(), client, &QObject::deleteLater);
    client->close();
}

void WebsocketConnection::Connect()
{
    const QUrl url = UrlOf(target);
    client = new QWebSocket(QString(), QWebSocketProtocol::VersionLatest, NetworkThread::Root());
    LetMessagesStall(client);
    client->setMaxAllowedIncomingFrameSize(MaxMessageSize);
    client->setMaxAllowedIncomingMessageSize(MaxMessageSize);
    On(client, &QWebSocket::connected, "OnConnect", [this] { Opened(); });
    On(client, &QWebSocket::binaryMessageReceived, "OnMessage",
       [this](const QByteArray &message) { Received(message); });
    On(client, qOverload<QAbstractSocket::SocketError>(&QWebSocket::error), "OnError",
       [this](QAbstractSocket::SocketError) { LogError("OnError", client->errorString()); });
    On(client, &QWebSocket::disconnected, "OnClose", [this] { Lost(WhyClosed(*client)); });
    client->open(url);
    below = client->findChild<QAbstractSocket *>();
    if (!below)
        return;
    On(below.get(), &QAbstractSocket::connected, "OnConnect", [this] {
        below->setSocketOption(QAbstractSocket::LowDelayOption, 1);
        Reached();
    });
}

qsizetype WebsocketConnection::Unfinished() const
{
    return below ? below->bytesAvailable() : 0;
}

void WebsocketConnection::Write(const QByteArray &message, SendType)
{
    client->sendBinaryMessage(message);
}

void WebsocketConnection::ConfigPeer(const RemoteConfigPacket &config)
{
    waitTime = std::max(0, config.PeerDefaultTtl);
}

}
