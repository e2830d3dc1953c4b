#include "TcpPort.h"

#include "Backlog.h"
#include "SocketListener.h"

#include "net/connection/FrameReader.h"

#include <QSslSocket>

using VNRPlexoConnection::FrameReader;

namespace {

class TcpLink : public EdgeLink {
public:
    explicit TcpLink(QSslSocket *socket) : EdgeLink(socket), socket(socket)
    {
        socket->setReadBufferSize(MaxMessageSize);
        connect(socket, &QSslSocket::readyRead, this, &TcpLink::Read);
        connect(socket, &QSslSocket::disconnected, this, [this] {
            OnClosed();
            this->socket->deleteLater();
        });
        QMetaObject::invokeMethod(this, &TcpLink::Read, Qt::QueuedConnection); // for what has arrived already
    }

    void Write(const QByteArray &message, VNRPlexoConnection::SendType) override
    {
        socket->write(FrameReader::Frame(message));
        if (socket->bytesToWrite() + socket->encryptedBytesToWrite() > MaxUnreadSize)
            QMetaObject::invokeMethod(this, &TcpLink::Abort, Qt::QueuedConnection);
    }

    void Abort() override { socket->abort(); }
    void Close() override { socket->disconnectFromHost(); }
    QHostAddress Address() const override { return socket->peerAddress(); }

private:
    void Read()
    {
        try {
            reader.Read(socket->readAll(), OnMessage);
        } catch (const std::length_error &) {
            return Abort();
        }
        if (!backlog.Hold(reader.Unfinished()))
            Abort();
    }

    QSslSocket *socket;
    FrameReader reader{ MaxMessageSize };
    Backlog backlog;
};

}

quint16 ListenForTcp(QObject *owner, quint16 port, const QSslConfiguration *settings, AcceptLink take)
{
    return ListenForSockets(owner, port, settings,
                            [take = std::move(take)](QSslSocket *socket) { take(new TcpLink(socket)); });
}
