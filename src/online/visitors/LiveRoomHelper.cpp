#include "LiveRoomHelper.h"

#include "core/store/PlayerData.h"
#include "core/util/EnumerableUtil.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/room/RoomDataUtil.h"
#include "platform/ValueOr.h"
#include "player/BasePlayer.h"
#include "player/OwnPlayer.h"
#include "shop/MarketManager.h"
#include "stage/popup/LoadingPanelHelper.h"

#include <algorithm>

using namespace Qt::StringLiterals;

void LiveRoomHelper::ShowPlayers(const RoomMetaData &data, const RoomPlayersData &people)
{
    const auto &seated = data.OrderedRoomOnlinePlayers;
    seats = int(seated.size());
    for (size_t i = 0; i < players.size(); ++i) {
        players[i]->SetActive(i < seated.size());
        if (i < seated.size())
            players[i]->PlayerSetup(
                PlayerLook::Of(seated[i]),
                { .particles = false, .creator = data.StartRoomManually && seated[i].FirstJoinOrder == 1 });
    }
    sarasNaras = data.HaveSarasAndNaras;
    const auto *me = RoomDataUtil::Find(people.OnlinePlayers, PlayerData::OwnId());
    if (!me || me->PlayerType != OnlinePlayerType::Bot)
        visitorCount = int(std::ranges::count_if(people.OnlinePlayers, [](const RoomOnlinePlayer &each) {
            return each.PlayerType == OnlinePlayerType::Visitor &&
                   each.PlayerState == OnlinePlayerState::Synced;
        }));
}

void LiveRoomHelper::SetPrediction(const RealTimeRoomInfo &from)
{
    const auto made = RoomDataUtil::GetPlayersPredictionData(from.Properties);
    const auto *own = made ? EnumerableUtil::First(made->RoomPlayerPredictions,
                                                   &RoomPlayerPrediction::PlayerId, PlayerData::OwnId())
                           : nullptr;
    const TeamType team = own ? own->Prediction : TeamType::None;
    yourPredictTeam = team == TeamType::TeamA ? u"A"_s : team == TeamType::TeamB ? u"B"_s : QString();
}

void LiveRoomHelper::ShowRound(const RealTimeRoomInfo &from)
{
    const auto round = RoomDataUtil::GetRoomRoundData(from.Properties);
    currentRound = round ? int(round->Round) : 0;
    if (!round)
        return;
    teamAscore = round->TeamARoundScore;
    teamBscore = round->TeamBRoundScore;
    adminBtn = OwnPlayer::instance->isChatAdmin;
}

void LiveRoomHelper::InitWithVexaNetwork(const RealTimeRoomInfo &roomInfo)
{
    const auto data = RoomDataUtil::GetRoomMetaData(roomInfo.Properties);
    const auto people = RoomDataUtil::GetRoomPlayersData(roomInfo.Properties);
    if (!data || !people)
        return;
    room = roomInfo;
    roomName = data->RoomName;
    ShowPlayers(*data, *people);
    yourPredictTeam = QString();
    if (data->LastPredictRound > 0)
        SetPrediction(roomInfo);
    ShowRound(roomInfo);
}

void LiveRoomHelper::InitInCinema(const RealTimeRoomInfo &roomInfo)
{
    const auto data = RoomDataUtil::GetRoomMetaData(roomInfo.Properties);
    if (!data || !RoomDataUtil::GetCategoryType(roomInfo.Properties) ||
        !RoomDataUtil::GetCategorySubType(roomInfo.Properties))
        return;
    InitWithVexaNetwork(roomInfo);
    roomFee = data->RoomType == RoomType::Custom ? data->RoomFee : -1;
    if (!MarketManager::CanPredict())
        yourPredictTeam = QString();
}

void LiveRoomHelper::JoinRoom()
{
    const auto lobby = OnlineGameManager::Instance;
    if (!lobby->IsConnected(*OnlineEntry::Current().map))
        return;
    OnlineEntry::Current().room = room->Id();
    OnlineUIManager::Instance->CloseVipPanel();
    OnlineHokmHelper::VexaNetworkJoinOrCreateRoom(
        { .name = roomName, .id = room->Id(), .joinAsVisitor = true });
}

// This card may be destroyed before the server responds. The loading page closes with the last callback that
// holds it.
void LiveRoomHelper::JoinRoomFromCinema()
{
    if (!OnlineGameManager::Instance->LeaveLastRoom())
        return;
    const QString mapId = ValueOr(room->Properties, u"game_mode"_s);
    const auto loading = std::make_shared<LoadingPage>();
    const OnlineEntry fromFeed{ .back = [] { emit OnlineUIManager::Instance->LiveRoomsAsked({}); } };
    OnlineGameManager::Instance->ConnectToServer(fromFeed, [loading, fromFeed, mapId, id = room->Id()] {
        emit OnlineGameManager::Instance->SitsDown();
        OnlineGameManager::Instance->JoinLiveRoom(id, mapId, fromFeed);
    });
}

void LiveRoomHelper::OnClickPinLive()
{
    Pins(*room);
}

#include "moc_LiveRoomHelper.cpp"
