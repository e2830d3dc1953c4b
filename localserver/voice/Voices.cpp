#include "Voices.h"

#include "VoiceRights.h"
#include "core/records/VoiceMemberProperties.h"
#include "localserver/Events.h"
#include "localserver/api/Bans.h"
#include "localserver/api/RealTime.h"
#include "net/connection/records/PacketsConverterUtil.h"

using namespace Qt::StringLiterals;
using namespace Server;
using namespace VNRPlexoConnection;

namespace {

constexpr qsizetype MaxDataSize = 8 << 10;
constexpr size_t MaxProperties = 1000;
constexpr qsizetype MaxPropertyLength = 200;
constexpr int ChecksEvery = 5;         // seconds
constexpr quint8 Relay = 1, Voice = 6; // the types of data that carry a voice

const RealTime voice("voice", []() -> std::unique_ptr<EdgeServer> { return std::make_unique<Voices>(); });

bool MayBeIn(const QString &channel, const QString &player)
{
    return Restriction::Of(player).kind != u"mute_full"_s &&
           Answered(VoiceChannelEntered{ channel, player }).allowed;
}

const Listener<PlayerRestricted> restricted([](const PlayerRestricted &now) {
    if (Voices::server)
        Voices::server->Check(now.player);
});

}

void Voices::Check(const QString &player)
{
    const auto place = places.find(player);
    if (place != places.end() && !MayBeIn(place->second, player))
        Leave(player);
}

template <class Record>
void Voices::SendTo(const std::vector<QString> &players, OutgoingPacketActions action, const Record &record,
                    SendType type)
{
    const Packet packet{ .Action = action, .SendType = type, .Payload = ToMessagePack(record) };
    for (const QString &player : players)
        EdgeServer::SendTo(player, packet);
}

void Voices::Handle(const QString &playerId, const Packet &packet)
{
    using enum OutgoingPacketActions;
    try {
        if (packet.Action == SubscribeVoiceChannel)
            Subscribe(playerId, packet);
        else if (packet.Action == UnSubscribeVoiceChannel)
            Leave(playerId);
        else if (packet.Action == VoiceSetOrUpdateProperties)
            SetProperties(playerId, packet);
        else if (packet.Action == VoicePublishData)
            Publish(playerId, packet);
    } catch (const std::exception &failure) {
        qWarning("voices: %s", failure.what());
    }
}

void Voices::Subscribe(const QString &player, const Packet &request)
{
    const auto wish = PacketsConverterUtil::PayloadOf<VoiceSubscribeRequest>(request);
    if (!wish || !MayBeIn(wish->ChannelName, player))
        return;
    if (const auto place = places.find(player); place != places.end() && place->second != wish->ChannelName)
        Leave(player);
    Channel &channel = channels[wish->ChannelName];
    if (places.emplace(player, wish->ChannelName).second)
        channel.members.push_back(player);
    SendTo({ player }, request.Action,
           VoiceSubscribeResponse{ wish->ChannelName, channel.members.front(), channel.properties });
}

// He is notified, too.
void Voices::Leave(const QString &player)
{
    away.erase(player);
    const auto place = places.extract(player);
    if (!place)
        return;
    const auto channel = channels.find(place.mapped());
    auto &[name, now] = *channel;
    const auto before = now.members;
    std::erase(now.members, player);
    SendTo(before, OutgoingPacketActions::UnSubscribeVoiceChannel, VoiceUnsubscribeResponse{ name, player });
    if (now.members.empty())
        channels.erase(channel);
    else if (before.front() == player)
        SendTo(now.members, OutgoingPacketActions::VoiceMasterClientSwitched,
               VoiceMasterClientSwitchResponse{ name, now.members.front() });
}

// Sets the allowed ones, and sends all properties to everybody in the channel.
void Voices::SetProperties(const QString &player, const Packet &request)
{
    const auto wish = PacketsConverterUtil::PayloadOf<VoiceSetOrUpdatePropertiesRequest>(request);
    const auto place = places.find(player);
    if (!wish || !wish->Properties || place == places.end())
        return;
    Channel &channel = channels.at(place->second);
    bool isChanged = false;
    for (const auto &[key, value] : *wish->Properties) {
        if (!Answered(VoicePropertyChanged{ place->second, player, key }).allowed ||
            value.size() > MaxPropertyLength || channel.properties.size() >= MaxProperties)
            continue;
        channel.properties[key] = value;
        isChanged = true;
    }
    if (isChanged)
        SendTo(channel.members, request.Action,
               VoiceSetOrUpdatePropertiesResponse{ place->second, channel.properties });
}

// Only his voice is dropped: he still hears the others, and his game still exchanges other data with theirs.
bool Voices::IsSilenced(const Channel &channel, const QString &player, const QByteArray &data)
{
    const auto said = channel.properties.find(player);
    const quint8 type = data.size() > 1 ? quint8(data.at(1)) : 0; // the first byte tells who should get it
    if (said == channel.properties.end() || (type != Voice && type != Relay))
        return false;
    try {
        return !FromJson<VoiceMemberProperties>(said->second).hasPermission;
    } catch (const RecordError &) { // another property
        return false;
    }
}

// Without receivers, it goes to all others. The master may be the sender himself.
void Voices::Publish(const QString &player, const Packet &request)
{
    const auto wish = PacketsConverterUtil::PayloadOf<VoicePublishDataRequest>(request);
    const auto place = places.find(player);
    if (!wish || !wish->SendOption || wish->Data.size() > MaxDataSize || place == places.end())
        return;
    const Channel &channel = channels.at(place->second);
    if (IsSilenced(channel, player, wish->Data))
        return;
    const auto &members = channel.members;
    const SendOption &option = *wish->SendOption;
    std::vector<QString> receivers;
    for (const QString &member : members) {
        const bool isMeant =
            option.ReceiverType == ReceiverType::MasterClient ? member == members.front()
            : option.TargetPlayers
                ? std::ranges::find(*option.TargetPlayers, member) != option.TargetPlayers->end()
                : option.ReceiverType == ReceiverType::All || member != player;
        if (isMeant)
            receivers.push_back(member);
    }
    SendTo(receivers, request.Action, VoicePublishDataResponse{ place->second, player, option, wish->Data },
           request.SendType);
}

void Voices::OnHandshake(const QString &playerId, bool isSameSession, RemoteConfigPacket &config)
{
    away.erase(playerId);
    if (!isSameSession)
        Leave(playerId);
    const auto place = places.find(playerId);
    if (place == places.end())
        return;
    const Channel &channel = channels.at(place->second);
    config.VoiceChannelCache = { { place->second, channel.members.front(), channel.members,
                                   channel.properties } };
}

void Voices::OnDisconnected(const QString &playerId)
{
    if (places.contains(playerId))
        away[playerId].setRemainingTime(Config.PeerDefaultTtl);
}

// Rights can change while a player is in a channel: his game ends, or he has to leave his clan.
void Voices::Update()
{
    std::vector<QString> gone;
    const bool checks = ++seconds % ChecksEvery == 0;
    for (const auto &[player, channel] : places) {
        const auto absence = away.find(player);
        if ((absence != away.end() && absence->second.hasExpired()) || (checks && !MayBeIn(channel, player)))
            gone.push_back(player);
    }
    for (const QString &player : gone)
        Leave(player);
}
