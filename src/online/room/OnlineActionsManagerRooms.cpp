#include "OnlineActionsManager.h"

#include "OnlineCoreManager.h"
#include "OnlineHokmRoomManager.h"
#include "RoomDataUtil.h"
#include "RoomOptionUtil.h"
#include "core/config/AppSetting.h"
#include "core/util/DebugUtil.h"
#include "core/util/EnumerableUtil.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/ClanPlay.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/lobby/OnlineVipUIHelper.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "player/OwnPlayer.h"
#include "stage/LazyScreen.h"

using namespace Qt::StringLiterals;
using VexaNetworkRealTimePlexo::RealTimeRoomInfo;

namespace {

using Rooms = std::vector<RealTimeRoomInfo>;

const OnlineGameModeInfo &Map()
{
    return *Shared<OnlineGameModeInfo>(OnlineEntry::Current().map);
}

// Clan duels are played against other clans, private duels within the player's own clan.
bool SuitsDuel(const RealTimeRoomInfo &room, const QString &gameMode)
{
    static const std::set<QString> open{ u"GlobalDuel"_s, u"GlobalDuelV2"_s };
    static const std::set<QString> clans{ u"HokmDuel"_s, u"FourStonesDuel"_s, u"ClassicLudoDuel"_s };
    const auto has = [&](const QString &key) { return room.Properties.contains(key); };
    if (open.contains(gameMode))
        return has(u"game_mode"_s) && room.Properties.at(u"game_mode"_s) == gameMode;
    const bool isPrivate = gameMode.startsWith(u"Private"_s);
    if (!isPrivate && !clans.contains(gameMode))
        throw std::out_of_range("unknown duel " + gameMode.toStdString());
    const QString ownClan = ClanPlay::Own().id;
    return has(u"clan_id"_s) && (room.Properties.at(u"clan_id"_s) == ownClan) == isPrivate;
}

// The list may still be the response to an earlier request for another map.
bool SuitsGame(const RealTimeRoomInfo &room, const QString &gameMode)
{
    const auto mode = room.Properties.find(u"game_mode"_s);
    return mode != room.Properties.end() && mode->second == gameMode;
}

// If the game has started, he could only watch.
bool TakesPlayers(const RealTimeRoomInfo &room)
{
    const auto data = RoomDataUtil::GetRoomMetaData(room.Properties);
    return data && data->RoomState == RoomState::Waiting && data->RoomPassword.isEmpty();
}

bool IsDuel(const OnlineGameModeInfo &map)
{
    return map.mapType == MapType::ClanWars ||
           (map.mapType == MapType::Zize && map.subMapType == MapType::Duel);
}

Rooms SuitingRooms(const Rooms &all)
{
    const OnlineGameModeData &wish = OnlineCoreManager::Instance->currentGameModeData;
    const bool isDuel = IsDuel(Map());
    Rooms suiting;
    std::ranges::copy_if(all, std::back_inserter(suiting), [&](const RealTimeRoomInfo &room) {
        const bool isTried = std::ranges::find(wish.triedRooms, room.Id()) != wish.triedRooms.end();
        return !isTried && TakesPlayers(room) &&
               (isDuel ? SuitsDuel(room, wish.gameMode) : SuitsGame(room, wish.gameMode));
    });
    return suiting;
}

// Moves to the room where most players wait. If several have equally many, all players prefer the same one,
// so that two players don't just swap rooms.
void GoToOthers(const Rooms &rooms)
{
    const auto rank = [](const RealTimeRoomInfo &room) { return std::pair(-room.PlayerCount(), room.Id()); };
    const auto best = std::ranges::min_element(rooms, {}, rank);
    if (best == rooms.end() || rank(*best) >= rank(*VexaNetworkRealTime::CurrentRoom()))
        return;
    OnlineHokmRoomManager::Instance->LeaveWaitingRoom();
    OnlineCoreManager::Instance->JoinNormalRandomRoom(*best);
}

// For a returning player whose seat is gone: searches for another game on the same map, at its own price.
void SearchInstead(const QString &gameMode)
{
    if (!OnlineHokmHelper::Instance->PayPrice(Map(), {}, true))
        return;
    if (OnlineHokmHelper::IsDuel())
        OnlineHokmHelper::VexaNetworkJoinDuelRoom(gameMode);
    else
        OnlineHokmHelper::VexaNetworkJoinRoom(gameMode);
}

}

// Beginners always get a new room, with computer players.
void OnlineActionsManager::OnRoomListReceived(const Rooms &roomList)
{
    const auto core = OnlineCoreManager::Instance;
    const auto open = [&](const char *why) {
        DebugUtil::LogNormal("OnlineActionsManager", "OnRoomListReceived", QString::fromLatin1(why));
        core->EnqueueAction(OnlinePipeAction::JoinRandomFailed, [this] { OnJoinRandomFailed(); });
    };
    try {
        if (TakesRoomList(roomList))
            return;
        if (!core->isSearching && OnlineUIManager::Instance->VIP_LobbyPanel->ActiveInScene())
            return OnlineVipUIHelper::Instance->RoomUIUpdate(roomList);
        if (OnlineHokmRoomManager::Instance->IsAlone())
            return Guarded("Looking for other rooms", [&] { GoToOthers(SuitingRooms(roomList)); });
        if (!std::exchange(core->isSearching, false))
            return; // he has cancelled, or already has a seat
        const Rooms suiting = SuitingRooms(roomList);
        if (suiting.empty())
            open("Create New Room");
        else if (OwnPlayer::instance->Level <= OnlineHokmHelper::OnlineMaxLevelAi())
            open("Create New Room Due To Level Condition");
        else
            core->JoinNormalRandomRoom(EnumerableUtil::PickRandom(suiting));
    } catch (const std::exception &failure) {
        DebugUtil::LogException(failure, "OnlineActionsManager", "OnRoomListReceived");
        open("Create New Room On Error");
    }
}

void OnlineActionsManager::OnJoinRandomFailed()
{
    try {
        const OnlineGameModeData &request = OnlineCoreManager::Instance->currentGameModeData;
        if (request.gameMode.isEmpty() || OnlineHokmRoomManager::Instance->CachedRoomMetaData)
            return; // he has cancelled, or already has a seat
        if (const auto late = VexaNetworkRealTime::CurrentRoom())
            late->LeaveRoom(false); // the response to a search that he has cancelled
        const auto option = RoomOptionUtil::GenerateRoomOption(request, Map().IsDuel());
        if (!option)
            OnlineUIHelper::Instance->ShowCatchWarningUI();
        else if (!VexaNetworkRealTime::CreateRoom(RoomOptionUtil::GetRoomType(request.roomType), option))
            OnlineWaitUIHelper::Instance->CancelWaitForPlay(false);
    } catch (const std::exception &failure) {
        DebugUtil::LogException(failure, "OnlineActionsManager", "OnJoinRandomFailed");
        OnlineUIHelper::Instance->ShowCatchWarningUI();
        Leave(false);
    }
}

void OnlineActionsManager::OnCreateRoomFailed(int errorCode, const QString &message)
{
    DebugUtil::LogError("OnlineActionsManager", "OnCreateRoomFailed",
                        u"Cant CreateRoom, ErrorCode: %1 - ErrorMessage: %2"_s.arg(errorCode).arg(message));
    const auto request = std::exchange(OnlineCoreManager::Instance->currentGameModeData, {});
    if (request.gameMode.isEmpty())
        return; // he has cancelled
    if (errorCode == -307)
        LeaveWithWarning();
    else
        OnlineUIHelper::Instance->ShowCatchWarningUI();
}

void OnlineActionsManager::OnJoinRoomFailed(int errorCode, const QString &message)
{
    DebugUtil::LogError("OnlineActionsManager", "OnJoinRoomFailed",
                        u"Cant JoinRoom, ErrorCode: %1 - ErrorMessage: %2"_s.arg(errorCode).arg(message));
    const auto ui = OnlineUIHelper::Instance;
    const auto request = std::exchange(OnlineCoreManager::Instance->currentGameModeData, {});
    if (request.gameMode.isEmpty())
        return;                                       // he has cancelled
    const bool isPicked = request.roomName.isEmpty(); // by the game, from the list of waiting rooms
    if (errorCode == -302 && !isPicked) {
        ui->ShowJoinFailedUI();
    } else if (errorCode == -303 || errorCode == -302 || (errorCode == -304 && isPicked)) {
        if (request.roomType == RoomType::Vip || request.roomType == RoomType::Custom)
            OnlineWaitUIHelper::Instance->ShowRoomIsFullUI();
        else if (isPicked)
            OnlineCoreManager::Instance->FindNormalRandomRoom(request);
        else
            SearchInstead(request.gameMode);
    } else if (errorCode == -304) {
        ui->ShowWrongPasswordUI(OnlineEntry::Current().room == request.roomName);
    } else if (errorCode == -307) {
        LeaveWithWarning();
    } else {
        ui->ShowCatchWarningUI();
    }
    OnlineEntry::Refuse();
}

void OnlineActionsManager::LeaveWithWarning()
{
    OnlineUIHelper::Instance->ShowCatchWarningPopup();
    Leave(true);
}
