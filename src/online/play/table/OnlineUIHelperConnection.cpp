#include "OnlineHokmHelper.h"
#include "OnlineUIHelper.h"
#include "look/Caption.h"
#include "look/Phrase.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/SavedSeat.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameMode.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/room/OnlineCoreManager.h"
#include "online/room/RoomDataUtil.h"
#include "online/visitors/OnlineVisitorUIHelper.h"
#include "player/PlayerPanels.h"
#include "stage/LazyScreen.h"

using namespace Qt::StringLiterals;

namespace {

constexpr float SecondsToReconnect = 20;

const Words ConnectingAgain{
    u"The connection is lost\nReconnecting…"_s,
    u"ارتباط قطع شد\nداریم دوباره وصل می‌شویم…"_s
};
const Words Connected{ u"Connected again"_s, u"دوباره وصل شدی"_s };
const Words Disconnected{ u"You've lost the connection to the server."_s, u"ارتباطت با سرور قطع شد."_s };

bool NeedsUpdate()
{
    return OnlineCoreManager::Instance->realTimeVersion < OnlineHokmHelper::VexaNetworkVersion();
}

}

void OnlineUIHelper::ShowCatchWarningPopup()
{
    ShowPopupUI(Phrase::WentWrong);
}

void OnlineUIHelper::ShowCatchWarningUI()
{
    SayOnWaitPage(Phrase::WentWrong);
}

void OnlineUIHelper::ShowNeedsUpdateUI()
{
    SayOnWaitPage({ u"Please update the game!"_s, u"بازی را به‌روز کن!"_s });
}

void OnlineUIHelper::ShowInternalErrorUI()
{
    DisableMaps(true);
    if (!OnlineEntry::Current().hasBegun)
        return;
    KickPlayerOut(false, false, false);
    OnlineWaitUIHelper::Instance->CloseWaitingPanel();
    ShowPopupUI(Disconnected);
}

void OnlineUIHelper::ShowCreateRoomUI()
{
    ShowWaitPageControllerUI(true, { u"Opening the table…"_s, u"میز باز می‌شود…"_s });
}

void OnlineUIHelper::ShowJoinFailedUI()
{
    const auto lobby = OnlineUIManager::Instance;
    const OnlineEntry &entry = OnlineEntry::Current();
    const bool wasRejoining = SavedSeat::Find().has_value();
    SavedSeat::Forget();
    SayOnWaitPage({ u"The game is over!"_s, u"بازی تمام شده است!"_s });
    lobby->OpenOnlineGamePanel();
    if (wasRejoining || entry.watches)
        return; // the player didn't come from the list of rooms
    if (!entry.map || (!entry.map->VIP && !entry.map->ignoreVip))
        return;
    lobby->OpenVipPanel();
    lobby->UpdateRoomList();
}

void OnlineUIHelper::ClosePasswordUI()
{
    OnlineUIManager::Instance->CloseVipPanel();
    OnlineUIManager::Instance->passwordPanel->SetActive(false);
}

void OnlineUIHelper::ShowWrongPasswordUI(bool canTryAgain)
{
    const Words wrong{ u"Wrong password!"_s, u"رمز اشتباه است!"_s };
    const auto lobby = OnlineUIManager::Instance;
    if (!canTryAgain)
        return SayOnWaitPage(wrong);
    OnlineWaitUIHelper::Instance->CloseWaitingPanel();
    lobby->OpenOnlineGamePanel();
    lobby->OpenVipPanel();
    lobby->passwordPanel->SetActive(true);
    lobby->passwordErrorTxt->SetWords(wrong);
    lobby->passwordErrorTxt->SetActive(true);
}

// The game may have ended in the meantime.
void OnlineUIHelper::ShowConnectedUI()
{
    if (RoomDataUtil::IsGameStarted() || RoomDataUtil::IsGameEnded())
        ShowWaitPageControllerUI(false, Connected, 1);
    DisableMaps(false);
}

bool OnlineUIHelper::IsCutOff()
{
    return VexaNetworkRealTime::CurrentState() == VNRPlexoConnection::PlayerState::Connecting &&
           (RoomDataUtil::IsGameStarted() || OnlineGameManager::Instance->IsOnlinePanelOpen());
}

void OnlineUIHelper::ShowConnectingUI()
{
    const bool plays = RoomDataUtil::IsGameStarted();
    if (!plays && !OnlineGameManager::Instance->IsOnlinePanelOpen())
        return;
    OnlineWaitUIHelper::Instance->DisableUIPlayerPlaces();
    OnlineVisitorUIHelper::Instance->OnClickCloseBtns();
    if (plays)
        ShowWaitPageControllerUI(true, ConnectingAgain);
    DisableMaps(true);
}

// The player is also told if only the waiting page is open, wherever he came from.
void OnlineUIHelper::ShowTimeOutUI()
{
    if (!OnlineEntry::Current().hasBegun && !OnlineGameManager::Instance->IsOnlinePanelOpen() &&
        !OnlineWaitUIHelper::Instance->waitPanel->ActiveInScene())
        return;
    SayOnWaitPage(Phrase::NoServer);
    OnlineHokmHelper::Instance->DisconnectedFromOnline();
    PlayerPanels::instance->OpenPanel(PlayerPanels::instance->mainMenu);
    Reconnecting(true);
}

// Covers the maps that need a connection while it is lost.
void OnlineUIHelper::DisableMaps(bool mode)
{
    StopTask(reconnecting);
    const bool outdated = NeedsUpdate();
    const auto reason = !mode      ? DisableReasonType::None
                        : outdated ? DisableReasonType::UpdateGame
                                   : DisableReasonType::LowConnection;
    for (const auto &card : OnlineUIManager::Instance->gameModes) {
        if (card->info->isVexaNetworkRoom)
            card->SetDisableCoverReason(reason, true);
    }
    if (RoomDataUtil::IsGameStarted())
        return;
    if (!mode) {
        if (OnlineGameManager::Instance->IsOnlinePanelOpen() &&
            (!OnlineEntry::Current().isDirect || VexaNetworkRealTime::InRoom()))
            ShowWaitPageControllerUI(false, Connected, 1);
    } else if (!VexaNetworkRealTime::IsConnected() && !outdated) {
        ShowWaitPageControllerUI(true, ConnectingAgain);
        StartTask(reconnecting, WatchReconnecting());
    }
}

Task OnlineUIHelper::WatchReconnecting()
{
    co_await Seconds(SecondsToReconnect);
    if (!OnlineGameManager::Instance->IsOnlinePanelOpen())
        co_return; // he has given up, and is elsewhere by now
    ShowWaitPageControllerUI(false, Disconnected, 2);
    KickPlayerOut(SavedSeat::Find().has_value(), false, true); // his seat is kept
}
