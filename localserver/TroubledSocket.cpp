#include "TroubledSocket.h"

#include <QMetaObject>

TroubledSocket::~TroubledSocket()
{
    if (current == this)
        current = nullptr;
}

void TroubledSocket::LoseAnswer(Trouble how)
{
    trouble = how;
    if (how == Trouble::None || how == Trouble::Stall)
        return;
    const auto close = [this] {
        if (trouble == Trouble::Cut)
            QTcpSocket::writeData(held.constData(), held.size() - 1);
        disconnectFromHost();
    };
    QMetaObject::invokeMethod(this, close, Qt::QueuedConnection); // when the whole answer is written
}

void TroubledSocket::LetGo()
{
    trouble = Trouble::None;
    write(std::exchange(held, {}));
}

qint64 TroubledSocket::readData(char *data, qint64 most)
{
    current = this;
    return QTcpSocket::readData(data, most);
}

qint64 TroubledSocket::writeData(const char *data, qint64 size)
{
    if (trouble == Trouble::None)
        return QTcpSocket::writeData(data, size);
    held.append(data, size);
    return size;
}

void TroubledListener::incomingConnection(qintptr descriptor)
{
    auto *socket = new TroubledSocket;
    socket->setParent(this);
    socket->setSocketDescriptor(descriptor);
    addPendingConnection(socket);
}
