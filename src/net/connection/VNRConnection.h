#pragma once

#include "LogUtil.h"
#include "RequestHandlers.h"
#include "VexaNetworkException.h"
#include "records/ConnectionRecords.h"

#include <QDateTime>

#include <functional>
#include <memory>

namespace VNRPlexoConnection {

class Connection;
class PingUtil;

NAMED_ENUM(PlayerState, int, None, Connected, Connecting, TimeOutOrDisconnected)

NAMED_ENUM(ConnectionProtocol, quint8, Tcp = 1, TcpSecure, WebSocket, WebSocketSecure, Enet, Kcp)

// One session with an edge server. It connects, comes back by itself whenever the link is lost, and ends with
// Dispose or with its last owner.
//
//     auto session = VNRConnection::Create(token, version, ip, port, true, protocol, LogType::Error);
//     session->OnPlayerStateChanged = [=](PlayerState state, auto &room, auto &voice) { … };
//     session->OnPacketReceived = [=](const VexaNetworkOutgoingPacket &packet) { … };
//     session->PlayerId = id;
//     session->Init();
//
// It is used on the main thread, and raises its events there: never later than it is disposed, and all that
// one envelope causes at once. So when the state becomes Connected, SetIsReady(true) lets that same envelope
// through.
class VNRConnection : public std::enable_shared_from_this<VNRConnection> {
public:
    std::function<void(const LogData &)> OnLogReceived;
    std::function<void(const QString &)> OnNewClientTokenReceived; // may be null
    std::function<void(const VexaNetworkOutgoingPacket &)> OnPacketReceived;
    // With what the player is still in, when the state is Connected.
    std::function<void(PlayerState, const Nullable<RoomCacheResponsePacket> &,
                       const Nullable<VoiceChannelCacheResponsePacket> &)>
        OnPlayerStateChanged;

    QString PlayerId; // set by the owner at first, later by the server

    // Throws VexaNetworkException without a token or an address, std::out_of_range for an unknown protocol.
    static std::shared_ptr<VNRConnection> Create(const QString &appToken, int appVersion, const QString &ip,
                                                 quint16 port, bool isEncrypted, ConnectionProtocol protocol,
                                                 LogType logType);
    ~VNRConnection();

    // Returns at once; what becomes of it is told by the events.
    void Init();
    void Dispose();

    // False when it can't be sent now. The answer comes as an envelope with the same action, or its negative.
    template <class Request>
    bool SendOp(OutgoingPacketActions action, const Request &request, SendType sendType)
    {
        return SendOp([&] { return RequestHandlers::HandleAction(action, request); }, sendType);
    }

    // Until the owner says so, nothing but the handshake goes out and nothing but its refusal comes in.
    void SetIsReady(bool ready);
    void SetIsPlexoAppPaused(bool isPaused); // then the server's silence doesn't count

    bool IsAvailable() const;
    VNRPlexoConnection::PlayerState PlayerState() const { return playerState; }
    qint16 GetPing() const;       // milliseconds, -1 when unknown
    qint64 GetPacketLost() const; // -1 when unknown
    QDateTime LastServerTime() const;
    static QString Version() { return "4.0.1"; }

private:
    struct Settings {
        QString appToken;
        int appVersion;
        QString ip;
        quint16 port;
        bool isEncrypted;
        ConnectionProtocol protocol;
        LogType logType;
    };

    explicit VNRConnection(Settings settings);

    bool SendOp(const std::function<VexaNetworkOutgoingPacket()> &makePacket, SendType sendType);

    void OpenLink();
    void ConnectionOpened();
    void WaitForConfigTimerOnElapsed();
    void ConnectionError(const QString &error);
    void ServerIsSilent();
    void PacketReceived(const VexaNetworkOutgoingPacket &packet);
    void TakeToken(const QString &token);
    void ConfigAndStart(const VexaNetworkOutgoingPacket &packet);
    void StartConnecting();
    void DropLink();

    template <class... Arguments>
    auto InSession(void (VNRConnection::*step)(Arguments...));
    template <class Event, class... Arguments>
    void Raise(const char *name, const Event &event, const Arguments &...arguments);

    const Settings settings;
    std::shared_ptr<const LogUtil> logUtil;
    std::shared_ptr<Connection> connection;
    PingUtil *pingUtil = nullptr; // lives with the connection
    int link = 0;                 // counts up, so that what an older link still had to tell is dropped
    VNRPlexoConnection::PlayerState playerState = VNRPlexoConnection::PlayerState::None;
    QString clientToken;
    qint64 lastServerTimeUnix = 0;
    int retryConnectCounter = 0;
    bool isConnecting = false;
    bool isWaitingForConfig = false;
    bool isReady = false;
    bool isAppPaused = false;
    bool isDisposed = false;
};

}
