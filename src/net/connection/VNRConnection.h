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

// A session with an edge server. It reconnects by itself until Dispose() is called or its last owner is gone.
//
//     auto session = VNRConnection::Create(token, version, ip, port, true, protocol, LogType::Error);
//     session->OnPlayerStateChanged = [=](PlayerState state, auto &room, auto &voice) { … };
//     session->OnPacketReceived = [=](const VexaNetworkOutgoingPacket &packet) { … };
//     session->PlayerId = id;
//     session->Init();
//
// Use it on the main thread, where its events are raised, too. Nothing is raised after Dispose(). All events
// of one packet are raised in a row: if SetIsReady(true) is called when the state becomes Connected,
// OnPacketReceived follows for the same packet.
class VNRConnection : public std::enable_shared_from_this<VNRConnection> {
public:
    std::function<void(const LogData &)> OnLogReceived;
    std::function<void(const QString &)> OnNewClientTokenReceived; // the token may be null
    std::function<void(const VexaNetworkOutgoingPacket &)> OnPacketReceived;
    // If the state is Connected, also gets the room and the voice channel that the player is still in.
    std::function<void(PlayerState, const Nullable<RoomCacheResponsePacket> &,
                       const Nullable<VoiceChannelCacheResponsePacket> &)>
        OnPlayerStateChanged;

    QString PlayerId; // set by the owner first, then by the server

    // Throws VexaNetworkException without a token or an address, and std::out_of_range for an unknown
    // protocol.
    static std::shared_ptr<VNRConnection> Create(const QString &appToken, int appVersion, const QString &ip,
                                                 quint16 port, bool isEncrypted, ConnectionProtocol protocol,
                                                 LogType logType);
    ~VNRConnection();

    // Returns immediately; the events report the result.
    void Init();
    void Dispose();

    // Returns false if it can't be sent now. The answer is a packet with the same action, or with its
    // negative for an error.
    template <class Request>
    bool SendOp(OutgoingPacketActions action, const Request &request, SendType sendType)
    {
        return SendOp([&] { return RequestHandlers::HandleAction(action, request); }, sendType);
    }

    // Until then, only the handshake is sent, and only its refusal is reported.
    void SetIsReady(bool ready);
    void SetIsPlexoAppPaused(bool isPaused); // while paused, the server's silence is ignored

    bool IsAvailable() const;
    VNRPlexoConnection::PlayerState PlayerState() const { return playerState; }
    qint16 GetPing() const;       // milliseconds, -1 if unknown
    qint64 GetPacketLost() const; // -1 if unknown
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

    // Multiplies the timeouts of handshakes. Grows with each failed attempt, also of other sessions, because
    // pages that wait for a connection start new ones.
    static inline int patience = 1;

    const Settings settings;
    std::shared_ptr<const LogUtil> logUtil;
    std::shared_ptr<Connection> connection;
    PingUtil *pingUtil = nullptr; // owned by the connection
    int link = 0;                 // number of the connection, to drop late events of earlier ones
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
