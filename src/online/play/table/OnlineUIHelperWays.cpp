#include "OnlineHokmHelper.h"
#include "OnlineUIHelper.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "offline/OfflineUIHelper.h"
#include "online/play/lobby/CategoryManager.h"
#include "online/play/lobby/CustomRoomHelper.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameMode.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/play/lobby/PrivateDuelHelper.h"
#include "online/room/OnlineCoreManager.h"
#include "online/room/OnlineHokmRoomManager.h"
#include "online/room/RoomDataUtil.h"
#include "online/visitors/LiveRoomHelper.h"
#include "platform/services/Clipboard.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "stage/Later.h"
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

// --- off the table

// Who only watches is gone at once; a player is warned first.
void OnlineUIHelper::OnClickHomeBtn(SceneObject *popup)
{
    if (OwnPlayer::instance->gameMode == GameMode::Online && Game::CheckIsVisitor())
        LeaveTable();
    else
        OfflineUIHelper::Instance->OnClickHomeBtn(popup);
}

// That it is lost was counted when it began.
void OnlineUIHelper::LeaveTable()
{
    static const QStringList duels{ u"HokmDuel"_s, u"GlobalDuelV2"_s, u"FourStonesDuel"_s };
    const QString map = OnlineGameManager::Instance->gameMode;
    if (!Game::VexaNetworkRoom)
        return;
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
    ShowPopupUI({ u"RoomId Copied"_s, u"شناسه میز شما کپی شد"_s });
}

void OnlineUIHelper::OffSetting()
{
    const auto ui = PlayerPanels::instance;
    if (ui->inGameSetting->ActiveSelf())
        ui->OpenPopup(ui->inGameSetting);
}

void OnlineUIHelper::KickPlayerOut(bool inactive, bool needCoolDown, bool goToMainMenu)
{
    if (Game::Instance->IsEnding())
        return; // he leaves from there
    const bool watched = Game::CheckIsVisitor();
    const bool hasPlayed = RoomDataUtil::IsGameStarted() && !watched && !inactive;
    if (hasPlayed)
        HokmGameManger::Instance->CheckForForceStuff();
    LeaveGame(inactive, needCoolDown && !watched, goToMainMenu);
    if (hasPlayed)
        HokmGameManger::Instance->VisitShop();
}

// An inactive player can come back: what he needs for it stays.
void OnlineUIHelper::LeaveGame(bool inactive, bool needCoolDown, bool goToMainMenu)
{
    const auto games = OnlineGameManager::Instance;
    const bool cameFromFeed = LiveRoomHelper::CinemaJoinAsVisitor;
    if (!inactive)
        ResetRejoinProperties();
    OnlineGameManager::ResetPlayWithFriends(); // he has followed the invitation
    const auto card = games->activeGameMode;
    games->activeGameMode = nullptr;
    ResetFlags();
    OnlineHokmRoomManager::Instance->Dispose(inactive);
    syncingWaitBackground->SetActive(false);
    OffSetting();
    StopAllTasks();
    if (card && needCoolDown)
        card->CoolDown(-1);
    if (goToMainMenu || PrivateDuelHelper::CancelJoin) {
        GoToMainMenu = true;
        OwnPlayer::instance->gameMode = GameMode::Offline;
        emit games->LobbyLeft();
        PlayerPanels::instance->OpenPanel(PlayerPanels::instance->mainMenu);
        Reconnecting(inactive);
    } else {
        OpenOnlinePanel();
    }
    if (cameFromFeed)
        emit OnlineUIManager::Instance->LiveRoomsAsked({});
}

void OnlineUIHelper::OpenOnlinePanel()
{
    OnlineUIManager::Instance->CloseVipPanel();
    OwnPlayer::instance->gameMode = GameMode::Online;
    OnlineUIManager::Instance->OpenOnlineGamePanel();
    emit OnlineGameManager::Instance->LobbyEntered();
}

// --- and back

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
    RejoinPanel(!QString(Game::RejoinRoomId).isEmpty());
}

void OnlineUIHelper::RejoinPanel(bool active)
{
    if (active)
        Game::VexaNetworkRoom = true;
    rejoinPanel->SetActive(active);
}

// Without a connection a no only means "later": the lobby asks again.
void OnlineUIHelper::RejoinToOldRoom(bool rejoin)
{
    rejoinPanel->SetActive(false);
    if (!rejoin) {
        Game::VexaNetworkRoom = false;
        if (!unreachable)
            ResetRejoinProperties();
        return;
    }
    // The one of his room: he may have looked at others since.
    const auto map = OnlineUIManager::Instance->MapOf(Game::RejoinRoomName);
    if (!map)
        return ShowJoinFailedUI(); // it is no longer played
    CategoryManager::Instance->RejoinToCategory(map->mapType, true, false, [this, map] {
        if (QString(Game::RejoinRoomId).isEmpty() || VexaNetworkRealTime::InRoom())
            return; // he has been there by now, or has sat down elsewhere
        SelectRejoinGameMode(map);
        OnlineUIManager::Instance->OpenOnlineGamePanel();
        RejoinRoom();
    });
}

// As it was chosen then.
void OnlineUIHelper::SelectRejoinGameMode(const std::shared_ptr<OnlineGameModeInfo> &map)
{
    const auto games = OnlineGameManager::Instance;
    games->info = map;
    games->gameMode = map->id;
    games->activeGameMode = OnlineUIManager::Instance->CardOf(map->id);
    OwnPlayer::instance->gameMode = GameMode::Online;
    Game::RejoinMapName = map->id;
    games->SetRejoinMode(map->LayoutType());
    Game::SetRoomType(map->isCustom ? RoomType::Custom : RoomType::Normal);
    if (map->isCustom) {
        CustomRoomHelper::Instance->InitRoom(Game::RejoinFee, Game::RejoinWinCondition, Game::RejoinRoomPass,
                                             Game::RejoinPlayerCount);
        CustomRoomHelper::Instance->SetCurrentRoomInfo();
    }
    HokmGameManger::Instance->SetGameWinCondition(map->condiotion);
}

void OnlineUIHelper::RejoinRoom()
{
    ShowWaitPageControllerUI(true, { u"Returning to the game ..."_s, u"درحال بازگشت به بازی ..."_s });
    OnlineGameModeData request{ .roomType = RoomType::Normal,
                                .password = Game::RejoinRoomPass,
                                .roomName = Game::RejoinRoomId,
                                .gameMode = Game::RejoinRoomName };
    if (Game::GetRoomType() == RoomType::Custom) {
        request.roomType = RoomType::Custom;
        request.condition = Game::RejoinWinCondition;
        request.fee = Game::RejoinFee;
        request.playersCount = quint8(int(Game::RejoinPlayerCount));
    }
    OnlineCoreManager::Instance->JoinRoom(request);
}

void OnlineUIHelper::ResetRejoinProperties()
{
    Game::RejoinRoomId = QString();
    Game::RejoinRoomName = QString();
    Game::RejoinRoomPass = QString();
    Game::RejoinIsChatAdmin = false;
}
