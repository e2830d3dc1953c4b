#include "OnlineCoreManager.h"

#include "OnlineActionsManager.h"
#include "RoomOptionUtil.h"
#include "core/util/DebugUtil.h"
#include "net/services/rooms/RealTimeRoomInfo.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "platform/Shared.h"
#include "player/OwnPlayer.h"

using namespace Qt::StringLiterals;

// If the request can't be sent, the player stops waiting. After a misuse, such as still being in a room, he
// starts over in the lobby or at home.
template <class Send>
void OnlineCoreManager::Ask(const char *operation, bool goToMainMenu, const Send &send)
{
    bool isSent = false;
    try {
        isSent = send();
        DebugUtil::LogNormal("OnlineCoreManager", operation, isSent ? u"Done!"_s : u"Fail!"_s);
    } catch (const std::exception &failure) {
        DebugUtil::LogException(failure, "OnlineCoreManager", operation);
        OnlineUIHelper::Instance->KickPlayerOut(false, false, goToMainMenu);
    }
    if (isSent)
        return;
    OnlineUIHelper::Instance->ShowCatchWarningPopup();
    OnlineWaitUIHelper::Instance->CloseWaitingPanel();
    if (OnlineActionsManager::IsReturning())
        return; // that request is repeated after the reconnect
    currentGameModeData = {};
    OnlineEntry::Refuse();
}

void OnlineCoreManager::TakeRequest(const OnlineGameModeData &request)
{
    OnlineGameManager &lobby = *OnlineGameManager::Instance;
    const OnlineGameModeInfo &map = *Shared<OnlineGameModeInfo>(OnlineEntry::Current().map);
    OnlineEntry::Current().hasBegun = true; // the list of rooms stays open while he tries other ways
    OwnPlayer::instance->gameMode = GameMode::Online;
    lobby.maxPlayersPerRoom = map.playersCount ? map.playersCount : 4;
    isSearching = false;
    currentGameModeData = request;
    currentGameModeData.haveAi = (lobby.needAI && request.roomType != RoomType::Duel) ||
                                 (map.tournament && lobby.tournamentAI) || IsDevelopment;
}

void OnlineCoreManager::CreateRoom(const char *operation, const OnlineGameModeData &request)
{
    Ask(operation, request.roomType == RoomType::Custom, [&] {
        TakeRequest(request);
        const auto option = RoomOptionUtil::GenerateRoomOption(currentGameModeData);
        const bool isSent =
            option && VexaNetworkRealTime::CreateRoom(RoomOptionUtil::GetRoomType(request.roomType), option);
        if (isSent)
            OnlineUIHelper::Instance->ShowCreateRoomUI();
        else
            OnlineUIManager::Instance->OpenVipPanel();
        return isSent;
    });
}

void OnlineCoreManager::FindRoom(const char *operation, const OnlineGameModeData &request)
{
    Ask(operation, false, [&] {
        TakeRequest(request);
        return isSearching = ListRooms();
    });
}

bool OnlineCoreManager::ListRooms() const
{
    const OnlineGameModeData &wish = currentGameModeData;
    return VexaNetworkRealTime::FindRooms(
        RoomOptionUtil::GetRoomType(wish.roomType),
        { { u"game_mode"_s, wish.gameMode }, { u"publisher"_s, wish.publisher } }, false);
}

void OnlineCoreManager::JoinRoom(const OnlineGameModeData &request)
{
    Ask("JoinRoom", true, [&] {
        TakeRequest(request);
        const bool isSent = VexaNetworkRealTime::JoinRoom(request.roomName, request.password);
        if (isSent)
            OnlineUIHelper::Instance->ShowWaitPageControllerUI(
                true, { u"Joining the game…"_s, u"در حال پیوستن به بازی…"_s });
        return isSent;
    });
}

void OnlineCoreManager::JoinNormalRandomRoom(const VexaNetworkRealTimePlexo::RealTimeRoomInfo &room)
{
    Ask("JoinNormalRandomRoom", true, [&] {
        currentGameModeData.triedRooms.push_back(room.Id());
        return VexaNetworkRealTime::JoinRoom(room.Id());
    });
}
