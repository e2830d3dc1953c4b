#include "OnlineVipUIHelper.h"

#include "CustomRoomHelper.h"
#include "OnlineGameManager.h"
#include "OnlineGameModeInfo.h"
#include "OnlineUIManager.h"
#include "core/store/PlayerData.h"
#include "look/FetchedList.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/room/RoomDataUtil.h"
#include "online/room/RoomOptionUtil.h"
#include "online/visitors/LiveRoomHelper.h"
#include "online/visitors/OnlineVisitorUIHelper.h"
#include "player/BasePlayer.h"
#include "player/OwnPlayer.h"
#include "server/settings/VexaServicesSetting.h"

#include <algorithm>

using namespace Qt::StringLiterals;
using VexaNetworkRealTimePlexo::RealTimeRoomInfo;

namespace {

struct ListedRoom {
    RealTimeRoomInfo room;
    RoomMetaData data;
    RoomPlayersData players;

    // Whether he has left this game, so that the computer plays for him.
    bool IsLeftBy(const QString &player) const
    {
        return std::ranges::any_of(players.OnlinePlayers, [&](const RoomOnlinePlayer &each) {
            return each.PlayerType == OnlinePlayerType::Bot && each.PlayerId == player;
        });
    }
    int Synced(OnlinePlayerType type) const
    {
        return int(std::ranges::count_if(players.OnlinePlayers, [type](const RoomOnlinePlayer &each) {
            return each.PlayerType == type && each.PlayerState == OnlinePlayerState::Synced;
        }));
    }
};

// One place is taken by the room's server, so two must be free.
bool HasPlace(const ListedRoom &listed)
{
    return listed.room.MaxPlayer() - int(listed.players.OnlinePlayers.size()) >= 2;
}

bool CanBeJoined(const ListedRoom &listed, const QString &me)
{
    const auto &kicked = listed.data.KickedPlayerInWaiting;
    const bool isForBeginners = listed.data.HaveFirstPlayAi;
    return HasPlace(listed) && listed.data.RoomState == RoomState::Waiting &&
           std::ranges::find(kicked, me) == kicked.end() &&
           (isForBeginners || OwnPlayer::instance->Level > OnlineHokmHelper::OnlineMaxLevelAi());
}

bool CanBeWatched(const ListedRoom &listed, const QString &me)
{
    return HasPlace(listed) && listed.data.RoomState == RoomState::Started && !listed.IsLeftBy(me);
}

}

void OnlineVipUIHelper::SetVipOptions(const OnlineGameModeInfo &map)
{
    isVisitor = false;
    nameEn = map.name;
    nameFa = map.nameFa;
    hasVisitorWarning = map.haveVisitor;
}

void OnlineVipUIHelper::OnClickVipRoomList(bool visitor)
{
    if (isVisitor == visitor)
        return;
    isVisitor = visitor;
    GetVipRooms();
}

void OnlineVipUIHelper::GetVipRooms()
{
    if (!std::exchange(hearsRetry, true))
        On(rooms, &FetchedList::retryAsked, [] { OnlineUIManager::Instance->UpdateRoomList(); });
    if (!VexaNetworkRealTime::IsConnected())
        return rooms->ShowFailure();
    rooms->Clear();
    const auto lobby = OnlineGameManager::Instance;
    VexaNetworkRealTime::FindRooms(
        RoomOptionUtil::GetRoomType(RoomType::Vip),
        { { u"have_visitor"_s, OnlineEntry::Current().map->haveVisitor ? u"True"_s : u"False"_s },
          { u"game_mode"_s, OnlineEntry::Current().map->id },
          { u"publisher"_s, NameOf(VexaServices::Setting().publisher) } },
        false);
}

// Rooms with the most players come first. Those that can't be read are skipped.
void OnlineVipUIHelper::RoomUIUpdate(const std::vector<RealTimeRoomInfo> &found)
{
    const QString me = PlayerData::OwnId();
    const auto type = isVisitor ? OnlinePlayerType::Visitor : OnlinePlayerType::Player;
    std::multimap<int, RealTimeRoomInfo, std::greater<>> byPlayers;
    for (const RealTimeRoomInfo &room : found) {
        const auto data = RoomDataUtil::GetRoomMetaData(room.Properties);
        const auto players = RoomDataUtil::GetRoomPlayersData(room.Properties);
        if (!data || !players)
            continue;
        const ListedRoom listed{ room, *data, *players };
        if (isVisitor ? CanBeWatched(listed, me) : CanBeJoined(listed, me))
            byPlayers.emplace(listed.Synced(type), room);
    }
    std::vector<RealTimeRoomInfo> shown;
    for (const auto &[players, room] : byPlayers)
        shown.push_back(room);
    if (isVisitor)
        return rooms->Show<LiveRoomHelper>(shown, [](LiveRoomHelper &card, const RealTimeRoomInfo &room) {
            card.InitWithVexaNetwork(room);
        });
    rooms->Show<VIP_Room>(shown,
                          [](VIP_Room &row, const RealTimeRoomInfo &room) { row.InitWithVexaNetwork(room); });
}

void VIP_Room::InitWithVexaNetwork(const RealTimeRoomInfo &room)
{
    roomInfo = room;
    const auto data = RoomDataUtil::GetRoomMetaData(room.Properties);
    const auto people = RoomDataUtil::GetRoomPlayersData(room.Properties);
    const QString me = PlayerData::OwnId();
    const ListedRoom listed{ room, *data, *people };
    const bool hasBegun = data->RoomState == RoomState::Preparing || data->RoomState == RoomState::Started;

    roomName = data->RoomName;
    fee = data->RoomFee;
    seats = data->PlayersCount;
    playerCount = room.PlayerCount() - (room.MasterClientId() == room.Id());
    haveSarasNaras = data->HaveSarasAndNaras;
    haveVoice = data->HavePlayerVoice;
    hasVisitor = data->HaveVisitor;
    isCustom = data->RoomType == RoomType::Custom || data->RoomType == RoomType::King ||
               OnlineEntry::Current().map->isCustom;
    isOwnGame = hasBegun && listed.IsLeftBy(me);
    joinAsVisitor = hasBegun && !isOwnGame;
    isLock = !joinAsVisitor && (room.IsPrivate() || !data->RoomPassword.isEmpty());
    const auto score = hasBegun ? RoomDataUtil::GetRoomRoundData(room.Properties) : Nullable<RoomRoundData>();
    round = score ? score->TeamARoundScore + score->TeamBRoundScore + 1 : 0;

    std::vector<RoomOnlinePlayer> shown = hasBegun ? data->OrderedRoomOnlinePlayers : people->OnlinePlayers;
    std::erase_if(shown, [&](const RoomOnlinePlayer &each) { return hasBegun && each.PlayerId == me; });
    for (size_t i = 0; i < players.size(); ++i) {
        players.at(i)->SetActive(i < shown.size());
        if (i < shown.size())
            players.at(i)->PlayerSetup(
                PlayerLook::Of(shown.at(i)),
                { .particles = false,
                  .creator = data->StartRoomManually && shown.at(i).FirstJoinOrder == 1 });
    }
}

void VIP_Room::JoinRoom()
{
    const auto lobby = OnlineGameManager::Instance;
    const auto forms = OnlineUIManager::Instance;
    if (!lobby->IsConnected(*OnlineEntry::Current().map))
        return;
    OnlineEntry::Current().room = roomInfo->Id();
    if (isCustom)
        return CustomRoomHelper::Instance->OpenRoomPreviewPanel(*roomInfo, isLock);
    if (!joinAsVisitor && !OnlineHokmHelper::Instance->PayPrice(*OnlineEntry::Current().map, {}, true))
        return;
    if (isLock)
        return forms->OpenPasswordPanel(roomName, roomInfo->Id());
    forms->CloseVipPanel();
    OnlineHokmHelper::VexaNetworkJoinOrCreateRoom(
        { .name = roomName, .id = roomInfo->Id(), .joinAsVisitor = joinAsVisitor });
}

// Lets a chat moderator visit the table.
void VIP_Room::OnClickAdminBtn()
{
    JoinRoom();
}

#include "moc_OnlineVipUIHelper.cpp"
