#include "TcpPort.h"

#include "net/connection/FrameReader.h"

#include <QSslConfiguration>
#include <QSslSocket>
#include <QTcpServer>

using VNRPlexoConnection::FrameReader;

namespace {

class TcpLink : public EdgeLink {
public:
    explicit TcpLink(QSslSocket *socket) : EdgeLink(socket), socket(socket)
    {
        connect(socket, &QSslSocket::readyRead, this, [this] { Read(); });
        connect(socket, &QSslSocket::disconnected, this, [this] {
            OnGone();
            this->socket->deleteLater();
        });
    }

    void Write(const QByteArray &message, VNRPlexoConnection::SendType) override
    {
        socket->write(FrameReader::Frame(message));
    }

    void Cut() override { socket->abort(); }

private:
    void Read()
    {
        try {
            reader.Read(socket->readAll(), OnMessage);
        } catch (const std::length_error &) {
            socket->abort();
        }
    }

    QSslSocket *socket;
    FrameReader reader;
};

class TcpPort : public QTcpServer {
public:
    TcpPort(QObject *owner, const QSslConfiguration *settings, TakeLink take) : QTcpServer(owner), take(take)
    {
        if (settings)
            this->settings = *settings;
    }

private:
    void incomingConnection(qintptr handle) override
    {
        auto *socket = new QSslSocket(this);
        socket->setSocketDescriptor(handle);
        socket->setSocketOption(QAbstractSocket::LowDelayOption, 1);
        take(new TcpLink(socket));
        if (settings) {
            socket->setSslConfiguration(*settings);
            socket->startServerEncryption();
        }
    }

    std::optional<QSslConfiguration> settings;
    TakeLink take;
};

}

quint16 ListenForTcp(QObject *owner, quint16 port, const QSslConfiguration *settings, TakeLink take)
{
    auto *server = new TcpPort(owner, settings, std::move(take));
    if (!server->listen(EdgeAddress, port))
        throw std::runtime_error(server->errorString().toStdString());
    return server->serverPort();
}
