#include "EdgeServer.h"

#include "EnetPort.h"
#include "KcpPort.h"
#include "TcpPort.h"
#include "WebSocketPort.h"

#include "net/connection/records/PacketsConverterUtil.h"

#include <QTimer>
#include <QUuid>

using namespace VNRPlexoConnection;

EdgeServer::EdgeServer() : token(QUuid::createUuid().toString(QUuid::Id128))
{
    auto *sweeping = new QTimer(this);
    sweeping->callOnTimeout(this, [this] { Sweep(); });
    sweeping->start(1000);
}

EdgeServer::~EdgeServer()
{
    for (const auto &[link, player] : players)
        link->OnGone = [] {}; // its last word would come too late
}

quint16 EdgeServer::Listen(ConnectionProtocol protocol, quint16 port)
{
    return ports[protocol] = Open(protocol, port);
}

quint16 EdgeServer::PortOf(ConnectionProtocol protocol)
{
    const auto found = ports.find(protocol);
    return found == ports.end() ? Listen(protocol) : found->second;
}

quint16 EdgeServer::Open(ConnectionProtocol protocol, quint16 port)
{
    const auto take = [this](EdgeLink *link) { Take(link); };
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
        throw std::invalid_argument("no link is called " + NameOf(protocol).toStdString());
    }
}

void EdgeServer::Take(EdgeLink *link)
{
    players[link];
    link->OnMessage = [this, link](const QByteArray &message) {
        if (const auto packet = PacketsConverterUtil::Read<VexaNetworkOutgoingPacket>(message);
            packet && !IsSilent)
            Receive(link, *packet);
    };
    link->OnGone = [this, link] { Gone(link); };
}

void EdgeServer::Receive(EdgeLink *link, const VexaNetworkOutgoingPacket &packet)
{
    const auto player = players.find(link);
    if (player == players.end()) // what was under way when the link was cut
        return;
    const QString playerId = player->second;
    if (packet.Action == OutgoingPacketActions::ConnectWithRemoteConfig)
        ShakeHands(link, packet);
    else if (packet.Action == OutgoingPacketActions::Mirror)
        Send(link, packet);
    else if (!playerId.isEmpty())
        Handle(playerId, packet);
}

void EdgeServer::ShakeHands(EdgeLink *link, const VexaNetworkOutgoingPacket &packet)
{
    const auto request = PacketsConverterUtil::PayloadOf<ConnectPacket>(packet);
    if (!request || request->AppToken.isEmpty() || Refusal) {
        Send(link, { .Action = OutgoingPacketActions::ConnectWithRemoteConfigError,
                     .SendType = SendType::Reliable,
                     .Payload = ToMessagePack(Refusal ? *Refusal : ErrorPacket{ 400, "Who are you?" }) });
        return;
    }
    RemoteConfigPacket config = Config;
    config.PlayerId =
        request->ClientId.isEmpty() ? QUuid::createUuid().toString(QUuid::Id128) : request->ClientId;
    if (EdgeLink *older = LinkOf(config.PlayerId); older && older != link)
        players[older].clear();
    players[link] = config.PlayerId;
    Greet(config.PlayerId, config);
    Send(link, { .Action = packet.Action, .SendType = SendType::Reliable, .Payload = ToMessagePack(config) });
}

void EdgeServer::Gone(EdgeLink *link)
{
    const QString playerId = players.at(link);
    players.erase(link);
    if (!playerId.isEmpty())
        LoseLink(playerId);
}

void EdgeServer::Send(EdgeLink *link, VexaNetworkOutgoingPacket packet)
{
    packet.ClientToken = token;
    packet.ServerTime = QString::number(QDateTime::currentMSecsSinceEpoch());
    link->Write(ToMessagePack(packet), packet.SendType);
}

void EdgeServer::Tell(const QString &playerId, const VexaNetworkOutgoingPacket &packet)
{
    if (EdgeLink *link = LinkOf(playerId))
        Send(link, packet);
}

void EdgeServer::Say(const QString &playerId, const QByteArray &bytes)
{
    LinkOf(playerId)->Write(bytes, SendType::Reliable);
}

void EdgeServer::PutOut(const QString &playerId)
{
    Forget(playerId);
    if (EdgeLink *link = LinkOf(playerId))
        link->Cut();
}

EdgeLink *EdgeServer::LinkOf(const QString &playerId) const
{
    const auto found = std::find_if(players.begin(), players.end(),
                                    [&](const auto &player) { return player.second == playerId; });
    return found == players.end() ? nullptr : found->first;
}

void EdgeServer::CutLinks()
{
    const auto links = players;
    for (const auto &[link, player] : links)
        link->Cut();
}
