#include "OnlineWaitUIHelper.h"

#include "platform/Unbuilt.h"
#include "stage/Later.h"
#include "table/BasePlayer.h"

void OnlinePlayer::Remove()
{
    UNBUILT("OnlinePlayer::Remove");
}

void OnlineWaitUIHelper::ResetUIPlayers(const RoomMetaData &room, const RoomPlayersData &players)
{
    UNBUILT("OnlineWaitUIHelper::ResetUIPlayers");
}

void OnlineWaitUIHelper::SetUIPlayer(const RoomMetaData &room, const RoomPlayersData &players, const RoomOnlinePlayer &player, bool isMe, bool canRemove, bool isCreator)
{
    UNBUILT("OnlineWaitUIHelper::SetUIPlayer");
}

void OnlineWaitUIHelper::ResetUIPlayer(const RoomMetaData &room, const RoomPlayersData &players, const QString &id)
{
    UNBUILT("OnlineWaitUIHelper::ResetUIPlayer");
}

void OnlineWaitUIHelper::SetRemainingPlayers(const RoomMetaData &room, const RoomPlayersData &players)
{
    UNBUILT("OnlineWaitUIHelper::SetRemainingPlayers");
}

void OnlineWaitUIHelper::SetUIPlayerPlaces()
{
    UNBUILT("OnlineWaitUIHelper::SetUIPlayerPlaces");
}

void OnlineWaitUIHelper::DisableUIPlayerPlaces()
{
    UNBUILT("OnlineWaitUIHelper::DisableUIPlayerPlaces");
}

void OnlineWaitUIHelper::ResetRemoveButton(bool canRemovePlayer)
{
    UNBUILT("OnlineWaitUIHelper::ResetRemoveButton");
}

void OnlineWaitUIHelper::SetWaitingRoomData(const RoomMetaData &room)
{
    UNBUILT("OnlineWaitUIHelper::SetWaitingRoomData");
}

void OnlineWaitUIHelper::ShowMessage(const Words &words)
{
    UNBUILT("OnlineWaitUIHelper::ShowMessage");
}

void OnlineWaitUIHelper::OpenWaitingPanel()
{
    UNBUILT("OnlineWaitUIHelper::OpenWaitingPanel");
}

void OnlineWaitUIHelper::CloseWaitingPanel()
{
    UNBUILT("OnlineWaitUIHelper::CloseWaitingPanel");
}

Task OnlineWaitUIHelper::CloseAfter(float seconds)
{
    UNBUILT("OnlineWaitUIHelper::CloseAfter");
    co_return;
}

void OnlineWaitUIHelper::CloseWaitForStart()
{
    UNBUILT("OnlineWaitUIHelper::CloseWaitForStart");
}

void OnlineWaitUIHelper::ShowReadyGameUI()
{
    UNBUILT("OnlineWaitUIHelper::ShowReadyGameUI");
}

void OnlineWaitUIHelper::ShowRoomIsFullUI()
{
    UNBUILT("OnlineWaitUIHelper::ShowRoomIsFullUI");
}

void OnlineWaitUIHelper::CancelWaitForPlay(bool inactive)
{
    UNBUILT("OnlineWaitUIHelper::CancelWaitForPlay");
}

void OnlineWaitUIHelper::ClosingWaitPanel(bool inactive)
{
    UNBUILT("OnlineWaitUIHelper::ClosingWaitPanel");
}

void OnlineWaitUIHelper::OnLeaveGameButtonClicked(bool needCoolDown)
{
    UNBUILT("OnlineWaitUIHelper::OnLeaveGameButtonClicked");
}

void OnlineWaitUIHelper::OnClickStartRoom()
{
    UNBUILT("OnlineWaitUIHelper::OnClickStartRoom");
}

#include "moc_OnlineWaitUIHelper.cpp"
