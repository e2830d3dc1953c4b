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

// A player whose link is too slow must not hold up a table: his hand is locked until it is faster, and out of
// a room that still waits for players he is taken.

namespace {

// Nothing is asked of spectators, nor where the room can't be read.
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
        { u"You Can't Play Because Of Slow Connection"_s, u"به دلیل کندی اینترنت نمیتوانید بازی کنید"_s });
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
