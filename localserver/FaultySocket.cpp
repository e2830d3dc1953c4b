#include "FaultySocket.h"

#include <QMetaObject>

FaultySocket::~FaultySocket()
{
    if (current == this)
        current = nullptr;
}

void FaultySocket::LoseResponse(Fault how)
{
    fault = how;
    if (how == Fault::None || how == Fault::Stall)
        return;
    const auto close = [this] {
        if (fault == Fault::Cut)
            QTcpSocket::writeData(held.constData(), held.size() - 1);
        disconnectFromHost();
    };
    QMetaObject::invokeMethod(this, close, Qt::QueuedConnection); // once the answer is written
}

void FaultySocket::Release()
{
    fault = Fault::None;
    write(std::exchange(held, {}));
}

qint64 FaultySocket::readData(char *data, qint64 most)
{
    current = this;
    return QTcpSocket::readData(data, most);
}

qint64 FaultySocket::writeData(const char *data, qint64 size)
{
    if (fault == Fault::None)
        return QTcpSocket::writeData(data, size);
    held.append(data, size);
    return size;
}

void FaultyListener::incomingConnection(qintptr descriptor)
{
    auto *socket = new FaultySocket;
    socket->setParent(this);
    socket->setSocketDescriptor(descriptor);
    addPendingConnection(socket);
}
