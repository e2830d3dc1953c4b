#include "CommsClient.h"

#include "KelvariComms.h"

namespace {

constexpr float HelloEvery = 0.5f, Timeout = 5; // seconds
constexpr size_t MaxPlayers = 1000;
}

void CommsClient::Connected()
{
    isConnected = true;
    sinceHello = HelloEvery;
}

// Repeats the greeting until the host answers, because the clients may start before it.
void CommsClient::Update(float seconds)
{
    if (!isConnected || IsWelcome())
        return;
    waited += seconds;
    sinceHello += seconds;
    if (sinceHello < HelloEvery)
        return;
    sinceHello = 0;
    SendReliable(CommsPacket{ .type = CommsPacket::Hello }.Write());
}

bool CommsClient::IsForgotten() const
{
    return !IsWelcome() && waited > Timeout;
}

void CommsClient::Disconnect()
{
    isConnected = false;
    introduced.clear();
    ForgetOthers();
}

void CommsClient::ForgetOthers()
{
    ownId = 0;
    while (!others.empty())
        Remove(others.begin()->first);
}

std::optional<quint16> CommsClient::NetworkReceivedPacket(const QByteArray &bytes, const QString &sender,
                                                          bool isFromHost)
{
    const auto packet = CommsPacket::Read(bytes);
    if (!packet || !isConnected)
        return {};
    if (packet->type == CommsPacket::Welcome && isFromHost)
        TakeWelcome(*packet);
    if (packet->type == CommsPacket::Handshake) {
        if (isFromHost && IsWelcome() && packet->session != session)
            ForgetOthers(); // the host has restarted after losing its connection
        return packet->id;
    }
    if (!IsWelcome() || packet->session != session)
        return {};
    if (packet->type == CommsPacket::Voice)
        TakeVoice(*packet, sender, isFromHost);
    else if (packet->type == CommsPacket::Joined && isFromHost)
        std::ranges::for_each(packet->clients, [this](const auto &client) { Add(client); });
    else if (packet->type == CommsPacket::Left && isFromHost)
        Remove(packet->id);
    return {};
}

void CommsClient::TakeWelcome(const CommsPacket &welcome)
{
    if (IsWelcome() && welcome.session == session)
        return;
    ForgetOthers();
    session = welcome.session;
    ownId = welcome.id;
    for (const auto &client : welcome.clients)
        Add(client);
    OnServerAssignedSessionId(session, ownId);
}

void CommsClient::OnServerAssignedSessionId(quint32, quint16)
{
    waited = 0;
}

void CommsClient::Add(const CommsPacket::Client &client)
{
    if (client.id == ownId || others.size() >= MaxPlayers ||
        !others.emplace(client.id, Other{ client.name }).second)
        return;
    const auto early = introduced.extract(client.id);
    others.at(client.id).isKnown = early && early.mapped() == client.name;
    comms.AddPlayer(client.name);
}

void CommsClient::Remove(quint16 id)
{
    if (const auto other = others.extract(id))
        comms.RemovePlayer(other.mapped().name);
}

QByteArray CommsClient::WriteHandshakeP2P(quint32 session, quint16 id)
{
    return CommsPacket{ .type = CommsPacket::Handshake, .session = session, .id = id }.Write();
}

// A new player doesn't know the others yet, so they answer his handshake.
void CommsClient::ReceiveHandshakeP2P(quint16 id, const QString &player)
{
    const auto other = others.find(id);
    if (other == others.end()) {
        if (introduced.size() < MaxPlayers)
            introduced[id] = player;
        return;
    }
    if (other->second.name != player || std::exchange(other->second.isKnown, true) || !IsWelcome())
        return;
    Destinations back{ id };
    SendReliableP2P(back, WriteHandshakeP2P(session, ownId));
}

const QString *CommsClient::PeerOf(quint16 id) const
{
    const auto other = others.find(id);
    return other != others.end() && other->second.isKnown ? &other->second.name : nullptr;
}

void CommsClient::SendVoice(quint16 number, bool isLast, const QByteArray &voice, const QString &onlyTo)
{
    Destinations all;
    for (const auto &[id, other] : others) {
        if (onlyTo.isNull() || other.name == onlyTo)
            all.push_back(id);
    }
    if (!IsWelcome() || all.empty())
        return;
    SendUnreliableP2P(all, CommsPacket{ .type = CommsPacket::Voice,
                                        .session = session,
                                        .id = ownId,
                                        .number = number,
                                        .isLast = isLast,
                                        .content = voice }
                               .Write());
}

void CommsClient::SendReliableP2P(Destinations &destinations, const QByteArray &packet)
{
    if (!destinations.empty())
        SendReliable(ToRelay(destinations, packet));
}

void CommsClient::SendUnreliableP2P(Destinations &destinations, const QByteArray &packet)
{
    if (!destinations.empty())
        SendUnreliable(ToRelay(destinations, packet));
}

QByteArray CommsClient::ToRelay(const Destinations &destinations, const QByteArray &packet) const
{
    return CommsPacket{ .type = CommsPacket::Relay,
                        .session = session,
                        .id = ownId,
                        .targets = destinations,
                        .content = packet }
        .Write();
}

// Players can only send their own voice. The host may relay it until there is a direct way.
void CommsClient::TakeVoice(const CommsPacket &voice, const QString &sender, bool isFromHost)
{
    const auto other = others.find(voice.id);
    if (other != others.end() && (other->second.name == sender || (isFromHost && !other->second.isKnown)))
        comms.Hear(other->second.name, voice.number, voice.isLast, voice.content);
}
