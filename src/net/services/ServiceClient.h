#pragma once

#include "CallbacksUtil.h"
#include "LoadBalancerUtil.h"
#include "ServiceLog.h"

#include "net/connection/records/PacketsConverterUtil.h"
#include "platform/Clock.h"
#include "platform/MainThread.h"

#include <QCoreApplication>

#include <mutex>

// The base of the clients for rooms, chat and voice. Each has one session with its own server, and is used on
// the main thread. A client derives from this class and defines
//
//     Name, Service               the names of its settings and log, and in the load balancer's URL
//     IConnectionCallbacks        an interface with OnConnected, OnConnectFail and OnDisconnected
//     OnPlayerStateChanged(…)     called by the session; if it is connected, the client calls SetIsReady
//     OnPacketReceived(packet)    called for every packet except a refused handshake
//     Leave()                     clears the client's state before the session ends
//     OnNewClientTokenReceived(…) optional
template <class Client>
class ServiceClient {
public:
    using Packet = VNRPlexoConnection::VexaNetworkOutgoingPacket;
    using PlayerState = VNRPlexoConnection::PlayerState;
    using OnDone = std::function<void()>;
    using OnError = std::function<void(const QString &error)>;

    static inline std::shared_ptr<VNRPlexoConnection::VNRConnection> Connection; // null while disconnected
    static inline CallbacksUtil Callbacks;

    static ServiceSettings &Settings()
    {
        static ServiceSettings settings = ServiceSettings::Read(Client::Name);
        return settings;
    }
    static ServiceLog Log() { return ServiceLog(Settings().logType); }

    // Both callbacks are optional. The first one is called when the session starts to connect, which it tries
    // until it succeeds or Disconnect() is called; OnConnected and OnConnectFail report the result.
    static void Connect(const QString &uniquePlayerId, const OnDone &onDone, const OnError &onError);
    // Also cancels a running Connect(). Returns false if an error occurred.
    static bool Disconnect();

    static void GetAddressFromLoadBalancer(bool isTest, const LoadBalancerUtil::OnResponse &onResponse,
                                           const OnError &onError)
    {
        LoadBalancerUtil::GetAddress(Settings(), Client::Service, isTest, onResponse, onError);
    }

    // Sends a request. Returns false if that isn't possible now.
    template <class Request>
    static bool Send(VNRPlexoConnection::OutgoingPacketActions action, const Request &request,
                     VNRPlexoConnection::SendType type = VNRPlexoConnection::SendType::Reliable)
    {
        return Connection && Connection->SendOp(action, request, type);
    }

    static qint16 Ping() { return Connection ? Connection->GetPing() : -1; }
    static qint64 PacketLost() { return Connection ? Connection->GetPacketLost() : -1; }
    static PlayerState CurrentState() { return Connection ? Connection->PlayerState() : PlayerState::None; }
    static bool IsAvailable() { return Connection && Connection->IsAvailable(); }
    static bool IsConnected() { return IsAvailable() && CurrentState() == PlayerState::Connected; }
    static QString Version() { return Connection ? Connection->Version() : QString(); }
    static QDateTime LastServerTime() { return Connection ? Connection->LastServerTime() : Clock::Now(); }

protected:
    // Parses a packet and calls the job with the record. Invalid packets are logged and ignored.
    template <class Record, class Job>
    static void Read(const Packet &packet, const Job &job)
    {
        if (const auto record = VNRPlexoConnection::PacketsConverterUtil::PayloadOf<Record>(packet))
            job(*record);
        else
            Log().LogException(Client::Name, "OnPacketReceived", "Unreadable: " + NameOf(packet.Action));
    }

private:
    static void Open(const ServerAddress &server, const QString &playerId, const OnDone &onDone);
    static void PacketReceived(const Packet &packet);

    static inline int attempts = 0; // changed by Connect and Disconnect, to ignore late answers
};

template <class Client>
void ServiceClient<Client>::Connect(const QString &uniquePlayerId, const OnDone &onDone,
                                    const OnError &onError)
{
    const auto fail = [onError](const QString &error) {
        Log().LogError(Client::Name, "Connect", error);
        if (onError)
            onError(error);
    };
    if (Connection)
        return fail(QStringLiteral("You Must Disconnect Before Connect Again"));
    const int attempt = ++attempts;
    if (Settings().useLoadBalancer) {
        const auto onResponse = [=](const LoadBalancerResponse &response) {
            if (attempt != attempts)
                return;
            const ServerAddress server = response.Server();
            Settings().protocol = server.protocol;
            Open(server, uniquePlayerId, onDone);
        };
        return GetAddressFromLoadBalancer(Settings().enableTest, onResponse, [=](const QString &error) {
            if (attempt == attempts)
                fail(error);
        });
    }
    try {
        Open(Settings().OwnServer(), uniquePlayerId, onDone);
    } catch (const std::exception &failure) {
        fail(QString::fromUtf8(failure.what()));
    }
}

template <class Client>
void ServiceClient<Client>::Open(const ServerAddress &server, const QString &playerId, const OnDone &onDone)
{
    const ServiceSettings &settings = Settings();
    Connection = VNRPlexoConnection::VNRConnection::Create(settings.appToken, settings.appVersion,
                                                           server.host, server.port, settings.useEncryption,
                                                           server.protocol, settings.logType);
    Connection->OnPacketReceived = PacketReceived;
    Connection->OnPlayerStateChanged = [](PlayerState state, const auto &room, const auto &channel) {
        if (state == PlayerState::Connecting)
            Settings().Trust(); // the server may have a new root certificate
        Client::OnPlayerStateChanged(state, room, channel);
    };
    if constexpr (requires { &Client::OnNewClientTokenReceived; })
        Connection->OnNewClientTokenReceived = Client::OnNewClientTokenReceived;
    Connection->OnLogReceived = ServiceLog::Write;
    Connection->PlayerId = playerId;
    MainThread::Post([onDone, attempt = attempts] {
        if (attempt != attempts)
            return;
        const auto session = Connection; // a copy, because its first event may disconnect
        session->Init();
        // The session must be deleted before the network thread. That has registered its own post routine by
        // now, and post routines run in reverse order.
        static std::once_flag once;
        std::call_once(once, qAddPostRoutine, [] { Connection.reset(); });
        if (onDone)
            onDone();
    });
}

template <class Client>
bool ServiceClient<Client>::Disconnect()
{
    ++attempts;
    if (!Connection)
        return true;
    bool isClean = true;
    try {
        Client::Leave();
    } catch (const std::exception &failure) {
        Log().LogException(Client::Name, "Disconnect", QString::fromUtf8(failure.what()));
        isClean = false;
    }
    std::exchange(Connection, nullptr)->Dispose();
    Callbacks.Raise(&Client::IConnectionCallbacks::OnDisconnected);
    return isClean;
}

template <class Client>
void ServiceClient<Client>::PacketReceived(const Packet &packet)
{
    using enum VNRPlexoConnection::OutgoingPacketActions;
    if (packet.Action != ConnectWithRemoteConfigError) {
        Client::OnPacketReceived(packet);
        if (packet.Action == ConnectWithRemoteConfig)
            Callbacks.Raise(&Client::IConnectionCallbacks::OnConnected);
        return;
    }
    Read<VNRPlexoConnection::ErrorPacket>(packet, [](const auto &error) {
        Callbacks.Raise(&Client::IConnectionCallbacks::OnConnectFail, error.Code, error.Message);
        Disconnect();
    });
}
