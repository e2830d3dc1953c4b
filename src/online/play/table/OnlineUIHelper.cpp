#include "OnlineUIHelper.h"

#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "hokm/rooms/RoomRoundData.h"
#include "look/Say.h"
#include "platform/Unbuilt.h"
#include "platform/ui/Clips.h"
#include "stage/Later.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"

void OnlineUIHelper::ShowPopupUI(const Words &words, bool canShowTournamentIcon)
{
    errorText->SetWords(words);
    errorPanelTournamentIcon.SetActive(canShowTournamentIcon);
    errorPanel->SetActive(true);
    errorPanel->PlayFromStart();
}

void OnlineUIHelper::LockHand()
{
    HokmGameManger::Instance->hokmUIHelper->LockHand(true);
}

void OnlineUIHelper::UnlockHand()
{
    HokmGameManger::Instance->hokmUIHelper->LockHand(false);
}

void OnlineUIHelper::ShowWaitPageControllerUI(bool, const Words &, float)
{
    UNBUILT("OnlineUIHelper::ShowWaitPageControllerUI");
}

void OnlineUIHelper::ShowPlayerMessageUI(const PlayerMessageData &)
{
    UNBUILT("OnlineUIHelper::ShowPlayerMessageUI");
}

void OnlineUIHelper::ShowCatchWarningPopup()
{
    UNBUILT("OnlineUIHelper::ShowCatchWarningPopup");
}

void OnlineUIHelper::ShowCatchWarningUI()
{
    UNBUILT("OnlineUIHelper::ShowCatchWarningUI");
}

void OnlineUIHelper::ShowNeedsUpdateUI()
{
    UNBUILT("OnlineUIHelper::ShowNeedsUpdateUI");
}

void OnlineUIHelper::ShowInternalErrorUI()
{
    UNBUILT("OnlineUIHelper::ShowInternalErrorUI");
}

void OnlineUIHelper::ShowCreateRoomUI()
{
    UNBUILT("OnlineUIHelper::ShowCreateRoomUI");
}

void OnlineUIHelper::ShowJoinFailedUI()
{
    UNBUILT("OnlineUIHelper::ShowJoinFailedUI");
}

void OnlineUIHelper::ClosePasswordUI()
{
    UNBUILT("OnlineUIHelper::ClosePasswordUI");
}

void OnlineUIHelper::ShowWrongPasswordUI()
{
    UNBUILT("OnlineUIHelper::ShowWrongPasswordUI");
}

void OnlineUIHelper::ShowConnectedUI()
{
    UNBUILT("OnlineUIHelper::ShowConnectedUI");
}

void OnlineUIHelper::ShowConnectingUI()
{
    UNBUILT("OnlineUIHelper::ShowConnectingUI");
}

void OnlineUIHelper::ShowTimeOutUI()
{
    UNBUILT("OnlineUIHelper::ShowTimeOutUI");
}

void OnlineUIHelper::DisableMaps(bool)
{
    UNBUILT("OnlineUIHelper::DisableMaps");
}

void OnlineUIHelper::ShowSyncingUI(bool)
{
    UNBUILT("OnlineUIHelper::ShowSyncingUI");
}

void OnlineUIHelper::ShowOtherPlayerSyncingUI(bool, const QString &)
{
    UNBUILT("OnlineUIHelper::ShowOtherPlayerSyncingUI");
}

void OnlineUIHelper::ResetOtherPlayerSyncingUI()
{
    UNBUILT("OnlineUIHelper::ResetOtherPlayerSyncingUI");
}

void OnlineUIHelper::ShowLowConnectionUI(bool, const QString &)
{
    UNBUILT("OnlineUIHelper::ShowLowConnectionUI");
}

void OnlineUIHelper::ShowEmojiReaction(int, const QString &)
{
    UNBUILT("OnlineUIHelper::ShowEmojiReaction");
}

void OnlineUIHelper::ShowTextReaction(int, const QString &)
{
    UNBUILT("OnlineUIHelper::ShowTextReaction");
}

void OnlineUIHelper::ShowInGameMessage(int, const QString &)
{
    UNBUILT("OnlineUIHelper::ShowInGameMessage");
}

void OnlineUIHelper::SetPing(int)
{
    UNBUILT("OnlineUIHelper::SetPing");
}

void OnlineUIHelper::SetOnlinePlayerInfoPopupText(int, int, int, int)
{
    UNBUILT("OnlineUIHelper::SetOnlinePlayerInfoPopupText");
}

void OnlineUIHelper::SetPlayersCountInRoom(int, int, const QString &)
{
    UNBUILT("OnlineUIHelper::SetPlayersCountInRoom");
}

void OnlineUIHelper::SetAllPlayersUI(int, int)
{
    UNBUILT("OnlineUIHelper::SetAllPlayersUI");
}

void OnlineUIHelper::SetInGameInfo(int, int, bool, bool)
{
    UNBUILT("OnlineUIHelper::SetInGameInfo");
}

void OnlineUIHelper::SetVisitorCardIndexes(int, int)
{
    UNBUILT("OnlineUIHelper::SetVisitorCardIndexes");
}

void OnlineUIHelper::ResetCardIndexes()
{
    UNBUILT("OnlineUIHelper::ResetCardIndexes");
}

void OnlineUIHelper::ResetFlags()
{
    UNBUILT("OnlineUIHelper::ResetFlags");
}

Task OnlineUIHelper::ShowHokmUI(RoomMetaData)
{
    UNBUILT("OnlineUIHelper::ShowHokmUI");
    co_return;
}

void OnlineUIHelper::DisableHokmUI()
{
    UNBUILT("OnlineUIHelper::DisableHokmUI");
}

void OnlineUIHelper::PlayHokmAnimation(KhalType, bool)
{
    UNBUILT("OnlineUIHelper::PlayHokmAnimation");
}

Task OnlineUIHelper::ShowRemoveCardUI()
{
    UNBUILT("OnlineUIHelper::ShowRemoveCardUI");
    co_return;
}

Task OnlineUIHelper::RemoveCard(PlayCard)
{
    UNBUILT("OnlineUIHelper::RemoveCard");
    co_return;
}

void OnlineUIHelper::StartChoosingCard(const ShuffledCard &, const QString &)
{
    UNBUILT("OnlineUIHelper::StartChoosingCard");
}

void OnlineUIHelper::Give2PlayersCard(const ShuffledCard &, const QString &)
{
    UNBUILT("OnlineUIHelper::Give2PlayersCard");
}

Task OnlineUIHelper::ChooseCard(PlayCard)
{
    UNBUILT("OnlineUIHelper::ChooseCard");
    co_return;
}

void OnlineUIHelper::WantCard(bool)
{
    UNBUILT("OnlineUIHelper::WantCard");
}

bool OnlineUIHelper::SendCard(const QString &, int)
{
    UNBUILT("OnlineUIHelper::SendCard");
    return false;
}

void OnlineUIHelper::ResetDuel()
{
    UNBUILT("OnlineUIHelper::ResetDuel");
}

void OnlineUIHelper::OnClickHomeBtn(SceneObject *)
{
    UNBUILT("OnlineUIHelper::OnClickHomeBtn");
}

void OnlineUIHelper::OffSetting()
{
    UNBUILT("OnlineUIHelper::OffSetting");
}

void OnlineUIHelper::KickPlayerOut(bool, bool, bool)
{
    UNBUILT("OnlineUIHelper::KickPlayerOut");
}

void OnlineUIHelper::LeaveGame(bool, bool, bool)
{
    UNBUILT("OnlineUIHelper::LeaveGame");
}

void OnlineUIHelper::OpenOnlinePanel()
{
    UNBUILT("OnlineUIHelper::OpenOnlinePanel");
}

void OnlineUIHelper::CheckRejoin()
{
    UNBUILT("OnlineUIHelper::CheckRejoin");
}

void OnlineUIHelper::RejoinPanel(bool)
{
    UNBUILT("OnlineUIHelper::RejoinPanel");
}

void OnlineUIHelper::RejoinToOldRoom(bool)
{
    UNBUILT("OnlineUIHelper::RejoinToOldRoom");
}

void OnlineUIHelper::SelectRejoinGameMode()
{
    UNBUILT("OnlineUIHelper::SelectRejoinGameMode");
}

void OnlineUIHelper::RejoinRoom()
{
    UNBUILT("OnlineUIHelper::RejoinRoom");
}

void OnlineUIHelper::ResetRejoinProperties()
{
    UNBUILT("OnlineUIHelper::ResetRejoinProperties");
}

#include "moc_OnlineUIHelper.cpp"
