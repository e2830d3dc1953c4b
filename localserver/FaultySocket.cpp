#include "FaultySocket.h"

#include <QMetaObject>

#include <memory>

namespace {

// Limits how many bytes may arrive without being answered: an endless request, or many long ones at once,
// would use up the memory.
class Unanswered {
public:
    ~Unanswered() { Set(0); }

    void Set(qint64 bytes) { all += bytes - std::exchange(own, bytes); }
    void Add(qint64 bytes) { Set(own + bytes); }
    bool IsTooMuch() const { return own > MaxSize || (own > Small && all > MaxTotal); }

private:
    static constexpr qint64 MaxSize = 8 << 20, MaxTotal = 64 << 20, Small = 64 << 10;
    static inline qint64 all = 0;
    qint64 own = 0;
};

}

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
    const auto unanswered = std::make_shared<Unanswered>();
    connect(socket, &QTcpSocket::readyRead, socket, [=] { // the HTTP server reads everything at once
        unanswered->Add(socket->bytesAvailable());
        if (unanswered->IsTooMuch())
            QMetaObject::invokeMethod(socket, &QTcpSocket::abort, Qt::QueuedConnection);
    });
    connect(socket, &QTcpSocket::bytesWritten, socket, [=] { unanswered->Set(0); });
    socket->setSocketDescriptor(descriptor);
    addPendingConnection(socket);
}
