#include "TcpConnection.h"

#include "NetworkThread.h"

#include <QHostAddress>
#include <QSslConfiguration>
#include <QSslSocket>
#include <QTimer>

namespace VNRPlexoConnection {

namespace {

constexpr qint64 LimitSessionBuffer = 65535;

}

TcpConnection::TcpConnection(Target target) : Connection("TcpConnection", "TCP", std::move(target)) {}

TcpConnection::~TcpConnection()
{
    if (!client)
        return;
    client->disconnect(this);
    connect(client, &QSslSocket::disconnected, client, &QObject::deleteLater);
    QTimer::singleShot(Waits::Leave, client, &QObject::deleteLater);
    client->disconnectFromHost(); // after all data was written
}

void TcpConnection::Connect()
{
    if (QHostAddress(target.Ip).isNull())
        throw std::invalid_argument("not an IP address: " + target.Ip.toStdString());
    client = new QSslSocket(NetworkThread::Root());
    On(client, &QSslSocket::readyRead, "OnMessage", [this] { Read(); });
    On(client, &QSslSocket::bytesWritten, "Send", [this](qint64 bytes) {
        if (target.IsSecure)
            encrypted += bytes;
        else
            unsent -= bytes;
    });
    On(client, &QSslSocket::encryptedBytesWritten, "Send", [this](qint64) {
        const qint64 left = std::min(encrypted, client->encryptedBytesToWrite()); // without what TLS adds
        unsent -= std::exchange(encrypted, left) - left;
    });
    On(client, &QSslSocket::errorOccurred, "OnError",
       [this](QAbstractSocket::SocketError) { LogError("OnError", client->errorString()); });
    On(client, &QSslSocket::stateChanged, "OnClose", [this](QAbstractSocket::SocketState state) {
        if (state == QAbstractSocket::UnconnectedState)
            Lost("Closed Normally");
    });
    if (target.IsSecure) {
        QSslConfiguration settings = client->sslConfiguration();
        settings.setProtocol(QSsl::TlsV1_2);
        client->setSslConfiguration(settings);
        On(client, &QSslSocket::connected, "OnConnect", [this] { Reached(); });
        On(client, &QSslSocket::encrypted, "OnConnect", [this] { Opened(); });
        client->connectToHostEncrypted(target.Ip, target.Port);
    } else {
        On(client, &QSslSocket::connected, "OnConnect", [this] { Opened(); });
        client->connectToHost(target.Ip, target.Port);
    }
    client->setSocketOption(QAbstractSocket::LowDelayOption, 1);
}

QByteArray TcpConnection::Encode(VexaNetworkOutgoingPacket &packet, SendType type)
{
    const QByteArray frame = FrameReader::Frame(Connection::Encode(packet, type));
    if (unsent + frame.size() > LimitSessionBuffer)
        throw std::length_error("LimitSessionBuffer Reached!");
    unsent += frame.size();
    return frame;
}

void TcpConnection::Write(const QByteArray &message, SendType)
{
    client->write(message);
}

void TcpConnection::Read()
{
    try {
        reader.Read(client->readAll(), [this](const QByteArray &message) { Received(message); });
    } catch (const std::length_error &error) {
        LogError("OnError", error.what());
        Lost(error.what());
        client->abort();
    }
}

}
