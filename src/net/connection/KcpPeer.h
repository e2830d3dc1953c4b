#pragma once

#include "Kcp.h"
#include "records/VexaNetworkOutgoingPacket.h"

#include <QElapsedTimer>

namespace VNRPlexoConnection {

// One end of a KCP connection, client or server, with a reliable and an unreliable channel. A datagram starts
// with the channel (1 or 2) and the conversation id, which the client has chosen; a message starts with its
// type.
class KcpPeer {
public:
    struct Events {
        std::function<void(const QByteArray &)> Output; // a datagram for the other end
        std::function<void()> OnConnected;
        std::function<void(const QByteArray &)> OnMessage;
        std::function<void()> OnDisconnected; // called once, when the peer has left or timed out
    };

    KcpPeer(quint32 conversation, Events events);
    KcpPeer(const KcpPeer &) = delete;

    void Greet() { SendReliable(Hello, {}); }
    void Send(const QByteArray &message, SendType type);
    // Disconnects once the peer has received everything, without further events. Input and Tick must be
    // called until IsOver().
    void Leave();
    bool IsOver() const { return isOver; }
    qsizetype Unfinished() const { return kcp.Unfinished(); }

    void Input(const QByteArray &datagram);
    void Tick();

    // The conversation id of a datagram, if it is valid.
    static std::optional<quint32> ConversationOf(const QByteArray &datagram);
    static bool IsFirst(const QByteArray &datagram); // starts a conversation

private:
    enum Channel : char { Reliable = 1, Unreliable = 2 };
    enum Kind : char { Hello = 1, Data, Ping, Bye };

    void SendReliable(Kind kind, const QByteArray &body);
    void SendUnreliable(Kind kind, const QByteArray &body);
    void Take(const QByteArray &message);
    void Disconnected();
    quint32 Now() const { return quint32(clock.elapsed()); }

    const quint32 conversation;
    const Events events;
    Kcp kcp;
    QElapsedTimer clock;
    QElapsedTimer sinceHeard;
    QElapsedTimer sinceSpoken;
    bool isConnected = false;
    bool isLeaving = false;
    bool isOver = false;
};

}
