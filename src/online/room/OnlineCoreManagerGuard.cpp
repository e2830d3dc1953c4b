#include "OnlineCoreManager.h"

#include "OnlineHokmRoomManager.h"
#include "RoomDataUtil.h"
#include "core/util/EnumeratorUtil.h"
#include "net/services/rooms/RealTimePlayer.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

// A player with a slow connection must not hold up a table: his hand is locked until the connection is
// faster, and he is removed from a room that still waits for players.

namespace {

// Spectators may have a slow connection. Nobody is checked if the room's data can't be read.
bool IsPlaying()
{
    const auto players = RoomDataUtil::GetCurrentRoomPlayers();
    if (!players)
        return false;
    const auto *me = RoomDataUtil::Find(players->OnlinePlayers, VexaNetworkRealTime::LocalPlayer()->Id);
    return !me || me->PlayerType != OnlinePlayerType::Visitor;
}

void Tell()
{
    Panels::instance->ShowNotice(
        { u"Your connection is too slow to play"_s, u"اینترنتت برای بازی خیلی کند است"_s });
}

}

bool OnlineCoreManager::IsSlow() const
{
    return VexaNetworkRealTime::Ping() > playerLockHand;
}

void OnlineCoreManager::CheckConnection()
{
    if (!VexaNetworkRealTime::InRoom() || !VexaNetworkRealTime::IsConnected())
        return;
    if (IsSlow()) {
        if (!popupCheck)
            StartTask(popupCheck,
                      EnumeratorUtil::RunAfter(3 * defaultCanPlayWaitTime, [this] { CheckPopup(); }));
        if (!lockCheck)
            StartTask(lockCheck, EnumeratorUtil::RunAfter(defaultCanPlayWaitTime, [this] { CheckLock(); }));
    } else if (!canPlayGame) {
        canPlayGame = true;
        if (!OnlineHokmRoomManager::Instance->isWaitingToUnlockHand)
            OnlineUIHelper::Instance->UnlockHand();
    }
}

void OnlineCoreManager::CheckLock()
{
    if (!VexaNetworkRealTime::InRoom() || !IsPlaying())
        return;
    canPlayGame = !IsSlow();
    if (OnlineHokmRoomManager::Instance->isWaitingToUnlockHand)
        return;
    if (canPlayGame)
        return OnlineUIHelper::Instance->UnlockHand();
    const auto room = RoomDataUtil::GetCurrentRoomMetaData();
    if (room && room->RoomState == RoomState::Waiting && VexaNetworkRealTime::IsConnected()) {
        Tell();
        OnlineUIHelper::Instance->KickPlayerOut(false, false, false);
        OnlineWaitUIHelper::Instance->CloseWaitingPanel();
    }
    OnlineUIHelper::Instance->LockHand();
}

void OnlineCoreManager::CheckPopup()
{
    if (VexaNetworkRealTime::InRoom() && VexaNetworkRealTime::IsConnected() && IsSlow() && IsPlaying())
        Tell();
}
