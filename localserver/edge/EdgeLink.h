#pragma once

#include "net/connection/records/VexaNetworkOutgoingPacket.h"

#include <QHostAddress>
#include <QObject>

#include <functional>

// The server's end of one link to a client.
class EdgeLink : public QObject {
public:
    std::function<void(const QByteArray &)> OnMessage;
    std::function<void()> OnGone;

    virtual void Write(const QByteArray &message, VNRPlexoConnection::SendType type) = 0;
    // Ends it without a word, as a lost network would.
    virtual void Cut() = 0;
    // Ends it once everything that was written has left.
    virtual void Close() = 0;
    virtual QHostAddress Address() const = 0; // of the client

protected:
    using QObject::QObject;
};

// Where all links come in: from this machine alone, unless it is set before the server is made.
inline QHostAddress EdgeAddress{ QHostAddress::LocalHost };

// On one port over UDP, where nobody else counts them.
constexpr size_t MostClients = 1000;

// Takes each new link.
using TakeLink = std::function<void(EdgeLink *)>;
