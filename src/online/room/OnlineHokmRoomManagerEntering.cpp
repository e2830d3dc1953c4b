#include "OnlineHokmRoomManager.h"

#include "DataUtil.h"
#include "OnlineCoreManager.h"
#include "OnlineHokmUISyncingManager.h"
#include "RoomDataUtil.h"
#include "core/util/DebugUtil.h"
#include "events/piggy/PiggyBankManager.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/SavedSeat.h"
#include "online/play/lobby/CustomRoomHelper.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "online/visitors/OnlineVisitorUIHelper.h"
#include "online/voice/GameVoice.h"
#include "online/voice/VisitorVoiceManager.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "table/HokmGameManger.h"

using namespace Qt::StringLiterals;

namespace {

constexpr float MaxPause = 30; // seconds between two searches for other rooms

const Words HasBegun{ u"The game has begun without you. You can watch it"_s,
                      u"بازی بدون تو شروع شد. می‌توانی تماشایش کنی"_s };
const Words GameWasOver{ u"The game is over!"_s, u"بازی تمام شده است!"_s };

QString LocalId()
{
    return VexaNetworkRealTime::LocalPlayer()->Id;
}

// Stores what the player needs to return to this room, even after a restart.
void KeepSeat()
{
    const OnlineGameModeData &request = OnlineCoreManager::Instance->currentGameModeData;
    SavedSeat::Save({ VexaNetworkRealTime::CurrentRoom()->Id(), request.gameMode, request.password });
}

// Whether the game has chosen this room, so that any other with free seats would do. Beginners stay in
// theirs.
bool WasSentHere()
{
    const OnlineGameModeData &request = OnlineCoreManager::Instance->currentGameModeData;
    return request.roomName.isEmpty() &&
           (request.roomType == RoomType::Normal || request.roomType == RoomType::Duel) &&
           OwnPlayer::instance->Level > OnlineHokmHelper::OnlineMaxLevelAi();
}

void ShowInGameInfo(const RoomMetaData &room, bool hasPrice)
{
    OnlineUIHelper::Instance->SetInGameInfo(room.RoomCondition, room.PlayersCount,
                                            room.RoomType == RoomType::Custom, hasPrice);
}

// Doesn't leave a half-built table open if the job fails. If the player cancelled before the server
// responded, he leaves the room, even if he is already searching for another one.
template <class Job>
void Try(const char *operation, const Job &job)
{
    const auto core = OnlineCoreManager::Instance;
    if (core->currentGameModeData.gameMode.isEmpty() || core->isSearching)
        return void(VexaNetworkRealTime::CurrentRoom()->LeaveRoom(false));
    DebugUtil::LogNormal("OnlineHokmRoomManager", operation, VexaNetworkRealTime::CurrentRoom()->Id());
    try {
        PiggyBankManager::instance->CanShowPiggyBank = false; // too late: another game starts
        OnlineUIHelper::Instance->ResetCardIndexes();
        OnlineUIHelper::Instance->ResetOtherPlayerSyncingUI();
        job();
    } catch (const std::exception &failure) {
        DebugUtil::LogException(failure, "OnlineHokmRoomManager", operation);
        OnlineUIHelper::Instance->ShowCatchWarningPopup();
        OnlineUIHelper::Instance->KickPlayerOut(true, false, true);
        OnlineWaitUIHelper::Instance->CloseWaitingPanel();
    }
}

}

void OnlineHokmRoomManager::OnCreatedRoom(const Properties &properties)
{
    Try("OnCreatedRoom", [&] { WaitForPlayers(RoomRecords(properties)); });
}

void OnlineHokmRoomManager::OnJoinedRoom(const Properties &properties)
{
    Try("OnJoinedRoom", [&] {
        OnlineUIHelper::Instance->ClosePasswordUI();
        const RoomRecords now(properties);
        if (now.room.RoomState == RoomState::Ended) {
            Panels::instance->ShowNotice(GameWasOver);
            OnlineUIHelper::Instance->KickPlayerOut(false, false, false);
            return OnlineWaitUIHelper::Instance->CloseWaitingPanel();
        }
        ShowInGameInfo(now.room, false);
        HokmGameManger::Instance->SetGameWinCondition(now.room.RoomCondition);
        if (now.room.RoomState != RoomState::Started)
            return WaitForPlayers(now);
        if (OnlineCoreManager::Instance->currentGameModeData.wantsSeat &&
            !RoomDataUtil::Find(now.room.OrderedRoomOnlinePlayers, LocalId()))
            Panels::instance->ShowNotice(HasBegun);
        ReJoin(now);
    });
}

// The waiting panel shows who joins.
void OnlineHokmRoomManager::WaitForPlayers(const RoomRecords &now)
{
    SavedSeat::Forget(); // the server gives up his seat elsewhere
    const auto panel = OnlineWaitUIHelper::Instance;
    // Opened again, because a last notice, such as "connected", may be about to close it.
    OnlineUIManager::Instance->WaitPageController(true, { panel->textEn, panel->textFa });
    CustomRoomHelper::Instance->ApplyRoom(now.room);
    panel->SetWaitingRoomData(now.room);
    panel->ResetUIPlayers(now.room, now.players);
    Keep(now);
    SetCurrentPlayerProperties();
    panel->SetRemainingPlayers(now.room, now.players);
    if (WasSentHere())
        StartTask(searching, SearchOtherRooms());
}

// Two players who search at the same moment find nobody, and each opens a room. So a player who is alone
// keeps looking for other rooms, unless he has started to invite friends to his.
Task OnlineHokmRoomManager::SearchOtherRooms()
{
    for (float pause = 1; !isGamePreparing; pause = std::min(2 * pause, MaxPause)) {
        co_await Seconds(pause);
        if (IsAlone())
            OnlineCoreManager::Instance->ListRooms();
    }
}

bool OnlineHokmRoomManager::IsAlone() const
{
    const auto room = VexaNetworkRealTime::CurrentRoom();
    return searching && room && room->PlayerCount() == 2 && // the server counts as one
           RoomOnlinePlayers.size() == 1 && !isGamePreparing;
}

void OnlineHokmRoomManager::LeaveWaitingRoom()
{
    StopTask(searching);
    RoomOnlinePlayers.clear();
    CachedRoomMetaData = {};
    VexaNetworkRealTime::CurrentRoom()->LeaveRoom(false);
}

// Builds the table from the room's current data. The cards of the current hand follow step by step.
void OnlineHokmRoomManager::ReJoin(const RoomRecords &now)
{
    OnlineWaitUIHelper::Instance->DisableUIPlayerPlaces();
    if (!RoomDataUtil::Find(now.players.OnlinePlayers, LocalId()))
        SetCurrentPlayerProperties();
    isGameStarted = isGamePreparing = true;
    CachedRoomRoundData = {};
    CheckCardIndexes(now);
    RoomOnlinePlayers.clear();
    SetsOnlineRoomPlayers(now);
    OnlineVisitorUIHelper::Instance->InitDonationData(now.donations);
    OnlineHokmUISyncingManager::Instance->EnqueueReJoin(now);
    Compare(now);
    if (!OnlineHokmHelper::CheckIsVisitor()) // spectators have no game to return to
        KeepSeat();
    CatchUp();
}

void OnlineHokmRoomManager::ShowWhoIsMissing(const RoomRecords &now)
{
    OnlineWaitUIHelper::Instance->SetUIPlayerPlaces();
    OnlineWaitUIHelper::Instance->SetRemainingPlayers(now.room, now.players);
}

// After a reconnect. If another hand is being played by now, the table is rebuilt.
void OnlineHokmRoomManager::OnReturned(const Properties &properties)
{
    const RoomRecords now(properties);
    const bool isPlaying = now.room.RoomState == RoomState::Started;
    if (isPlaying && CachedRoomRoundData && CachedRoomRoundData->Round != now.round.Round) {
        OnlineHokmUISyncingManager::Instance->ClearPipeline();
        ReJoin(now);
    } else {
        if (!RoomDataUtil::Find(now.players.OnlinePlayers, LocalId()))
            SetCurrentPlayerProperties();
        if (isPlaying)
            CatchUp(); // first, so that missed turns don't count as absence
        Compare(now);
        if (!isGameStarted && VexaNetworkRealTime::InRoom())
            ShowWhoIsMissing(now);
    }
    ResendLostActions(now.round);
}

// If the connection is lost now, they are sent after the reconnect.
void OnlineHokmRoomManager::SetCurrentPlayerProperties()
{
    RoomDataUtil::SendData(DataUtil::GetCurrentOnlinePlayer(VexaNetworkRealTime::LocalPlayer()->JoinOrder));
}

// From now on the seats are final, and the player can return to his.
void OnlineHokmRoomManager::CheckGameStarted(const RoomRecords &now)
{
    if (now.room.RoomState != RoomState::Started || std::exchange(isGameStarted, true))
        return;
    RoomOnlinePlayers.clear();
    SetsOnlineRoomPlayers(now);
    KeepSeat();
    ShowInGameInfo(now.room, true);
    OnlineHokmUISyncingManager::Instance->EnqueueStartGame(now);
}

// If rebuilding the table doesn't help, it isn't tried again before the next hand.
void OnlineHokmRoomManager::RebuildTable()
{
    if (!CachedRoomRoundData || CachedRoomRoundData->Round == handBuiltAnew)
        return;
    handBuiltAnew = CachedRoomRoundData->Round;
    RestartCatchUp();
}

// From another player's profile, the player can get to other pages and to the main menu. As long as his game
// runs, the main menu leads back to the table.
void OnlineHokmRoomManager::WatchWays()
{
    const auto ui = PlayerPanels::instance;
    On(ui->mainMenu, &SceneObject::ActiveChanged, [this] { StartTask(FindTable()); });
    On(ui->table, &SceneObject::ActiveChanged, [this, ui] {
        if (!ui->table->ActiveSelf())
            isAway = IsPlaying();
        else if (std::exchange(isAway, false) && IsPlaying())
            RestartCatchUp();
    });
}

Task OnlineHokmRoomManager::FindTable()
{
    co_await NextFrame();
    if (PlayerPanels::instance->mainMenu->ActiveSelf())
        ReturnToTable();
}

bool OnlineHokmRoomManager::ReturnToTable()
{
    if (!IsPlaying() || !isAway)
        return false;
    PlayerPanels::instance->OpenPanel(PlayerPanels::instance->table);
    return true;
}

void OnlineHokmRoomManager::RestartCatchUp()
{
    const auto room = VexaNetworkRealTime::CurrentRoom();
    if (!room)
        return;
    OnlineCoreManager::Instance->EnqueueAction(OnlinePipeAction::RoomPropertiesUpdate, [=, this] {
        if (room != VexaNetworkRealTime::CurrentRoom())
            return;
        OnlineHokmUISyncingManager::Instance->ClearPipeline();
        ReJoin(RoomRecords(room->Properties));
    });
}

// A returning player starts without missed turns.
void OnlineHokmRoomManager::CatchUp()
{
    notPlayCounter = 0;
    StartTask(catchingUp, DoSyncingWorks());
}

// The hand is locked until the table has caught up. It is unlocked with the next card, or at once if it is
// the player's turn.
Task OnlineHokmRoomManager::DoSyncingWorks()
{
    OnlineUIHelper::Instance->ShowSyncingUI(true);
    co_await Until([] { return !OnlineHokmUISyncingManager::Instance->IsSyncing(); });
    OnlineUIHelper::Instance->ShowSyncingUI(false);
    OnlineHokmHelper::Instance->ShowTurn();
    isWaitingToUnlockHand = CachedRoomRoundData->NextPlayerId != LocalId();
    if (isWaitingToUnlockHand)
        OnlineUIHelper::Instance->LockHand();
    RoomDataUtil::SendPlayerSynced();
}

// If the player left by himself, he is elsewhere already. Otherwise his game may have ended while he was
// disconnected.
void OnlineHokmRoomManager::OnLocalPlayerLeftRoom(bool becomeInactive)
{
    if (!CachedRoomMetaData)
        return;
    if (isGameStarted && !isGameEnded)
        Panels::instance->ShowNotice(GameWasOver);
    OnlineUIHelper::Instance->KickPlayerOut(becomeInactive, false, false);
    OnlineWaitUIHelper::Instance->CloseWaitingPanel();
}

void OnlineHokmRoomManager::Dispose(bool becomeInactive)
{
    Guarded(this, [this] { Reset(); });
    Guarded(this, [&] {
        const auto room = VexaNetworkRealTime::CurrentRoom();
        if (room && !room->LeaveRoom(becomeInactive))
            VexaNetworkRealTime::Disconnect();
    });
    Guarded(this, [] { GameVoice::Instance->Disconnect(); });
    Guarded(this, [] { VisitorVoiceManager::Instance->Dispose(); });
}

void OnlineHokmRoomManager::Reset()
{
    StopAllTasks();
    OnlineHokmUISyncingManager::Instance->ClearPipeline();
    if (OnlineCoreManager::IsDevelopment && CachedRoomMetaData)
        DebugUtil::LogNormal("OnlineHokmRoomManager", "Dispose", history.Summary());
    history.Clear();
    RoomOnlinePlayers.clear();
    ReporterPlayers.clear();
    CachedRoomMetaData = {};
    CachedRoomRoundData = {};
    CachedRoomPlayersData = {};
    lastCard = {};
    lastKhal = {};
    lastChoice = {};
    notPlayCounter = handBuiltAnew = 0;
    isWaitingToUnlockHand = isGameStarted = isGamePreparing = isGameEnded = isAway = false;
    const auto core = OnlineCoreManager::Instance;
    core->currentGameModeData = {};
    core->isSearching = false;
    core->roomVoiceIp.clear();
    core->roomVoicePort = 0;
    OnlineUIHelper::Instance->ResetCardIndexes();
    OnlineUIHelper::Instance->ResetOtherPlayerSyncingUI();
    OnlineUIHelper::Instance->ResetFlags();
    OnlineVisitorUIHelper::Instance->ResetVisitorUI();
}
