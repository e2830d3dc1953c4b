#pragma once

#include <QByteArray>

#include <array>
#include <deque>
#include <functional>
#include <optional>

namespace VNRPlexoConnection {

// The KCP protocol: reliable, ordered messages over datagrams. Times are milliseconds of any monotonic clock.
class Kcp {
public:
    static constexpr qsizetype HeaderSize = 24;
    static constexpr qsizetype MaxDatagramSize = 1195;
    static constexpr quint32 ReceiveWindow = 128; // segments
    // The limit for any other implementation, which has to hold all segments of a message at once.
    static constexpr qsizetype MaxMessageSize = (ReceiveWindow - 1) * (MaxDatagramSize - HeaderSize);
    // This implementation joins them as they arrive, so it accepts more.
    static constexpr qsizetype MaxAnswerSize = 4 << 20;

    Kcp(quint32 conversation, std::function<void(const QByteArray &)> output);

    // Whether this datagram starts a conversation.
    static bool IsFirst(const QByteArray &datagram);

    // Throws std::length_error if the message is too long.
    void Send(const QByteArray &message);

    // Processes a datagram. Anything but valid segments of this conversation is ignored.
    void Input(const QByteArray &datagram, quint32 now,
               const std::function<void(const QByteArray &)> &onMessage);

    // Sends what is due: acknowledgements, new segments, and retransmissions.
    void Flush(quint32 now);

    // A segment was retransmitted too often, or invalid data was received.
    bool IsDead() const { return isDead; }
    // Size of incomplete messages.
    qsizetype Unfinished() const { return message.size() + afterGap; }
    // Everything was acknowledged.
    bool IsDone() const { return waiting.empty() && flying.empty(); }

private:
    enum Command : quint8 { Push = 81, Acknowledge, AskWindow, TellWindow };

    struct Segment {
        quint32 conversation = 0;
        quint8 command = Push;
        quint8 fragment = 0; // how many more follow in this message, up to 255
        quint16 window = ReceiveWindow;
        quint32 time = 0;
        quint32 number = 0;
        quint32 unacknowledged = 0; // all earlier ones have arrived
        QByteArray data;
        quint32 resendAt = 0; // the remaining fields are only for the sender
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

    std::deque<Segment> waiting; // not sent yet
    std::deque<Segment> flying;  // sent but not acknowledged
    quint32 nextToSend = 0;
    std::deque<Segment> answers;

    std::array<std::optional<Segment>, ReceiveWindow> arrived; // segments after a gap, by number
    qsizetype afterGap = 0;                                    // their size
    quint32 nextToReceive = 0;
    QByteArray message; // incomplete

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
