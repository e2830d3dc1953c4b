#pragma once

#include "net/connection/records/VexaNetworkOutgoingPacket.h"

#include <QHostAddress>
#include <QObject>

#include <functional>

// The server's end of a connection to a client.
class EdgeLink : public QObject {
public:
    std::function<void(const QByteArray &)> OnMessage;
    std::function<void()> OnClosed;

    virtual void Write(const QByteArray &message, VNRPlexoConnection::SendType type) = 0;
    // Drops the connection without notice, as a network failure would.
    virtual void Abort() = 0;
    // Closes it once all pending data has been sent.
    virtual void Close() = 0;
    virtual QHostAddress Address() const = 0; // of the client

protected:
    using QObject::QObject;
};

// Where all servers listen: on this machine alone, unless it is set before they are created.
inline QHostAddress EdgeAddress{ QHostAddress::LocalHost };

// Over UDP all clients share one port, so the system doesn't limit them.
constexpr size_t MaxClients = 1000;

// Called with each new connection.
using AcceptLink = std::function<void(EdgeLink *)>;
