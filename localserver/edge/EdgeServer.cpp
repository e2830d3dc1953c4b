#include "EdgeServer.h"

#include "EnetPort.h"
#include "KcpPort.h"
#include "SocketListener.h"
#include "StoredSecret.h"
#include "TcpPort.h"
#include "WebSocketPort.h"

#include "net/connection/records/PacketsConverterUtil.h"
#include "platform/Clock.h"
#include "platform/Guarded.h"

#include <QTimer>
#include <QUuid>

using namespace VNRPlexoConnection;

namespace {

constexpr int MaxMessagesPerSecond = 250; // per client; a voice needs fifty

constexpr int NotReadable = int(ConnectErrorCodes::InternalError);
constexpr int NotYou = int(ConnectErrorCodes::InvalidAppToken);

// Identifies this server: a client that still has its token continues its session.
QString Token()
{
    return QString::fromLatin1(StoredSecret(
        QStringLiteral("session.token"), [](const QByteArray &kept) { return kept.size() == 32; },
        [] { return QUuid::createUuid().toString(QUuid::Id128).toLatin1(); }));
}
}

EdgeServer::EdgeServer() : token(Token())
{
    auto *updates = new QTimer(this);
    updates->callOnTimeout(this, [this] {
        AbortSilent();
        for (auto &[link, client] : clients)
            client.said = 0;
        Guarded("The server's regular update", [this] { Update(); });
    });
    updates->start(1000);
}

EdgeServer::~EdgeServer()
{
    for (const auto &[link, client] : clients)
        link->OnClosed = [] {}; // the server no longer exists then
}

quint16 EdgeServer::Listen(ConnectionProtocol protocol, quint16 port)
{
    return ports[protocol] = Open(protocol, port);
}

void EdgeServer::ListenToAll(quint16 port)
{
    for (quint8 protocol = 1; protocol <= Protocols; ++protocol)
        Listen(ConnectionProtocol(protocol), port ? port + protocol : 0);
}

quint16 EdgeServer::PortOf(ConnectionProtocol protocol)
{
    const auto found = ports.find(protocol);
    return found == ports.end() ? Listen(protocol) : found->second;
}

quint16 EdgeServer::Open(ConnectionProtocol protocol, quint16 port)
{
    const auto take = [this](EdgeLink *link) { Accept(link); };
    switch (protocol) {
    case ConnectionProtocol::Tcp:
        return ListenForTcp(this, port, nullptr, take);
    case ConnectionProtocol::TcpSecure:
        return ListenForTcp(this, port, &Certificate.Settings, take);
    case ConnectionProtocol::WebSocket:
        return ListenForWebSockets(this, port, nullptr, take);
    case ConnectionProtocol::WebSocketSecure:
        return ListenForWebSockets(this, port, &Certificate.Settings, take);
    case ConnectionProtocol::Enet:
        return ListenForEnet(this, port, take);
    case ConnectionProtocol::Kcp:
        return ListenForKcp(this, port, take);
    default:
        throw std::invalid_argument("unknown protocol: " + NameOf(protocol).toStdString());
    }
}

void EdgeServer::Accept(EdgeLink *link)
{
    clients[link] = { .number = ++lastNumber };
    link->OnMessage = [this, link](const QByteArray &message) {
        const auto client = clients.find(link);
        if (client == clients.end()) // a message that was already queued when the connection was dropped
            return;
        if (!client->second.id.isEmpty())
            client->second.silence = 0;
        if (++client->second.said > MaxMessagesPerSecond)
            return;
        if (const auto packet = PacketsConverterUtil::Read<VexaNetworkOutgoingPacket>(message);
            packet && !IsSilent)
            Guarded("Handling a message", [&] { Receive(link, *packet); });
    };
    link->OnClosed = [this, link] { Guarded("Handling a disconnect", [=, this] { Remove(link); }); };
}

void EdgeServer::Receive(EdgeLink *link, const VexaNetworkOutgoingPacket &packet)
{
    const QString playerId = clients.at(link).id;
    OnReceived(playerId, packet.ClientToken.section(u'.', 1).toInt());
    if (packet.Action == OutgoingPacketActions::ConnectWithRemoteConfig)
        Handshake(link, packet);
    else if (packet.Action == OutgoingPacketActions::Mirror)
        Send(link, packet);
    else if (!playerId.isEmpty())
        Handle(playerId, packet);
}

void EdgeServer::Handshake(EdgeLink *link, const VexaNetworkOutgoingPacket &packet)
{
    const auto request = PacketsConverterUtil::PayloadOf<ConnectPacket>(packet);
    if (Refusal)
        return Refuse(link, *Refusal);
    if (!request || request->AppToken.isEmpty())
        return Refuse(link, { NotReadable, "Who are you?" });
    if (IsGenuine && !IsGenuine(request->ClientId, link->Address()))
        return Refuse(link, { NotYou, "This player isn't logged in there" });

    RemoteConfigPacket config = Config;
    config.PlayerId =
        request->ClientId.isEmpty() ? QUuid::createUuid().toString(QUuid::Id128) : request->ClientId;
    if (EdgeLink *other = LinkOf(config.PlayerId); other && other != link) {
        // After an outage, the handshake of a connection that was already replaced can arrive last.
        const bool isLate = clients.at(link).number < clients.at(other).number;
        EdgeLink *older = isLate ? link : other;
        Refuse(older, { NotYou, "You have come in elsewhere" });
        Remove(older);
        older->Close();
        QTimer::singleShot(TcpTimeout, older, [older] { older->Abort(); }); // it may never read the rest
        if (isLate)
            return;
    }
    clients.at(link).silence = 0;
    const QString before = std::exchange(clients.at(link).id, config.PlayerId);
    if (!before.isEmpty() && before != config.PlayerId) // or the earlier player would seem connected forever
        OnDisconnected(before);
    OnHandshake(config.PlayerId, packet.ClientToken.section(u'.', 0, 0) == token, config);
    Send(link, { .Action = packet.Action, .SendType = SendType::Reliable, .Payload = ToMessagePack(config) });
}

void EdgeServer::Refuse(EdgeLink *link, const ErrorPacket &why)
{
    Send(link, { .Action = OutgoingPacketActions::ConnectWithRemoteConfigError,
                 .SendType = SendType::Reliable,
                 .Payload = ToMessagePack(why) });
}

void EdgeServer::Remove(EdgeLink *link)
{
    const auto client = clients.extract(link);
    if (client && !client.mapped().id.isEmpty())
        OnDisconnected(client.mapped().id);
}

// A lost connection isn't always reported, and some clients never identify themselves. The time is counted in
// updates: while the server was blocked, the clients' messages waited unread.
void EdgeServer::AbortSilent()
{
    const int timeout = std::max(TcpTimeout, 2 * Config.PeerDefaultTtl) / 1000;
    std::vector<EdgeLink *> silent;
    for (auto &[link, client] : clients) {
        if (++client.silence > (client.id.isEmpty() ? TcpTimeout / 1000 : timeout))
            silent.push_back(link);
    }
    for (EdgeLink *link : silent)
        link->Abort();
}

void EdgeServer::Send(EdgeLink *link, VexaNetworkOutgoingPacket packet)
{
    const auto client = clients.find(link);
    const int marker = client == clients.end() ? 0 : client->second.marker;
    packet.ClientToken = marker ? token + u'.' + QString::number(marker) : token;
    packet.ServerTime = QString::number(Clock::Milliseconds());
    link->Write(ToMessagePack(packet), packet.SendType);
}

// A part of the token, because clients return the last one that they have received.
int EdgeServer::Mark(const QString &playerId)
{
    if (EdgeLink *link = LinkOf(playerId))
        clients.at(link).marker = ++lastMarker;
    return lastMarker;
}

void EdgeServer::SendTo(const QString &playerId, const VexaNetworkOutgoingPacket &packet)
{
    if (EdgeLink *link = LinkOf(playerId))
        Send(link, packet);
}

void EdgeServer::SendBytes(const QString &playerId, const QByteArray &bytes)
{
    LinkOf(playerId)->Write(bytes, SendType::Reliable);
}

void EdgeServer::Kick(const QString &playerId)
{
    OnKicked(playerId);
    if (EdgeLink *link = LinkOf(playerId))
        link->Abort();
}

EdgeLink *EdgeServer::LinkOf(const QString &playerId) const
{
    const auto found =
        std::ranges::find_if(clients, [&](const auto &client) { return client.second.id == playerId; });
    return found == clients.end() ? nullptr : found->first;
}

void EdgeServer::AbortLinks()
{
    const auto links = std::vector<std::pair<EdgeLink *, Client>>(clients.begin(), clients.end());
    for (const auto &[link, client] : links)
        link->Abort();
}
