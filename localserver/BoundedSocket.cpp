#include "BoundedSocket.h"

#include <QMetaObject>

BoundedSocket::BoundedSocket()
{
    constexpr qint64 MaxSize = 8 << 20, MaxTotal = 64 << 20, Small = 64 << 10;
    connect(this, &QTcpSocket::readyRead, this, [this] { // the HTTP server reads everything at once
        SetUnanswered(own + bytesAvailable());
        if (own > MaxSize || (own > Small && all > MaxTotal))
            QMetaObject::invokeMethod(this, &QTcpSocket::abort, Qt::QueuedConnection);
    });
    connect(this, &QTcpSocket::bytesWritten, this, [this] { SetUnanswered(0); });
}
