#pragma once

#include <QNetworkDatagram>
#include <QTcpServer>
#include <QTcpSocket>
#include <QTimer>
#include <QUdpSocket>

#include <deque>

// A proxy on this machine that slows down what the server sends: in each interval, only so many bytes pass.
class SlowNetwork : public QObject {
public:
    SlowNetwork(quint16 server, int interval, qsizetype most) : server(server), most(most)
    {
        door.listen(QHostAddress::LocalHost);
        near.bind(QHostAddress::LocalHost, Port());
        connect(&door, &QTcpServer::newConnection, this, [this] { Join(door.nextPendingConnection()); });
        connect(&near, &QUdpSocket::readyRead, this, [this] { Send(); });
        connect(&far, &QUdpSocket::readyRead, this, [this] { Queue(); });
        passing.callOnTimeout(this, [this] { Pass(); });
        passing.start(interval);
    }

    quint16 Port() const { return door.serverPort(); }
    void Stall(int milliseconds)
    {
        passing.stop();
        QTimer::singleShot(milliseconds, this, [this] { passing.start(); });
    }

private:
    void Join(QTcpSocket *client)
    {
        auto *behind = new QTcpSocket(client);
        behind->connectToHost(QHostAddress::LocalHost, server);
        connect(client, &QTcpSocket::readyRead, behind,
                [=] { Move(client, behind, client->bytesAvailable()); });
        connect(client, &QTcpSocket::disconnected, client, &QObject::deleteLater);
        connect(behind, &QTcpSocket::disconnected, client, &QTcpSocket::abort);
        connect(&passing, &QTimer::timeout, behind, [=, this] { Move(behind, client, most); });
    }
    static void Move(QTcpSocket *from, QTcpSocket *to, qsizetype bytes)
    {
        if (from->isOpen() && to->isOpen())
            to->write(from->read(bytes));
    }

    void Send()
    {
        while (near.hasPendingDatagrams()) {
            const QNetworkDatagram datagram = near.receiveDatagram();
            client = datagram.senderPort();
            far.writeDatagram(datagram.data(), QHostAddress::LocalHost, server);
        }
    }

    // A router's buffer: what doesn't fit is lost.
    void Queue()
    {
        while (far.hasPendingDatagrams()) {
            const QByteArray datagram = far.receiveDatagram().data();
            if (queue.size() < 64)
                queue.push_back(datagram);
        }
    }

    void Pass()
    {
        for (qsizetype passed = 0; !queue.empty() && passed < most; queue.pop_front()) {
            near.writeDatagram(queue.front(), QHostAddress::LocalHost, client);
            passed += queue.front().size();
        }
    }

    const quint16 server;
    const qsizetype most;
    QTcpServer door;
    QUdpSocket near, far;
    quint16 client = 0;
    std::deque<QByteArray> queue;
    QTimer passing;
};
