#include "OnlineHokmHelper.h"
#include "OnlineUIHelper.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "offline/OfflineUIHelper.h"
#include "online/SavedSeat.h"
#include "online/play/lobby/CategoryManager.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameMode.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/room/OnlineCoreManager.h"
#include "online/room/OnlineHokmRoomManager.h"
#include "online/room/RoomDataUtil.h"
#include "platform/services/Clipboard.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "stage/LazyScreen.h"
#include "stage/StartStep.h"
#include "table/HokmGameManger.h"

#include <algorithm>

using namespace Qt::StringLiterals;

using Game = OnlineHokmHelper;

namespace {

const StartStep start(StartAt::PrivateDuel, [] {
    if (OwnPlayer::instance->online_active)
        OnlineUIHelper::Instance->CheckRejoin();
});

}

// --- leaving

// Spectators leave at once; players are warned first.
void OnlineUIHelper::OnClickHomeBtn(SceneObject *popup)
{
    if (OwnPlayer::instance->gameMode == GameMode::Online && Game::CheckIsVisitor())
        LeaveTable();
    else
        OfflineUIHelper::Instance->OnClickHomeBtn(popup);
}

// The loss was already counted when the game started.
void OnlineUIHelper::LeaveTable()
{
    static const QStringList duels{ u"HokmDuel"_s, u"GlobalDuelV2"_s, u"FourStonesDuel"_s };
    const OnlineEntry &entry = OnlineEntry::Current();
    if (!entry.hasBegun && !VexaNetworkRealTime::InRoom())
        return;
    const QString map = entry.map->id;
    if (duels.contains(map) && RoomDataUtil::IsGameStarted())
        OwnPlayer::instance->SaveLastGame(map, u"l"_s);
    KickPlayerOut(false, true, false);
    OnlineWaitUIHelper::Instance->CloseWaitingPanel();
}

void OnlineUIHelper::CopyRoomId()
{
    const QString id = Game::RoomId();
    if (id.isEmpty())
        return;
    Clipboard::SetText(id);
    ShowPopupUI({ u"Table ID copied"_s, u"شناسهٔ میز کپی شد"_s });
}

void OnlineUIHelper::OffSetting()
{
    PlayerPanels::instance->ClosePopup(PlayerPanels::instance->inGameSetting);
}

void OnlineUIHelper::KickPlayerOut(bool inactive, bool needCoolDown, bool goToMainMenu)
{
    if (Game::Instance->IsEnding())
        return; // he leaves when the end of the game has been shown
    const bool watched = Game::CheckIsVisitor();
    const bool hasPlayed = RoomDataUtil::IsGameStarted() && !watched && !inactive;
    if (hasPlayed)
        HokmGameManger::Instance->CheckForForceStuff();
    LeaveGame(inactive, needCoolDown && !watched, goToMainMenu);
    if (hasPlayed)
        HokmGameManger::Instance->VisitShop();
}

// An inactive player can return, so his seat is kept.
void OnlineUIHelper::LeaveGame(bool inactive, bool needCoolDown, bool goToMainMenu)
{
    const auto games = OnlineGameManager::Instance;
    const OnlineEntry entry = OnlineEntry::Current();
    OnlineEntry::End();
    if (!inactive)
        SavedSeat::Forget();
    ResetFlags();
    OnlineHokmRoomManager::Instance->Dispose(inactive);
    syncingWaitBackground->SetActive(false);
    OffSetting();
    StopAllTasks();
    if (const auto card = entry.map ? OnlineUIManager::Instance->CardOf(entry.map->id) : nullptr;
        card && entry.hasBegun && needCoolDown)
        card->CoolDown(-1);
    if (goToMainMenu || entry.leadsHome) {
        OwnPlayer::instance->gameMode = GameMode::Offline;
        emit games->LobbyLeft();
        PlayerPanels::instance->OpenPanel(PlayerPanels::instance->mainMenu);
        Reconnecting(inactive);
    } else {
        OpenOnlinePanel();
        if (entry.map) // after a restart, the carousel was still at its first card
            CategoryManager::Instance->ShowCard(entry.map->index);
    }
    if (entry.back)
        entry.back();
}

void OnlineUIHelper::OpenOnlinePanel()
{
    OnlineUIManager::Instance->CloseVipPanel();
    OwnPlayer::instance->gameMode = GameMode::Online;
    OnlineUIManager::Instance->OpenOnlineGamePanel();
    emit OnlineGameManager::Instance->LobbyEntered();
}

// --- returning

void OnlineUIHelper::Reconnecting(bool isReconnecting)
{
    if (!isReconnecting)
        return;
    CheckRejoin();
    unreachable = !VexaNetworkRealTime::IsConnected();
}

void OnlineUIHelper::CheckRejoin()
{
    if (OnlineHokmRoomManager::Instance->ReturnToTable())
        return;
    unreachable = false;
    RejoinPanel(SavedSeat::Find().has_value());
}

void OnlineUIHelper::RejoinPanel(bool active)
{
    rejoinPanel->SetActive(active);
}

// Without a connection, "no" only means "later": the lobby asks again.
void OnlineUIHelper::RejoinToOldRoom(bool rejoin)
{
    rejoinPanel->SetActive(false);
    const auto seat = SavedSeat::Find();
    if (!rejoin || !seat) {
        if (!unreachable)
            SavedSeat::Forget();
        return;
    }
    const auto map = OnlineUIManager::Instance->MapOf(seat->map);
    if (!map)
        return ShowJoinFailedUI(); // the map no longer exists
    OnlineGameManager::Instance->BeginEntry({ .leadsHome = map->isPrivate, .map = map, .hasBegun = true });
    CategoryManager::Instance->RejoinToCategory(map->mapType, true, [this, map] {
        const auto seat = SavedSeat::Find();
        if (!seat || VexaNetworkRealTime::InRoom())
            return; // he has returned by now, or joined another table
        OwnPlayer::instance->gameMode = GameMode::Online;
        OnlineUIManager::Instance->OpenOnlineGamePanel();
        RejoinRoom(*seat, map);
    });
}

void OnlineUIHelper::RejoinRoom(const SavedSeat &seat, const std::shared_ptr<OnlineGameModeInfo> &map)
{
    ShowWaitPageControllerUI(true, { u"Returning to the game…"_s, u"در حال برگشت به بازی…"_s });
    OnlineCoreManager::Instance->JoinRoom({ .roomType = map->isCustom ? RoomType::Custom : RoomType::Normal,
                                            .password = seat.password,
                                            .roomName = seat.room,
                                            .gameMode = seat.map });
}
