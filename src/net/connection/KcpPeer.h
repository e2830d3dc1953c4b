#pragma once

#include "Kcp.h"
#include "records/VexaNetworkOutgoingPacket.h"

#include <QElapsedTimer>

namespace VNRPlexoConnection {

// One end of a link over KCP, client or server: a reliable and an unreliable channel between two that have
// greeted each other. Each datagram begins with the channel (1 or 2) and the number of the conversation,
// which the client has drawn; each message begins with its kind.
class KcpPeer {
public:
    struct Events {
        std::function<void(const QByteArray &)> Output; // a datagram for the other end
        std::function<void()> OnConnected;
        std::function<void(const QByteArray &)> OnMessage;
        std::function<void()> OnDisconnected; // once: the other end has left or fallen silent
    };

    KcpPeer(quint32 conversation, Events events);
    KcpPeer(const KcpPeer &) = delete;

    void Greet() { SendReliable(Hello, {}); }
    void Send(const QByteArray &message, SendType type);
    // Says goodbye once the other end has everything that was sent, and raises no event any more. It goes on
    // with Input and Tick until it is over.
    void Leave();
    bool IsOver() const { return isOver; }
    qsizetype Unfinished() const { return kcp.Unfinished(); }

    void Input(const QByteArray &datagram);
    void Tick();

    // The conversation that a datagram belongs to, if it is one at all.
    static std::optional<quint32> ConversationOf(const QByteArray &datagram);
    static bool IsFirst(const QByteArray &datagram); // of its conversation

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
