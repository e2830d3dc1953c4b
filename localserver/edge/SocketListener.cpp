#include "SocketListener.h"

#include "EdgeLink.h"

#include <QSslConfiguration>
#include <QSslSocket>
#include <QTcpServer>
#include <QTimer>

namespace {

class SocketListener : public QTcpServer {
public:
    SocketListener(QObject *owner, const QSslConfiguration *settings, std::function<void(QSslSocket *)> take)
        : QTcpServer(owner), take(std::move(take))
    {
        if (settings)
            this->settings = *settings;
    }

private:
    // Doesn't queue pending connections: QTcpServer stops accepting after thirty of them.
    void incomingConnection(qintptr handle) override
    {
        auto *socket = new QSslSocket(this);
        socket->setSocketDescriptor(handle);
        if (open >= MaxClients) {
            socket->abort();
            socket->deleteLater();
            return;
        }
        ++open;
        connect(socket, &QObject::destroyed, this, [this] { --open; });
        socket->setSocketOption(QAbstractSocket::LowDelayOption, 1);
        if (settings)
            Encrypt(socket);
        else
            take(socket);
    }

    void Encrypt(QSslSocket *socket)
    {
        auto *waiting = new QTimer(socket);
        waiting->callOnTimeout(socket, &QSslSocket::abort);
        waiting->start(TcpTimeout);
        connect(socket, &QSslSocket::disconnected, waiting, [socket] { socket->deleteLater(); });
        connect(socket, &QSslSocket::encrypted, waiting, [this, socket, waiting] {
            delete waiting;
            take(socket);
        });
        socket->setSslConfiguration(*settings);
        socket->startServerEncryption();
    }

    std::optional<QSslConfiguration> settings;
    std::function<void(QSslSocket *)> take;
    size_t open = 0;
};

}

unsigned short ListenForSockets(QObject *owner, unsigned short port, const QSslConfiguration *settings,
                                std::function<void(QSslSocket *)> take)
{
    auto *door = new SocketListener(owner, settings, std::move(take));
    if (!door->listen(EdgeAddress, port))
        throw std::runtime_error(door->errorString().toStdString());
    return door->serverPort();
}
