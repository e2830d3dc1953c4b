#pragma once

#include "CallbacksUtil.h"
#include "LoadBalancerUtil.h"
#include "ServiceLog.h"

#include "net/connection/records/PacketsConverterUtil.h"
#include "platform/Clock.h"
#include "platform/MainThread.h"

#include <QCoreApplication>

#include <mutex>

// What the clients for rooms, chat and voice have in common. Each has one session, with a server of its own,
// and lives on the main thread. It derives from this and adds
//
//     Name, Service               of its settings and its log, and in the load balancer's address
//     IConnectionCallbacks        its interface with OnConnected, OnConnectFail and OnDisconnected
//     OnPlayerStateChanged(…)     what the session tells; when it is connected, the client makes it ready
//     OnPacketReceived(packet)    everything but a refused handshake
//     Leave()                     what has to be said and cleared before the session ends
//     OnNewClientTokenReceived(…) only when it matters to the client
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

    // Both callbacks may be left out. The first tells that the session has begun to connect, which it does
    // until it succeeds or is disconnected: OnConnected and OnConnectFail tell the rest.
    static void Connect(const QString &uniquePlayerId, const OnDone &onDone, const OnError &onError);
    // Ends whatever Connect has begun. False when something of it failed.
    static bool Disconnect();

    static void GetAddressFromLoadBalancer(bool isTest, const LoadBalancerUtil::OnResponse &onResponse,
                                           const OnError &onError)
    {
        LoadBalancerUtil::GetAddress(Settings(), Client::Service, isTest, onResponse, onError);
    }

    // Asks the server. False when it can't be sent now.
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
    // Hands over the record in an envelope. One that can't be read is logged and has no effect.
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

    static inline int attempts = 0; // counts up with each Connect and Disconnect: what an older one waits for
                                    // comes too late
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
            Settings().Trust(); // the server may have another root by now
        Client::OnPlayerStateChanged(state, room, channel);
    };
    if constexpr (requires { &Client::OnNewClientTokenReceived; })
        Connection->OnNewClientTokenReceived = Client::OnNewClientTokenReceived;
    Connection->OnLogReceived = ServiceLog::Write;
    Connection->PlayerId = playerId;
    MainThread::Post([onDone, attempt = attempts] {
        if (attempt != attempts)
            return;
        const auto session = Connection; // which its first event may end
        session->Init();
        // The program may end while it is connected. Then the session has to go before the network's thread,
        // whose own routine is there by now and so runs later.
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
