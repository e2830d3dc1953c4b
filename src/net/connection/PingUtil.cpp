#include "PingUtil.h"

#include "NetworkThread.h"
#include "RequestHandlers.h"
#include "records/PacketsConverterUtil.h"

#include <QTimer>

#include <cmath>

namespace VNRPlexoConnection {

namespace {

// Voice data doesn't count as an answer: on a connection that is too slow for it, the delay would only grow.
constexpr qsizetype MaxVoiceSize = 1000; // bytes

}

PingUtil::PingUtil(Connection *connection) : QObject(connection), connection(connection) {}

void PingUtil::Start(int interval, int silenceLimit)
{
    if (interval < 1)
        throw std::invalid_argument("the ping interval is " + std::to_string(interval));
    lastPing = 50;
    NetworkThread::Post(this, [=, this] {
        this->silenceLimit = silenceLimit;
        silence = 0;
        delete timer; // the same connection can be configured again
        timer = new QTimer(this);
        timer->callOnTimeout(this, [this] { Tick(); });
        timer->start(interval);
    });
}

void PingUtil::Tick()
{
    if (wasPaused) // the system may have stopped the timers, too
        silence += sinceTick.elapsed();
    sinceTick.start();
    wasPaused = IsPaused;
    if (wasPaused)
        return;
    const qsizetype now = connection->Unfinished();
    if (std::exchange(unfinished, now) != now && now > MaxVoiceSize)
        silence = 0;
    if (silence >= silenceLimit) {
        OnSilence();
        return;
    }
    silence += timer->interval();
    if (!connection->IsConnected())
        return;
    auto ping = RequestHandlers::HandleAction(
        OutgoingPacketActions::Mirror, MirrorPacket{ QString::number(QDateTime::currentMSecsSinceEpoch()) });
    ping.ClientToken = clientToken;
    connection->Send(std::move(ping), SendType::Reliable);
}

void PingUtil::Received(const VexaNetworkOutgoingPacket &packet)
{
    const bool forgets = packet.Action == OutgoingPacketActions::UnSubscribeVoiceChannel;
    clientToken = forgets ? QString() : packet.ClientToken;
    if (packet.Action != OutgoingPacketActions::VoicePublishData)
        silence = 0;
    if (packet.Action != OutgoingPacketActions::Mirror)
        return;
    const auto ping = PacketsConverterUtil::PayloadOf<MirrorPacket>(packet);
    bool isNumber = false;
    const qint64 sent = ping ? ping->CustomData.toLongLong(&isNumber) : 0;
    if (isNumber)
        lastPing = Smoothed(lastPing, QDateTime::currentMSecsSinceEpoch(), sent);
}

qint16 PingUtil::Smoothed(qint16 lastPing, qint64 one, qint64 two)
{
    const float sample = float(one > two ? quint64(one) - quint64(two) : quint64(two) - quint64(one));
    const float weighted = sample * 0.2f;
    const float kept = float(lastPing) * 0.8f;
    const float smoothed = weighted + kept;
    if (smoothed >= 2147483648.f) // out of range for the conversion to int
        return -1;
    return qint16(int(smoothed));
}

}
