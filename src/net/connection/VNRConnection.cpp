#include "VNRConnection.h"

#include "EnetConnection.h"
#include "KcpConnection.h"
#include "NetworkThread.h"
#include "PingUtil.h"
#include "TcpConnection.h"
#include "WebsocketConnection.h"
#include "records/PacketsConverterUtil.h"

#include "platform/Clock.h"
#include "platform/Guarded.h"
#include "platform/MainThread.h"

namespace VNRPlexoConnection {

namespace {

constexpr int MaxPatience = 4;

std::unique_ptr<Connection> MakeConnection(ConnectionProtocol protocol, Connection::Target target)
{
    using enum ConnectionProtocol;
    target.IsSecure = protocol == TcpSecure || protocol == WebSocketSecure;
    switch (protocol) {
    case Tcp:
    case TcpSecure:
        return std::make_unique<TcpConnection>(std::move(target));
    case WebSocket:
    case WebSocketSecure:
        return std::make_unique<WebsocketConnection>(std::move(target));
    case Enet:
        return std::make_unique<EnetConnection>(std::move(target));
    case Kcp:
        return std::make_unique<KcpConnection>(std::move(target));
    default:
        throw std::out_of_range("connectionProtocol is " + NameOf(protocol).toStdString());
    }
}

bool AreSame(const QString &one, const QString &two)
{
    return one.isNull() == two.isNull() && one == two;
}

}

// Wraps a function for the network thread: the call is posted to the main thread, and dropped if the session
// was deleted or uses another connection by then.
template <class... Arguments>
auto VNRConnection::InSession(void (VNRConnection::*step)(Arguments...))
{
    return [weak = weak_from_this(), link = link, step](const std::decay_t<Arguments> &...arguments) {
        MainThread::Post([=] {
            if (const auto session = weak.lock(); session && session->link == link)
                (session.get()->*step)(arguments...);
        });
    };
}

// Calls a copy, because the handler may replace itself or dispose the session.
template <class Event, class... Arguments>
void VNRConnection::Raise(const char *name, const Event &event, const Arguments &...arguments)
{
    if (const Event handler = event; handler && !isDisposed)
        Guarded(name, [&] { handler(arguments...); });
}

std::shared_ptr<VNRConnection> VNRConnection::Create(const QString &appToken, int appVersion,
                                                     const QString &ip, quint16 port, bool isEncrypted,
                                                     ConnectionProtocol protocol, LogType logType)
{
    if (appToken.isEmpty())
        throw VexaNetworkException("appToken Cant Be NullOrEmpty");
    if (ip.isEmpty())
        throw VexaNetworkException("ip Cant Be NullOrEmpty");
    MakeConnection(protocol, {}); // throws for an unknown protocol
    const std::shared_ptr<VNRConnection> session(
        new VNRConnection({ appToken, appVersion, ip, port, isEncrypted, protocol, logType }));
    const auto log = [weak = session->weak_from_this()](const LogData &entry) {
        MainThread::Post([=] {
            if (const auto session = weak.lock())
                session->Raise("OnLogReceived", session->OnLogReceived, entry);
        });
    };
    session->logUtil = std::make_shared<const LogUtil>(logType, log);
    session->logUtil->LogNormal("VNRConnection", "Constructor", "VexaNetwork Connection Initialized");
    return session;
}

VNRConnection::VNRConnection(Settings settings) : settings(std::move(settings)) {}

VNRConnection::~VNRConnection() = default;

void VNRConnection::Init()
{
    if (isConnecting || isDisposed)
        return;
    isConnecting = true;
    if (connection)
        connection->Suspend();
    DropLink();
    StartConnecting();
    if (!isDisposed)
        OpenLink();
}

void VNRConnection::StartConnecting()
{
    using enum VNRPlexoConnection::PlayerState;
    if (playerState != None && playerState != Connected)
        return;
    playerState = Connecting;
    Raise("OnPlayerStateChanged", OnPlayerStateChanged, playerState, Nullable<RoomCacheResponsePacket>(),
          Nullable<VoiceChannelCacheResponsePacket>());
}

void VNRConnection::DropLink()
{
    ++link;
    isWaitingForConfig = false;
    isReady = false;
    pingUtil = nullptr;
    connection.reset();
}

void VNRConnection::OpenLink()
{
    auto made = MakeConnection(settings.protocol, { .Ip = settings.ip,
                                                    .Port = settings.port,
                                                    .IsEncrypted = settings.isEncrypted,
                                                    .Patience = patience,
                                                    .LogUtil = logUtil });
    pingUtil = new PingUtil(made.get());
    connection = NetworkThread::Own(std::move(made));
    pingUtil->IsPaused = isAppPaused;
    pingUtil->OnSilence = InSession(&VNRConnection::ServerIsSilent);
    connection->OnConnectionOpened = InSession(&VNRConnection::ConnectionOpened);
    connection->OnConnectionError = InSession(&VNRConnection::ConnectionError);
    connection->OnPacketReceived = [ping = pingUtil, receive = InSession(&VNRConnection::PacketReceived)](
                                       const VexaNetworkOutgoingPacket &packet) {
        ping->Received(packet);
        receive(packet);
    };
    connection->Init();
}

void VNRConnection::ConnectionOpened()
{
    isWaitingForConfig = true;
    retryConnectCounter = 0;
    NetworkThread::PostLater(Waits::Config * patience,
                             InSession(&VNRConnection::WaitForConfigTimerOnElapsed));
    SendOp(OutgoingPacketActions::ConnectWithRemoteConfig,
           ConnectPacket{ settings.appToken, settings.appVersion, PlayerId }, SendType::Reliable);
}

void VNRConnection::WaitForConfigTimerOnElapsed()
{
    if (!isWaitingForConfig)
        return;
    logUtil->LogNormal("VNRConnection", "WaitForConfigTimerOnElapsed",
                       "Connection Wait For Config Timeout Exceeded, so reconnecting...");
    isConnecting = false;
    patience = std::min(patience + 1, MaxPatience);
    Init();
}

void VNRConnection::ServerIsSilent()
{
    isConnecting = false;
    Init();
}

void VNRConnection::ConnectionError(const QString &error)
{
    logUtil->LogError("VNRConnection", "OnConnectionError", error);
    isConnecting = false;
    ++retryConnectCounter;
    patience = std::min(patience + 1, MaxPatience);
    StartConnecting();
    logUtil->LogNormal(
        "VNRConnection", "OnConnectionClosed",
        QString("Connection Reconnect Retry %1 , Wait to Connect...").arg(retryConnectCounter));
    Init();
}

void VNRConnection::PacketReceived(const VexaNetworkOutgoingPacket &packet)
{
    using enum OutgoingPacketActions;
    TakeToken(packet.ClientToken);
    if (!connection) // the handler has disposed the session
        return;
    bool isNumber = false;
    const qint64 serverTime = packet.ServerTime.toLongLong(&isNumber);
    if (!isNumber) {
        logUtil->LogError("VNRConnection", "OnPacketReceived", "a packet without the server's time");
        return;
    }
    lastServerTimeUnix = serverTime;
    if (packet.Action == ConnectWithRemoteConfig)
        ConfigAndStart(packet);
    if (packet.Action == Mirror)
        return;
    if (packet.Action == UnSubscribeVoiceChannel)
        clientToken = QString();
    const bool isOpen = playerState == VNRPlexoConnection::PlayerState::Connected && isReady;
    if (isOpen || packet.Action == ConnectWithRemoteConfigError)
        Raise("OnPacketReceived", OnPacketReceived, packet);
}

void VNRConnection::TakeToken(const QString &token)
{
    if (!AreSame(token, clientToken))
        Raise("OnNewClientTokenReceived", OnNewClientTokenReceived, token);
    clientToken = token;
}

void VNRConnection::ConfigAndStart(const VexaNetworkOutgoingPacket &packet)
{
    const auto config = PacketsConverterUtil::PayloadOf<RemoteConfigPacket>(packet);
    try {
        if (!config)
            throw std::invalid_argument("invalid configuration");
        PlayerId = config->PlayerId;
        connection->ConfigPeer(*config);
        pingUtil->Start(config->PingInterval, config->PeerDefaultTtl);
    } catch (const std::exception &failure) { // the session reconnects when the configuration times out
        logUtil->LogError("VNRConnection", "ConfigAndStart", failure.what());
        return;
    }
    isConnecting = false;
    isWaitingForConfig = false;
    patience = 1;
    playerState = VNRPlexoConnection::PlayerState::Connected;
    Raise("OnPlayerStateChanged", OnPlayerStateChanged, playerState, config->RoomCacheData,
          config->VoiceChannelCache);
    logUtil->LogNormal("VNRConnection", "ConfigAndStart", "Remote Config Received");
}

bool VNRConnection::SendOp(const std::function<VexaNetworkOutgoingPacket()> &makePacket, SendType sendType)
{
    try {
        if (!connection)
            throw std::logic_error("connection is Null");
        VexaNetworkOutgoingPacket packet = makePacket();
        packet.ClientToken = clientToken;
        return connection->Send(std::move(packet), sendType);
    } catch (const std::exception &failure) {
        logUtil->LogError("VNRConnection", "SendOp", failure.what());
        return false;
    }
}

void VNRConnection::Dispose()
{
    isDisposed = true;
    DropLink();
}

void VNRConnection::SetIsReady(bool ready)
{
    isReady = ready && connection;
    if (connection)
        connection->IsReady = isReady;
}

void VNRConnection::SetIsPlexoAppPaused(bool isPaused)
{
    isAppPaused = isPaused;
    if (pingUtil)
        pingUtil->IsPaused = isPaused;
}

bool VNRConnection::IsAvailable() const
{
    return connection && connection->IsConnected();
}

qint16 VNRConnection::GetPing() const
{
    return pingUtil ? pingUtil->GetLastPing() : -1;
}

qint64 VNRConnection::GetPacketLost() const
{
    return connection ? connection->GetPacketLost() : -1;
}

QDateTime VNRConnection::LastServerTime() const
{
    return lastServerTimeUnix ? QDateTime::fromMSecsSinceEpoch(lastServerTimeUnix, Qt::UTC) : Clock::Now();
}

}
