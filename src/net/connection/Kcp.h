#pragma once

#include <QByteArray>

#include <array>
#include <deque>
#include <functional>
#include <optional>

namespace VNRPlexoConnection {

// The protocol KCP: messages arrive whole and in order, though datagrams get lost. Times are milliseconds of
// any clock that only moves on.
class Kcp {
public:
    static constexpr qsizetype HeaderSize = 24;
    static constexpr qsizetype LargestDatagram = 1195;
    static constexpr quint32 ReceiveWindow = 128; // segments
    // What any other side can take, which has to hold all segments of a message at once.
    static constexpr qsizetype LargestMessage = (ReceiveWindow - 1) * (LargestDatagram - HeaderSize);
    // This side puts them together as they come, and so takes more.
    static constexpr qsizetype LargestAnswer = 4 << 20;

    Kcp(quint32 conversation, std::function<void(const QByteArray &)> output);

    // Whether a conversation begins with this datagram.
    static bool IsFirst(const QByteArray &datagram);

    // Throws std::length_error when it is too long.
    void Send(const QByteArray &message);

    // Takes a datagram. What it holds besides whole segments of this conversation is ignored.
    void Input(const QByteArray &datagram, quint32 now,
               const std::function<void(const QByteArray &)> &onMessage);

    // Sends what is due: answers, new segments, and once more those that nobody has confirmed.
    void Flush(quint32 now);

    // One segment was sent too often in vain, or what arrives makes no sense.
    bool IsDead() const { return isDead; }
    // Bytes of messages that aren't whole yet.
    qsizetype Unfinished() const { return message.size() + afterGap; }
    // The other side has everything.
    bool IsDone() const { return waiting.empty() && flying.empty(); }

private:
    enum Command : quint8 { Push = 81, Acknowledge, AskWindow, TellWindow };

    struct Segment {
        quint32 conversation = 0;
        quint8 command = Push;
        quint8 fragment = 0; // how many more make up the message, as far as it can count
        quint16 window = ReceiveWindow;
        quint32 time = 0;
        quint32 number = 0;
        quint32 unacknowledged = 0; // all before this one have arrived
        QByteArray data;
        quint32 resendAt = 0; // these are for the sender alone
        quint32 timeout = 0;
        quint32 sent = 0;
    };

    static std::optional<Segment> Parse(const QByteArray &datagram, qsizetype &at);
    void Put(Segment segment);
    void PutDatagram();

    void TakeAcknowledged(const Segment &segment, quint32 now);
    void TakeRoundTrip(qint32 time);
    void TakePushed(Segment segment, const std::function<void(const QByteArray &)> &onMessage);
    void WidenWindow();
    void SendDue(Segment &segment, quint32 now, bool &isLost);

    const quint32 conversation;
    const std::function<void(const QByteArray &)> output;
    QByteArray datagram;
    bool isDead = false;

    std::deque<Segment> waiting; // to be sent
    std::deque<Segment> flying;  // sent and not confirmed
    quint32 nextToSend = 0;
    std::deque<Segment> answers;

    std::array<std::optional<Segment>, ReceiveWindow> arrived; // by their numbers, those after a gap
    qsizetype afterGap = 0;                                    // their bytes
    quint32 nextToReceive = 0;
    QByteArray message; // as far as it has arrived

    quint32 remoteWindow = ReceiveWindow;
    quint32 askedWindowAt = 0;
    quint32 congestionWindow = 1;
    quint32 slowStartUntil = 2;
    quint32 congestionBytes = 0;
    qint32 roundTrip = 0;
    qint32 roundTripVariance = 0;
    quint32 timeout = 200;
};

}
