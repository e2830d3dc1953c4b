#pragma once

#include "CommsPacket.h"

#include <map>

// The host side of a voice chat: gives each player an id, announces who joins and leaves, and relays packets
// between players who can't reach each other directly. Subclasses transport the packets.
class CommsServer {
public:
    CommsServer();
    virtual ~CommsServer() = default;

    virtual void Connect() {}
    virtual void Disconnect();

protected:
    virtual void SendReliable(const QString &player, const QByteArray &packet) = 0;
    virtual void SendUnreliable(const QString &player, const QByteArray &packet) = 0;

    void NetworkReceivedPacket(const QString &player, const QByteArray &packet);
    void ClientDisconnected(const QString &player);

private:
    void Greet(const QString &player);
    void PassOn(const QString &player, const CommsPacket &request);

    const quint32 session;
    std::map<QString, quint16> clients;
    quint16 lastId = 0;
};
