#include "OnlineHokmRoomManager.h"

#include "RoomDataUtil.h"
#include "net/services/rooms/RealTimePlayer.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/SavedSeat.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "online/visitors/OnlineVisitorUIHelper.h"
#include "online/voice/VisitorVoiceManager.h"

using namespace Qt::StringLiterals;

namespace {

QString LocalId()
{
    return VexaNetworkRealTime::LocalPlayer()->Id;
}

bool IsVisitor(const RoomOnlinePlayer *player)
{
    return player && player->PlayerType == OnlinePlayerType::Visitor;
}

}

void OnlineHokmRoomManager::SetsOnlineRoomPlayers(const RoomRecords &now)
{
    for (const RoomOnlinePlayer &player : now.players.OnlinePlayers) {
        if (!IsVisitor(&player) || RoomDataUtil::Find(now.room.OrderedRoomOnlinePlayers, player.PlayerId))
            RoomOnlinePlayers.emplace(player.PlayerId, player);
    }
}

// Before the game starts, shows who has joined or left the waiting room; the player sees himself first. If
// the room has a new creator, everybody is shown again.
void OnlineHokmRoomManager::CheckPlayersData(const RoomRecords &now)
{
    if (now.room.RoomState != RoomState::Waiting && now.room.RoomState != RoomState::Preparing)
        return;
    auto players = now.players.OnlinePlayers;
    const bool hasNewCreator = std::ranges::any_of(players, [this](const RoomOnlinePlayer &player) {
        const auto known = RoomOnlinePlayers.find(player.PlayerId);
        return known != RoomOnlinePlayers.end() && known->second.FirstJoinOrder != player.FirstJoinOrder;
    });
    std::vector<QString> gone;
    for (const auto &[id, player] : RoomOnlinePlayers) {
        if (hasNewCreator || !RoomDataUtil::Find(players, id))
            gone.push_back(id);
    }
    for (const QString &id : gone)
        RemovePlayerFromWaitingUI(now, id);
    const QString localId = LocalId();
    if (!RoomDataUtil::Find(players, localId))
        return;
    std::ranges::sort(players, {}, [&](const RoomOnlinePlayer &player) {
        return std::tuple(player.PlayerId != localId, player.FirstJoinOrder, player.PlayerId);
    });
    for (const RoomOnlinePlayer &player : players)
        AddPlayerToWaitingUI(now, player);
    OnlineWaitUIHelper::Instance->ShowTeams(now.room, players);
}

// If a room is started manually, its creator may remove the others.
void OnlineHokmRoomManager::AddPlayerToWaitingUI(const RoomRecords &now, const RoomOnlinePlayer &player)
{
    if (!RoomOnlinePlayers.emplace(player.PlayerId, player).second)
        return;
    const auto isFirst = [&](const RoomOnlinePlayer &who) {
        return now.room.StartRoomManually && who.FirstJoinOrder == 1;
    };
    const QString localId = LocalId();
    const bool isMe = player.PlayerId == localId;
    const bool canRemove = !isMe && isFirst(*RoomDataUtil::Find(now.players.OnlinePlayers, localId));
    const auto panel = OnlineWaitUIHelper::Instance;
    panel->SetWaitingRoomData(now.room);
    panel->SetUIPlayer(now.room, now.players, player, isMe, canRemove, isFirst(player));
}

void OnlineHokmRoomManager::RemovePlayerFromWaitingUI(const RoomRecords &now, const QString &playerId)
{
    RoomOnlinePlayers.erase(playerId);
    OnlineWaitUIHelper::Instance->ResetUIPlayer(now.room, now.players, playerId);
}

// The server plays for empty seats. Beginners aren't shown which of the others are computer players.
void OnlineHokmRoomManager::CheckPlayersState(const RoomRecords &now)
{
    for (const RoomOnlinePlayer &seat : now.room.OrderedRoomOnlinePlayers) {
        const auto *player = RoomDataUtil::Find(now.players.OnlinePlayers, seat.PlayerId);
        if (player && !IsVisitor(player))
            continue;
        OnlineUIHelper::Instance->ShowOtherPlayerSyncingUI(false, seat.PlayerId);
        OnlineHokmHelper::Instance->ChangeIsBot(seat.PlayerId, !now.room.HaveFirstPlayAi);
    }
    for (const RoomOnlinePlayer &player : now.players.OnlinePlayers) {
        if (IsVisitor(&player))
            continue;
        OnlineUIHelper::Instance->ShowOtherPlayerSyncingUI(player.PlayerState == OnlinePlayerState::Syncing,
                                                           player.PlayerId);
        OnlineHokmHelper::Instance->ChangeIsBot(player.PlayerId, player.PlayerType == OnlinePlayerType::Bot &&
                                                                     !now.room.HaveFirstPlayAi);
    }
}

void OnlineHokmRoomManager::CheckVisitorsData(const RoomRecords &now)
{
    if (now.room.RoomState != RoomState::Started)
        return;
    auto watching = now.players.OnlinePlayers;
    std::erase_if(watching, [](const RoomOnlinePlayer &each) {
        return !IsVisitor(&each) || each.PlayerState == OnlinePlayerState::Left;
    });
    const auto *me = RoomDataUtil::Find(now.players.OnlinePlayers, LocalId());
    const auto spectators = OnlineVisitorUIHelper::Instance;
    spectators->SetVisitorUI(now.room.HaveVisitor, IsVisitor(me), int(watching.size()));
    if (IsVisitor(me))
        SavedSeat::Forget(); // he has no game to come back to
    if (IsVisitor(me) && now.room.HaveVisitorVoice) {
        VisitorVoiceManager::Instance->Init();
        VisitorVoiceManager::Instance->AddVisitorListToVoiceList(watching);
    }
    if (me && now.room.HaveVisitor)
        spectators->VisitorListSetupInGame(std::move(watching), IsVisitor(me));
}

// A spectator sees the cards as the one who opened the room has them.
void OnlineHokmRoomManager::CheckCardIndexes(const RoomRecords &now)
{
    const bool isSeated = RoomDataUtil::Find(now.room.OrderedRoomOnlinePlayers, LocalId());
    if (!isSeated && now.room.CardIndex != -1 && now.room.BackCardIndex != -1)
        OnlineUIHelper::Instance->SetVisitorCardIndexes(now.room.CardIndex, now.room.BackCardIndex);
}

void OnlineHokmRoomManager::OnRemotePlayerLeftRoom(const QString &playerId, bool)
{
    if (RoomDataUtil::IsGameStarted())
        SeatIsAway(playerId);
}

void OnlineHokmRoomManager::OnRemotePlayerStateChanged(const QString &playerId, PlayerState state)
{
    if (state == PlayerState::Connected)
        OnlineUIHelper::Instance->ShowLowConnectionUI(false, playerId);
    else if (state == PlayerState::Connecting)
        SeatIsAway(playerId);
}

void OnlineHokmRoomManager::SeatIsAway(const QString &playerId)
{
    OnlineHokmHelper::Instance->ChangeIsBot(playerId, true);
    OnlineUIHelper::Instance->ShowOtherPlayerSyncingUI(false, playerId);
    const auto players = RoomDataUtil::GetCurrentRoomPlayers();
    if (players && !IsVisitor(RoomDataUtil::Find(players->OnlinePlayers, playerId)))
        OnlineUIHelper::Instance->ShowLowConnectionUI(true, playerId);
}
