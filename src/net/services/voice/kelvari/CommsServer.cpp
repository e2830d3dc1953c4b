#include "CommsServer.h"

#include "platform/Random.h"

CommsServer::CommsServer() : session(quint32(Random::Int(1, std::numeric_limits<int>::max()))) {}

void CommsServer::Disconnect()
{
    clients.clear();
}

void CommsServer::NetworkReceivedPacket(const QString &player, const QByteArray &packet)
{
    const auto request = CommsPacket::Read(packet);
    if (request && request->type == CommsPacket::Hello)
        Greet(player);
    else if (request && request->type == CommsPacket::Relay && request->session == session)
        PassOn(player, *request);
}

// Also answers repeated greetings, because the first answer may be lost.
void CommsServer::Greet(const QString &player)
{
    const bool isNew = !clients.contains(player);
    if (isNew)
        clients.emplace(player, ++lastId);
    const quint16 id = clients.at(player);
    CommsPacket welcome{ .type = CommsPacket::Welcome, .session = session, .id = id };
    const QByteArray news =
        CommsPacket{ .type = CommsPacket::Joined, .session = session, .clients = { { id, player } } }.Write();
    for (const auto &[name, other] : clients) {
        if (name == player)
            continue;
        welcome.clients.push_back({ other, name });
        if (isNew)
            SendReliable(name, news);
    }
    SendReliable(player, welcome.Write());
}

void CommsServer::PassOn(const QString &player, const CommsPacket &request)
{
    const auto sender = clients.find(player);
    const auto inner = CommsPacket::Read(request.content);
    if (sender == clients.end() || !inner || inner->type != CommsPacket::Voice || inner->id != sender->second)
        return;
    for (const auto &[name, id] : clients) {
        if (std::ranges::find(request.targets, id) != request.targets.end())
            SendUnreliable(name, request.content);
    }
}

void CommsServer::ClientDisconnected(const QString &player)
{
    const auto client = clients.extract(player);
    if (!client)
        return;
    const QByteArray news =
        CommsPacket{ .type = CommsPacket::Left, .session = session, .id = client.mapped() }.Write();
    for (const auto &[name, id] : clients)
        SendReliable(name, news);
}
