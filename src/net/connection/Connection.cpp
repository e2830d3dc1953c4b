#include "Connection.h"

#include "NetworkThread.h"
#include "records/PacketsConverterUtil.h"

#include <QTimer>

namespace VNRPlexoConnection {

Connection::Connection(const char *className, const char *shortName, Target target)
    : target(std::move(target)), className(className), shortName(shortName)
{
}

void Connection::Init()
{
    NetworkThread::Post(this, [this] { Attempt(); });
}

static QString TimedOut(std::chrono::milliseconds after)
{
    return QString("Connection TimedOut After %1 ms ").arg(after.count());
}

void Connection::Attempt()
{
    LogNormal("Init", QString("Connecting to %1 Edge...").arg(shortName));
    opening = new QTimer(this);
    opening->setSingleShot(true);
    opening->callOnTimeout(this, [this] { Lost(TimedOut(opening->intervalAsDuration()), {}); });
    opening->start(Waits::Connect);
    try {
        Connect();
    } catch (const std::exception &failure) {
        LogError("Init", failure.what());
        Lost(TimedOut(Waits::Retry));
    }
}

bool Connection::IsConnected(OutgoingPacketActions action) const
{
    return isOpen && (IsReady || action == OutgoingPacketActions::ConnectWithRemoteConfig);
}

bool Connection::Send(VexaNetworkOutgoingPacket packet, SendType type)
{
    if (!IsConnected(packet.Action))
        return false;
    QByteArray message;
    Try("Send", [&] { message = Encode(packet, type); });
    if (message.isNull())
        return false;
    // If the session deletes this connection meanwhile, the job is dropped.
    NetworkThread::Post(this, [this, message, type] { Try("Send", [&] { Write(message, type); }); });
    return true;
}

QByteArray Connection::Encode(VexaNetworkOutgoingPacket &packet, SendType)
{
    return ToMessagePack(packet);
}

// A slow network or a busy server would only get slower if the handshakes began again too soon.
void Connection::Reached()
{
    opening->start(Waits::Connect * target.Patience);
}

void Connection::Opened()
{
    if (isLost)
        return;
    opening->stop();
    isOpen = true;
    LogNormal("OnConnect", QString("%1 Connection Opened").arg(shortName));
    OnConnectionOpened();
}

void Connection::Received(const QByteArray &message)
{
    if (const auto packet = PacketsConverterUtil::Read<VexaNetworkOutgoingPacket>(message); packet && !isLost)
        OnPacketReceived(*packet);
}

void Connection::Lost(const QString &reason, std::chrono::milliseconds wait)
{
    if (isLost)
        return;
    isLost = true;
    isOpen = false;
    QTimer::singleShot(wait, this, [this, reason] {
        LogNormal("Stop", QString("%1 Connection Closed").arg(shortName));
        OnConnectionError(reason);
    });
}

void Connection::Suspend() const
{
    if (isOpen)
        LogNormal("Suspend", QString("%1 Connection Suspend").arg(shortName));
}

void Connection::LogNormal(const char *method, const QString &text) const
{
    target.LogUtil->LogNormal(className, method, text);
}

void Connection::LogError(const char *method, const QString &text) const
{
    target.LogUtil->LogError(className, method, text);
}

}
