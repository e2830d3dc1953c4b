#include "Kcp.h"

#include <QtEndian>

#include <algorithm>
#include <stdexcept>

namespace VNRPlexoConnection {

namespace {

constexpr quint32 SendWindow = 32;
constexpr quint32 DeadLink = 20;
constexpr qint32 Interval = 10;
constexpr qint32 MinTimeout = 30;
constexpr qint32 MaxTimeout = 60000;
constexpr quint32 WindowProbe = 7000;
constexpr quint32 SegmentSize = Kcp::MaxDatagramSize - Kcp::HeaderSize;

// Compares numbers and times that wrap around.
bool IsBefore(quint32 one, quint32 other)
{
    return qint32(one - other) < 0;
}

template <class Number>
Number Take(const QByteArray &from, qsizetype &at)
{
    const auto number = qFromLittleEndian<Number>(from.constData() + at);
    at += sizeof(Number);
    return number;
}

template <class Number>
void Append(QByteArray &to, Number number)
{
    char bytes[sizeof(Number)];
    qToLittleEndian(number, bytes);
    to.append(bytes, sizeof(Number));
}

}

Kcp::Kcp(quint32 conversation, std::function<void(const QByteArray &)> output)
    : conversation(conversation), output(std::move(output))
{
}

bool Kcp::IsFirst(const QByteArray &datagram)
{
    qsizetype at = 0;
    const auto segment = Parse(datagram, at);
    return segment && segment->command == Push && segment->number == 0;
}

void Kcp::Send(const QByteArray &message)
{
    if (message.size() > MaxAnswerSize)
        throw std::length_error("a message of " + std::to_string(message.size()) + " bytes");
    const qsizetype count = std::max<qsizetype>(1, (message.size() + SegmentSize - 1) / SegmentSize);
    for (qsizetype i = 0; i < count; ++i)
        waiting.push_back({ .fragment = quint8(std::min<qsizetype>(count - 1 - i, 255)),
                            .data = message.mid(i * SegmentSize, SegmentSize) });
}

std::optional<Kcp::Segment> Kcp::Parse(const QByteArray &datagram, qsizetype &at)
{
    if (datagram.size() - at < HeaderSize)
        return std::nullopt;
    Segment segment;
    segment.conversation = Take<quint32>(datagram, at);
    segment.command = Take<quint8>(datagram, at);
    segment.fragment = Take<quint8>(datagram, at);
    segment.window = Take<quint16>(datagram, at);
    segment.time = Take<quint32>(datagram, at);
    segment.number = Take<quint32>(datagram, at);
    segment.unacknowledged = Take<quint32>(datagram, at);
    const auto size = Take<quint32>(datagram, at);
    if (size > datagram.size() - at)
        return std::nullopt;
    segment.data = datagram.mid(at, size);
    at += size;
    return segment;
}

void Kcp::Input(const QByteArray &datagram, quint32 now,
                const std::function<void(const QByteArray &)> &onMessage)
{
    qsizetype at = 0;
    while (std::optional<Segment> segment = Parse(datagram, at)) {
        if (segment->conversation != conversation)
            return;
        remoteWindow = segment->window;
        TakeAcknowledged(*segment, now);
        if (segment->command == Push)
            TakePushed(std::move(*segment), onMessage);
        else if (segment->command == AskWindow)
            answers.push_back({ .command = TellWindow });
    }
}

void Kcp::TakeAcknowledged(const Segment &segment, quint32 now)
{
    const size_t before = flying.size();
    std::erase_if(flying, [&](const Segment &sent) {
        return IsBefore(sent.number, segment.unacknowledged) ||
               (segment.command == Acknowledge && sent.number == segment.number);
    });
    if (segment.command == Acknowledge && !IsBefore(now, segment.time))
        TakeRoundTrip(qint32(now - segment.time));
    if (flying.size() < before)
        WidenWindow();
}

void Kcp::TakeRoundTrip(qint32 time)
{
    time = std::min(time, MaxTimeout);
    if (roundTrip == 0) {
        roundTrip = time;
        roundTripVariance = time / 2;
    } else {
        roundTripVariance = (3 * roundTripVariance + std::abs(time - roundTrip)) / 4;
        roundTrip = std::max(1, (7 * roundTrip + time) / 8);
    }
    timeout =
        quint32(std::clamp(roundTrip + std::max(Interval, 4 * roundTripVariance), MinTimeout, MaxTimeout));
}

// Slow start: doubles with each round trip, and later grows by about one segment.
void Kcp::WidenWindow()
{
    if (congestionWindow >= remoteWindow)
        return;
    if (congestionWindow < slowStartUntil) {
        ++congestionWindow;
        congestionBytes += SegmentSize;
        return;
    }
    congestionBytes = std::max(congestionBytes, SegmentSize);
    congestionBytes += SegmentSize * SegmentSize / congestionBytes + SegmentSize / 16;
    if ((congestionWindow + 1) * SegmentSize <= congestionBytes)
        ++congestionWindow;
}

void Kcp::TakePushed(Segment segment, const std::function<void(const QByteArray &)> &onMessage)
{
    if (!IsBefore(segment.number, nextToReceive + ReceiveWindow))
        return;
    answers.push_back({ .command = Acknowledge, .time = segment.time, .number = segment.number });
    if (IsBefore(segment.number, nextToReceive))
        return;
    auto &place = arrived[segment.number % ReceiveWindow];
    afterGap += segment.data.size() - (place ? place->data.size() : 0);
    place = std::move(segment);
    for (auto *next = &arrived[nextToReceive % ReceiveWindow]; *next;
         next = &arrived[nextToReceive % ReceiveWindow]) {
        const Segment taken = *std::exchange(*next, std::nullopt);
        ++nextToReceive;
        afterGap -= taken.data.size();
        message += taken.data;
        if (message.size() > MaxAnswerSize) {
            isDead = true;
            throw std::length_error("a message exceeds the limit");
        }
        if (taken.fragment == 0)
            onMessage(std::exchange(message, {}));
    }
}

void Kcp::Flush(quint32 now)
{
    for (Segment &answer : answers)
        Put(std::move(answer));
    answers.clear();
    if (remoteWindow == 0 && now - askedWindowAt >= WindowProbe) {
        askedWindowAt = now;
        Put({ .command = AskWindow });
    }
    const quint32 window = std::min({ SendWindow, remoteWindow, congestionWindow });
    while (!waiting.empty() && (flying.empty() || nextToSend - flying.front().number < window)) {
        flying.push_back(std::move(waiting.front()));
        waiting.pop_front();
        flying.back().number = nextToSend++;
    }
    bool isLost = false;
    for (Segment &segment : flying)
        SendDue(segment, now, isLost);
    if (isLost) {
        slowStartUntil = std::max(2u, window / 2);
        congestionWindow = 1;
        congestionBytes = SegmentSize;
    }
    PutDatagram();
}

void Kcp::SendDue(Segment &segment, quint32 now, bool &isLost)
{
    if (segment.sent == 0) {
        segment.timeout = timeout;
    } else if (IsBefore(now, segment.resendAt)) {
        return;
    } else {
        segment.timeout += segment.timeout / 2;
        isLost = true;
    }
    segment.time = now;
    segment.resendAt = now + segment.timeout;
    isDead |= ++segment.sent >= DeadLink;
    Put(segment);
}

void Kcp::Put(Segment segment)
{
    if (datagram.size() + HeaderSize + segment.data.size() > MaxDatagramSize)
        PutDatagram();
    Append(datagram, conversation);
    Append(datagram, segment.command);
    Append(datagram, segment.fragment);
    Append(datagram, segment.window);
    Append(datagram, segment.time);
    Append(datagram, segment.number);
    Append(datagram, nextToReceive);
    Append(datagram, quint32(segment.data.size()));
    datagram += segment.data;
}

void Kcp::PutDatagram()
{
    if (!datagram.isEmpty())
        output(std::exchange(datagram, {}));
}

}
