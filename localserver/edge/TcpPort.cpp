#include "TcpPort.h"

#include "Backlog.h"
#include "TcpDoor.h"

#include "net/connection/FrameReader.h"

#include <QSslSocket>

using VNRPlexoConnection::FrameReader;

namespace {

class TcpLink : public EdgeLink {
public:
    explicit TcpLink(QSslSocket *socket) : EdgeLink(socket), socket(socket)
    {
        socket->setReadBufferSize(LargestMessage);
        connect(socket, &QSslSocket::readyRead, this, &TcpLink::Read);
        connect(socket, &QSslSocket::disconnected, this, [this] {
            OnGone();
            this->socket->deleteLater();
        });
        QMetaObject::invokeMethod(this, &TcpLink::Read, Qt::QueuedConnection); // for what has arrived already
    }

    void Write(const QByteArray &message, VNRPlexoConnection::SendType) override
    {
        socket->write(FrameReader::Frame(message));
        if (socket->bytesToWrite() + socket->encryptedBytesToWrite() > LargestUnread)
            QMetaObject::invokeMethod(this, &TcpLink::Cut, Qt::QueuedConnection);
    }

    void Cut() override { socket->abort(); }
    void Close() override { socket->disconnectFromHost(); }
    QHostAddress Address() const override { return socket->peerAddress(); }

private:
    void Read()
    {
        try {
            reader.Read(socket->readAll(), OnMessage);
        } catch (const std::length_error &) {
            return Cut();
        }
        if (!backlog.Hold(reader.Unfinished()))
            Cut();
    }

    QSslSocket *socket;
    FrameReader reader{ LargestMessage };
    Backlog backlog;
};

}

quint16 ListenForTcp(QObject *owner, quint16 port, const QSslConfiguration *settings, TakeLink take)
{
    return OpenTcpDoor(owner, port, settings,
                       [take = std::move(take)](QSslSocket *socket) { take(new TcpLink(socket)); });
}
