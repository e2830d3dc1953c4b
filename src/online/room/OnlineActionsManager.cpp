#include "OnlineActionsManager.h"

#include "OnlineCoreManager.h"
#include "OnlineHokmRoomManager.h"
#include "core/records/ReplyRecords.h"
#include "core/util/DebugUtil.h"
#include "net/services/chat/VexaNetworkChat.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/SavedSeat.h"
#include "online/play/lobby/CategoryManager.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "server/api/Ask.h"
#include "server/api/OnlineOperations.h"
#include "server/settings/VexaServicesSetting.h"
#include "stage/LazyScreen.h"

using namespace Qt::StringLiterals;
using VNRPlexoConnection::ConnectErrorCodes;
using VNRPlexoConnection::PlayerState;

void OnlineActionsManager::OpenPanelIfAwaited()
{
    if (!VexaNetworkRealTime::InRoom() &&
        (OnlineGameManager::Instance->IsEntering() || OnlineGameManager::Instance->IsOnlinePanelOpen()))
        OnlineGameManager::Instance->OpenOnlinePanel(1);
}

// Whether he has requested a room, and has no response yet.
bool OnlineActionsManager::IsAsking()
{
    return !VexaNetworkRealTime::InRoom() &&
           !OnlineCoreManager::Instance->currentGameModeData.gameMode.isEmpty();
}

// The same for the room where his seat is kept.
bool OnlineActionsManager::IsReturning()
{
    const QString asked = OnlineCoreManager::Instance->currentGameModeData.roomName;
    return IsAsking() && !asked.isEmpty() && asked == SavedSeat::Room();
}

void OnlineActionsManager::Leave(bool inactive)
{
    OnlineUIHelper::Instance->KickPlayerOut(inactive, false, true);
    OnlineWaitUIHelper::Instance->CloseWaitingPanel();
}

void OnlineActionsManager::OnConnected()
{
    OpenPanelIfAwaited();
}

void OnlineActionsManager::OnDisconnected()
{
    DebugUtil::LogNormal("OnlineActionsManager", "OnDisconnected",
                         u"Current Player Disconnected From VexaNetwork"_s);
    OnlineHokmRoomManager::Instance->Dispose(true);
    if (!std::exchange(canSwitchServer, false))
        OnlineUIHelper::Instance->ShowTimeOutUI();
}

void OnlineActionsManager::OnConnectFail(int errorCode, const QString &message)
{
    DebugUtil::LogError(
        "OnlineActionsManager", "OnConnectFail",
        u"Cant Connect To Server, ErrorCode: %1 - ErrorMessage: %2"_s.arg(errorCode).arg(message));
    if (errorCode == int(ConnectErrorCodes::InvalidAppVersion))
        OnlineUIHelper::Instance->ShowNeedsUpdateUI();
    else if (errorCode == int(ConnectErrorCodes::InternalError))
        OnlineUIHelper::Instance->ShowInternalErrorUI();
    else if (errorCode == int(ConnectErrorCodes::InvalidAppToken))
        OnlineGameManager::Instance->CheckRestrictions(); // tells the server his address, which may be new
}

void OnlineActionsManager::OnLocalPlayerStateChanged(PlayerState playerState)
{
    DebugUtil::LogNormal("OnlineActionsManager", "OnLocalPlayerStateChanged", NameOf(playerState));
    if (playerState == PlayerState::Connected) {
        const bool isLost = std::exchange(wasAsking, false) && IsAsking(); // there will be no response
        const bool asksAgain = isLost && IsReturning();
        if (isLost && !asksAgain)
            OnlineGameManager::Instance->CancelWaitForPlay();
        if (OnlineWaitUIHelper::Instance->waitPanel->ActiveInScene())
            OpenPanelIfAwaited();
        OnlineCoreManager::Instance->StopConnectWatch();
        OnlineUIHelper::Instance->ShowConnectedUI();
        if (asksAgain)
            OnlineCoreManager::Instance->JoinRoom(OnlineCoreManager::Instance->currentGameModeData);
    } else if (playerState == PlayerState::Connecting) {
        wasAsking = IsAsking();
        OnlineUIHelper::Instance->ShowConnectingUI();
    } else if (playerState == PlayerState::TimeOutOrDisconnected) {
        Leave(true);
    }
}

void OnlineActionsManager::OnTimeout()
{
    if (!VexaNetworkRealTime::IsConnected())
        OnlineUIHelper::Instance->ShowTimeOutUI();
}

void OnlineActionsManager::ShowAfterLoginUI()
{
    OnlineGameManager::Instance->OpenOnlinePanel(0.1f);
    if (!counting)
        StartTask(counting, CountPlayers());
}

Task OnlineActionsManager::CountPlayers()
{
    while (true) {
        if (VexaServices::IsConnected() && !PlayerPanels::instance->table->ActiveInScene() &&
            !VexaNetworkRealTime::InRoom() && OwnPlayer::CanShowOnlineCounter()) {
            if (const auto counters = co_await Ask<CounterResponse>(Social::GetCountersAction))
                Guarded("Showing the player counts", [&] { ShowCounters(*counters); });
        }
        co_await Seconds(float(OnlineCoreManager::Instance->tableCountUpdateInterval));
    }
}

void OnlineActionsManager::ShowCounters(const CounterResponse &counters)
{
    for (const auto &[category, maps] : counters.GameModesCounter) {
        for (const CounterCacheItemData &map : maps)
            OnlineUIHelper::Instance->SetPlayersCountInRoom(map.RoomCounter, map.PlayersCount, map.GameMode);
    }
    for (const auto &[category, count] : counters.CategoriesCounter)
        CategoryManager::SetPlayersCountInCategory(count.RoomCounter, count.PlayersCount, category);
    const int players = std::max(0, counters.AllPlayers), talking = std::max(0, counters.ChatSubscribers);
    OnlineUIHelper::Instance->SetAllPlayersUI(players, counters.AllRooms);
    OnlineUIHelper::Instance->SetOnlinePlayerInfoPopupText(players, counters.AllRooms, talking,
                                                           players - talking);
}

void OnlineActionsManager::Update(float)
{
    const bool isConnected = VexaNetworkRealTime::IsConnected() || VexaNetworkChat::CanChat();
    const int rooms = VexaNetworkRealTime::Ping();
    const std::pair ping(isConnected, rooms == -1 ? VexaNetworkChat::Ping() : rooms);
    if (ping != std::exchange(shownPing, ping))
        OnlineUIHelper::Instance->SetPing(ping.second);
}

#include "moc_OnlineActionsManager.cpp"
