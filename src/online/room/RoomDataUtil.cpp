#include "RoomDataUtil.h"

#include "OnlineCoreManager.h"
#include "OnlineEventManager.h"
#include "core/records/VexaNetworkSerializationUtil.h"
#include "core/util/EnumerableUtil.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "platform/ValueOr.h"

using namespace Qt::StringLiterals;
using VexaNetworkRealTimePlexo::RealTimeRoom;
using VNRPlexoConnection::RpcActions;

namespace {

template <class Record>
Nullable<Record> Read(const RoomDataUtil::Properties &properties, const char *key)
{
    const auto text = properties.find(QLatin1StringView(key));
    if (text == properties.end()) {
        DebugUtil::LogError("RoomDataUtil", key, u"the property is missing"_s);
        return {};
    }
    const auto record = VexaNetworkSerializationUtil::Deserialize<Record>(text->second);
    return record ? Nullable<Record>(*record) : Nullable<Record>();
}

// Of the room that the player is in.
template <class Reader>
auto OfCurrentRoom(Reader read) -> decltype(read({}))
{
    const auto room = VexaNetworkRealTime::CurrentRoom();
    return room ? read(room->Properties) : decltype(read({}))();
}

Nullable<MapType> ReadMapType(const RoomDataUtil::Properties &properties, const char *key)
{
    const auto text = properties.find(QLatin1StringView(key));
    if (text == properties.end())
        return {};
    bool isNumber = false;
    const int number = text->second.toInt(&isNumber);
    if (isNumber)
        return MapType(number);
    DebugUtil::LogError("RoomDataUtil", key, text->second + u" is not a number"_s);
    return {};
}

bool Opened(const RoomDataUtil::Seen &seen, const RoomRoundData &now, bool RoomRoundData::*flag)
{
    return now.*flag && !(seen && (*seen).*flag);
}

template <class Say>
bool InRoom(const char *operation, Say say)
{
    if (!VexaNetworkRealTime::IsConnected() || !VexaNetworkRealTime::InRoom())
        return false;
    try {
        return say(*VexaNetworkRealTime::CurrentRoom(), VexaNetworkRealTime::LocalPlayer()->Id);
    } catch (const std::exception &failure) {
        DebugUtil::LogException(failure, "RoomDataUtil", operation);
        return false;
    }
}

// A function of the room server whose first parameter is the player.
template <class... Parameters>
bool TellServer(const char *function, const Parameters &...parameters)
{
    return InRoom(function, [&](const RealTimeRoom &room, const QString &id) {
        return room.Rpc(QString::fromLatin1(function), id, parameters...);
    });
}

template <class Parameter>
bool TellPlayers(const char *function, RpcActions who, const Parameter &parameter)
{
    return InRoom(function, [&](const RealTimeRoom &room, const QString &id) {
        return room.Rpc<OnlineEventManager>(QString::fromLatin1(function), who, parameter, id);
    });
}

// A function whose only parameter is a record.
template <class Record>
bool SendRecord(const char *function, const Record &record)
{
    return InRoom(function, [&](const RealTimeRoom &room, const QString &) {
        return room.Rpc(QString::fromLatin1(function), ToJson(record));
    });
}

}

Nullable<RoomMetaData> RoomDataUtil::GetRoomMetaData(const Properties &properties)
{
    return Read<RoomMetaData>(properties, "room_meta_data");
}

Nullable<RoomRoundData> RoomDataUtil::GetRoomRoundData(const Properties &properties)
{
    return Read<RoomRoundData>(properties, "room_round_data");
}

Nullable<RoomPlayersData> RoomDataUtil::GetRoomPlayersData(const Properties &properties)
{
    return Read<RoomPlayersData>(properties, "room_players_data");
}

Nullable<RoomPlayerPredictionData> RoomDataUtil::GetPlayersPredictionData(const Properties &properties)
{
    return Read<RoomPlayerPredictionData>(properties, "room_players_prediction_data");
}

Nullable<RoomPlayerDonationData> RoomDataUtil::GetPlayersDonationData(const Properties &properties)
{
    return Read<RoomPlayerDonationData>(properties, "room_players_donation_data");
}

Nullable<RoomLockHand> RoomDataUtil::GetRoomLockHand(const Properties &properties)
{
    return Read<RoomLockHand>(properties, "room_lock_hand_data");
}

Nullable<MapType> RoomDataUtil::GetCategoryType(const Properties &properties)
{
    return ReadMapType(properties, "category_type");
}

Nullable<MapType> RoomDataUtil::GetCategorySubType(const Properties &properties)
{
    return ReadMapType(properties, "category_sub_type");
}

Nullable<RoomMetaData> RoomDataUtil::GetCurrentRoomMetaData()
{
    return OfCurrentRoom(GetRoomMetaData);
}

Nullable<RoomRoundData> RoomDataUtil::GetCurrentRoomRoundData()
{
    return OfCurrentRoom(GetRoomRoundData);
}

Nullable<RoomPlayersData> RoomDataUtil::GetCurrentRoomPlayers()
{
    return OfCurrentRoom(GetRoomPlayersData);
}

Nullable<RoomPlayerPredictionData> RoomDataUtil::GetCurrentRoomPlayersPrediction()
{
    return OfCurrentRoom(GetPlayersPredictionData);
}

Nullable<RoomPlayerDonationData> RoomDataUtil::GetCurrentRoomPlayersDonation()
{
    return OfCurrentRoom(GetPlayersDonationData);
}

Nullable<RoomLockHand> RoomDataUtil::GetCurrentRoomLockPlayerHand()
{
    return OfCurrentRoom(GetRoomLockHand);
}

Nullable<MapType> RoomDataUtil::GetCurrentCategoryType()
{
    return OfCurrentRoom(GetCategoryType);
}

Nullable<MapType> RoomDataUtil::GetCurrentCategorySubType()
{
    return OfCurrentRoom(GetCategorySubType);
}

QString RoomDataUtil::GetCurrentRoomGameModeData()
{
    return OfCurrentRoom([](const Properties &properties) { return ValueOr(properties, u"game_mode"_s); });
}

Nullable<PlayerMessageData> RoomDataUtil::GetCurrentPlayerMessageData()
{
    const auto player = VexaNetworkRealTime::LocalPlayer();
    if (!VexaNetworkRealTime::InRoom() || !player || !player->Properties.contains(u"player_message_data"_s))
        return {};
    return Read<PlayerMessageData>(player->Properties, "player_message_data");
}

void RoomDataUtil::GetRoomVoiceAdder()
{
    const auto room = VexaNetworkRealTime::CurrentRoom();
    if (!room || !room->Properties.contains(u"voice_addr"_s))
        return;
    const QStringList parts = room->Properties.at(u"voice_addr"_s).split(u':');
    bool isPort = false;
    const int port = parts.value(1).toUShort(&isPort);
    if (!isPort)
        return DebugUtil::LogError("RoomDataUtil", "GetRoomVoiceAdder",
                                   parts.join(u':') + u" is not an address"_s);
    OnlineCoreManager::Instance->roomVoiceIp = parts.first();
    OnlineCoreManager::Instance->roomVoicePort = port;
}

bool RoomDataUtil::IsIn(RoomState state)
{
    const auto room = GetCurrentRoomMetaData();
    return room && room->RoomState == state;
}

bool RoomDataUtil::IsValidToHokm()
{
    const auto round = GetCurrentRoomRoundData();
    const auto khal = round ? EnumFrom<KhalType>(round->CurrentSymbol) : std::nullopt;
    return khal && *khal <= KhalType::WaitingForHokm;
}

KhalType RoomDataUtil::GetKhalType(const RoomRoundData &round)
{
    const auto khal = EnumFrom<KhalType>(round.CurrentSymbol);
    if (!khal)
        throw std::invalid_argument("unknown trump \"" + round.CurrentSymbol.toStdString() + '"');
    return *khal;
}

const RoomOnlinePlayer *RoomDataUtil::Find(const std::vector<RoomOnlinePlayer> &players, const QString &id)
{
    return EnumerableUtil::First(players, &RoomOnlinePlayer::PlayerId, id);
}

std::vector<RoomOnlinePlayer>
RoomDataUtil::SortByJoinOrder(const std::map<QString, RoomOnlinePlayer> &players)
{
    std::vector<RoomOnlinePlayer> sorted;
    for (const auto &[id, player] : players)
        sorted.push_back(player);
    std::ranges::sort(sorted, {}, [](const RoomOnlinePlayer &player) {
        return std::pair(player.FirstJoinOrder, player.PlayerId);
    });
    return sorted;
}

bool RoomDataUtil::IsHokmKhalTypeChanged(const Seen &seen, const RoomRoundData &now)
{
    return GetKhalType(now) > KhalType::WaitingForHokm &&
           (!seen || now.Round > seen->Round || GetKhalType(*seen) <= KhalType::WaitingForHokm);
}

std::vector<PlayCard> RoomDataUtil::NewCards(const Seen &seen, const RoomRoundData &now,
                                             std::vector<PlayCard> RoomRoundData::*list)
{
    std::vector<PlayCard> cards = now.*list;
    if (seen)
        std::erase_if(cards,
                      [&](const PlayCard &card) { return std::ranges::count((*seen).*list, card) > 0; });
    else if (GetKhalType(now) == KhalType::WaitingForHokm)
        cards.clear();
    return cards;
}

bool RoomDataUtil::IsChooseCardStarted(const Seen &seen, const RoomRoundData &now)
{
    return Opened(seen, now, &RoomRoundData::IsChoosingCardStarted);
}

bool RoomDataUtil::IsDuelStarted(const Seen &seen, const RoomRoundData &now)
{
    return Opened(seen, now, &RoomRoundData::IsDuelStarted);
}

bool RoomDataUtil::IsNewRoundStartedWithNewHokm(const Seen &seen, const RoomRoundData &now)
{
    return seen && seen->Round && seen->Round < now.Round && GetKhalType(now) != KhalType::WaitingForHokm;
}

bool RoomDataUtil::SendData(const RoomOnlinePlayer &player)
{
    return SendRecord("OnPlayerJoinData", player);
}

bool RoomDataUtil::SendPlayCard(const PlayCard &card)
{
    return SendRecord("OnPlayCard", card);
}

bool RoomDataUtil::SendPlayerSynced()
{
    return TellServer("OnPlayerSynced");
}

bool RoomDataUtil::SendStartRoom()
{
    return TellServer("OnPlayerStartRoom");
}

bool RoomDataUtil::SendRemovePlayerFromWaitPanel(const QString &playerId)
{
    return TellServer("OnPlayerRemoveFromWaitPanel", playerId);
}

bool RoomDataUtil::SendChooseHokm(KhalType khalType)
{
    return TellServer("OnChooseHokm", khalType);
}

bool RoomDataUtil::SendPredict(TeamType team)
{
    return TellServer("OnPredict", team);
}

bool RoomDataUtil::SendPredict(const QString &winnerId)
{
    return TellServer("OnPredict", TeamType::None, winnerId);
}

bool RoomDataUtil::SendDonation(DonationType type, int amount)
{
    return TellServer(type == DonationType::Coin ? "OnDonateCoin" : "OnDonate", amount);
}

bool RoomDataUtil::SendEmojiReaction(int emojiIndex)
{
    return TellPlayers("OnEmojiReaction", RpcActions::Other, emojiIndex);
}

bool RoomDataUtil::SendInGameMessage(int id)
{
    return TellPlayers("OnInGameMessage", RpcActions::All, id);
}

bool RoomDataUtil::SendVisitorReaction(ReactionType reactionType)
{
    return TellPlayers("OnPlayerReactionReceived", RpcActions::Other, reactionType);
}

bool RoomDataUtil::SendVisitorComment(int commentIndex)
{
    return TellPlayers("OnPlayerCommentReceived", RpcActions::Other, commentIndex);
}

bool RoomDataUtil::SendLowConnectionReport(const QString &playerId)
{
    return InRoom("SendLowConnectionReport", [&](const RealTimeRoom &room, const QString &) {
        const RoomNotifyData notice{ .Type = RoomNotifyType::ReportPlayer };
        return room.SendData(VexaNetworkSerializationUtil::Serialize(notice).toUtf8(),
                             { .TargetPlayers = std::vector{ playerId } },
                             VNRPlexoConnection::SendType::Reliable);
    });
}
