#include "RealTime.h"

#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "localserver/Operations.h"
#include "localserver/chat/Channels.h"
#include "localserver/chat/Chats.h"
#include "localserver/chat/SystemMessage.h"
#include "localserver/edge/EdgeRoomServer.h"
#include "platform/records/CompressedText.h"

#include <algorithm>
#include <set>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

constexpr int MinutesShown = 10;

struct Invitation {
    RoomOnlinePlayer sender;
    Json room; // what the message's button opens
};

// Empty if the player isn't in the room, or if not everybody can join it.
std::optional<Invitation> InvitationTo(const QString &roomId, const QString &player)
{
    std::optional<Invitation> invitation;
    RealTime::rooms->Rooms.ForEach([&](const auto &room, int people) {
        if (room.Id != roomId || !room.IsOpen)
            return;
        const auto meta = FromJson<RoomMetaData>(Decompress(room.Properties->at(u"room_meta_data"_s)));
        const auto players =
            FromJson<RoomPlayersData>(Decompress(room.Properties->at(u"room_players_data"_s)));
        const auto sender = std::ranges::find(players.OnlinePlayers, player, &RoomOnlinePlayer::PlayerId);
        if (sender == players.OnlinePlayers.end() || !meta.RoomPassword.isEmpty())
            return;
        invitation = Invitation{ *sender, Json{ { "1", room.Id.toStdString() },
                                                { "3", room.Properties->at(u"game_mode"_s).toStdString() },
                                                { "4", Json::parse(ToJson(*sender).toStdString()) },
                                                { "5", meta.RoomFee },
                                                { "6", people },
                                                { "7", room.MaxPlayer },
                                                { "8", meta.RoomCondition },
                                                { "10", meta.PlayersCount } } };
    });
    return invitation;
}

// A player who waits in a room invites others to it, in all of these channels or in none.
Response NotifyGame(const Request &request)
{
    const auto named = FromJson<std::vector<QString>>(request.Text(u"channels"_s));
    const std::set channels(named.begin(), named.end());
    const auto invitation =
        RealTime::rooms ? InvitationTo(request.Text(u"room_id"_s), request.player) : std::nullopt;
    if (!invitation || !Chats::server)
        throw Refusal(404, u"no such room"_s);
    if (!std::ranges::all_of(channels, [&](const QString &channel) {
            return ChannelRights::Of(request.player, channel).writes;
        }))
        throw Refusal(403, u"you can't write there"_s);
    if (Chats::server->IsTooQuick(request.player))
        throw Refusal(429, u"too often"_s);
    for (const QString &channel : channels)
        SystemMessage{ .type = u"RoomId"_s, .payload = QString::fromStdString(invitation->room.dump()) }.Say(
            channel, invitation->sender, MinutesShown);
    return u"called"_s;
}

const Operations operations(Caller::Player, { { "notify_game", NotifyGame } });

}
