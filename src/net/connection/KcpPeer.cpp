#include "KcpPeer.h"

#include <QtEndian>

namespace VNRPlexoConnection {

namespace {

constexpr qsizetype HeaderSize = 5;
constexpr int Silence = 5000; // milliseconds until the peer counts as disconnected
constexpr int PingInterval = 1000;

QByteArray Datagram(char channel, quint32 conversation, const QByteArray &rest)
{
    QByteArray datagram(HeaderSize, channel);
    qToLittleEndian(conversation, datagram.data() + 1);
    return datagram + rest;
}

}

KcpPeer::KcpPeer(quint32 conversation, Events events)
    : conversation(conversation),
      events(std::move(events)),
      kcp(conversation, [this](const QByteArray &segments) {
          this->events.Output(Datagram(Reliable, this->conversation, segments));
      })
{
    clock.start();
    sinceHeard.start();
    sinceSpoken.start();
}

std::optional<quint32> KcpPeer::ConversationOf(const QByteArray &datagram)
{
    if (datagram.size() <= HeaderSize || (datagram[0] != Reliable && datagram[0] != Unreliable))
        return std::nullopt;
    return qFromLittleEndian<quint32>(datagram.constData() + 1);
}

bool KcpPeer::IsFirst(const QByteArray &datagram)
{
    return datagram[0] == Reliable && Kcp::IsFirst(datagram.mid(HeaderSize));
}

// Unreliable messages that don't fit in a datagram are sent reliably.
void KcpPeer::Send(const QByteArray &message, SendType type)
{
    if (type == SendType::UnReliable && message.size() < Kcp::MaxDatagramSize)
        SendUnreliable(Data, message);
    else
        SendReliable(Data, message);
}

void KcpPeer::SendReliable(Kind kind, const QByteArray &body)
{
    kcp.Send(char(kind) + body);
    kcp.Flush(Now());
}

void KcpPeer::SendUnreliable(Kind kind, const QByteArray &body)
{
    sinceSpoken.start();
    events.Output(Datagram(Unreliable, conversation, char(kind) + body));
}

void KcpPeer::Leave()
{
    isLeaving = true;
    Tick();
}

void KcpPeer::Input(const QByteArray &datagram)
{
    if (isOver || ConversationOf(datagram) != conversation)
        return;
    sinceHeard.start();
    const QByteArray rest = datagram.mid(HeaderSize);
    if (datagram[0] == Unreliable) {
        Take(rest);
        return;
    }
    kcp.Input(rest, Now(), [this](const QByteArray &message) { Take(message); });
    kcp.Flush(Now());
}

void KcpPeer::Take(const QByteArray &message)
{
    const char kind = message.isEmpty() ? 0 : message[0];
    if (isLeaving && kind != Bye)
        return;
    if (kind == Hello && !isConnected) {
        isConnected = true;
        events.OnConnected();
    } else if (kind == Data && isConnected) {
        events.OnMessage(message.mid(1));
    } else if (kind == Bye) {
        Disconnected();
    }
}

void KcpPeer::Tick()
{
    if (isOver)
        return;
    if (sinceSpoken.hasExpired(PingInterval))
        SendUnreliable(Ping, {});
    kcp.Flush(Now());
    if (isLeaving && kcp.IsDone()) {
        for (int i = 0; i < 3; ++i) // in case some get lost
            SendUnreliable(Bye, {});
        isOver = true;
    } else if (kcp.IsDead() || sinceHeard.hasExpired(Silence))
        Disconnected();
}

void KcpPeer::Disconnected()
{
    if (!isOver) {
        isOver = true;
        if (!isLeaving)
            events.OnDisconnected();
    }
}

}
