#include "OnlineHokmRoomManager.h"

#include "platform/Unbuilt.h"

void OnlineHokmRoomManager::OnCreatedRoom(const Properties &)
{
    UNBUILT("OnlineHokmRoomManager::OnCreatedRoom");
}

void OnlineHokmRoomManager::OnJoinedRoom(const Properties &)
{
    UNBUILT("OnlineHokmRoomManager::OnJoinedRoom");
}

void OnlineHokmRoomManager::OnRoomPropertiesUpdate(const Properties &)
{
    UNBUILT("OnlineHokmRoomManager::OnRoomPropertiesUpdate");
}

void OnlineHokmRoomManager::OnReturned(const Properties &)
{
    UNBUILT("OnlineHokmRoomManager::OnReturned");
}

void OnlineHokmRoomManager::OnLocalPlayerLeftRoom(bool)
{
    UNBUILT("OnlineHokmRoomManager::OnLocalPlayerLeftRoom");
}

void OnlineHokmRoomManager::OnLocalPlayerPropertiesUpdate()
{
    UNBUILT("OnlineHokmRoomManager::OnLocalPlayerPropertiesUpdate");
}

void OnlineHokmRoomManager::Dispose(bool)
{
    UNBUILT("OnlineHokmRoomManager::Dispose");
}

void OnlineHokmRoomManager::OnRemotePlayerLeftRoom(const QString &, bool)
{
    UNBUILT("OnlineHokmRoomManager::OnRemotePlayerLeftRoom");
}

void OnlineHokmRoomManager::OnRemotePlayerStateChanged(const QString &, PlayerState)
{
    UNBUILT("OnlineHokmRoomManager::OnRemotePlayerStateChanged");
}

void OnlineHokmRoomManager::OnRoomSendDataReceived(const QString &, const QByteArray &)
{
    UNBUILT("OnlineHokmRoomManager::OnRoomSendDataReceived");
}

void OnlineHokmRoomManager::PlayCardByLocalPlayer(int, int, int)
{
    UNBUILT("OnlineHokmRoomManager::PlayCardByLocalPlayer");
}

void OnlineHokmRoomManager::SetOrUpdateKhalType(KhalType)
{
    UNBUILT("OnlineHokmRoomManager::SetOrUpdateKhalType");
}

void OnlineHokmRoomManager::StartNewRound()
{
    UNBUILT("OnlineHokmRoomManager::StartNewRound");
}

void OnlineHokmRoomManager::Compare(const RoomRecords &)
{
    UNBUILT("OnlineHokmRoomManager::Compare");
}

void OnlineHokmRoomManager::Keep(const RoomRecords &)
{
    UNBUILT("OnlineHokmRoomManager::Keep");
}

void OnlineHokmRoomManager::CheckGamePreparing(const RoomRecords &)
{
    UNBUILT("OnlineHokmRoomManager::CheckGamePreparing");
}

void OnlineHokmRoomManager::CheckGameStarted(const RoomRecords &)
{
    UNBUILT("OnlineHokmRoomManager::CheckGameStarted");
}

void OnlineHokmRoomManager::CheckRoomRoundDataUpdates(const RoomRecords &)
{
    UNBUILT("OnlineHokmRoomManager::CheckRoomRoundDataUpdates");
}

void OnlineHokmRoomManager::CheckEndGame(const RoomRecords &)
{
    UNBUILT("OnlineHokmRoomManager::CheckEndGame");
}

void OnlineHokmRoomManager::CheckPredictWinnerData(const RoomRecords &)
{
    UNBUILT("OnlineHokmRoomManager::CheckPredictWinnerData");
}

void OnlineHokmRoomManager::CheckDonationData(const RoomRecords &)
{
    UNBUILT("OnlineHokmRoomManager::CheckDonationData");
}

void OnlineHokmRoomManager::Wait(const RoomRecords &)
{
    UNBUILT("OnlineHokmRoomManager::Wait");
}

void OnlineHokmRoomManager::ReJoin(const RoomRecords &)
{
    UNBUILT("OnlineHokmRoomManager::ReJoin");
}

void OnlineHokmRoomManager::SetCurrentPlayerProperties()
{
    UNBUILT("OnlineHokmRoomManager::SetCurrentPlayerProperties");
}

void OnlineHokmRoomManager::SayLostAgain(const RoomRoundData &)
{
    UNBUILT("OnlineHokmRoomManager::SayLostAgain");
}

void OnlineHokmRoomManager::CatchUp()
{
    UNBUILT("OnlineHokmRoomManager::CatchUp");
}

Task OnlineHokmRoomManager::DoSyncingWorks()
{
    UNBUILT("OnlineHokmRoomManager::DoSyncingWorks");
    co_return;
}

void OnlineHokmRoomManager::Reset()
{
    UNBUILT("OnlineHokmRoomManager::Reset");
}

void OnlineHokmRoomManager::SetsOnlineRoomPlayers(const RoomRecords &)
{
    UNBUILT("OnlineHokmRoomManager::SetsOnlineRoomPlayers");
}

void OnlineHokmRoomManager::CheckPlayersData(const RoomRecords &)
{
    UNBUILT("OnlineHokmRoomManager::CheckPlayersData");
}

void OnlineHokmRoomManager::AddPlayerToWaitingUI(const RoomRecords &, const RoomOnlinePlayer &)
{
    UNBUILT("OnlineHokmRoomManager::AddPlayerToWaitingUI");
}

void OnlineHokmRoomManager::CheckPlayersState(const RoomRecords &)
{
    UNBUILT("OnlineHokmRoomManager::CheckPlayersState");
}

void OnlineHokmRoomManager::CheckVisitorsData(const RoomRecords &)
{
    UNBUILT("OnlineHokmRoomManager::CheckVisitorsData");
}

void OnlineHokmRoomManager::CheckCardIndexes(const RoomRecords &)
{
    UNBUILT("OnlineHokmRoomManager::CheckCardIndexes");
}

void OnlineHokmRoomManager::SeatIsAway(const QString &)
{
    UNBUILT("OnlineHokmRoomManager::SeatIsAway");
}

void OnlineHokmRoomManager::TakeReport(const QString &)
{
    UNBUILT("OnlineHokmRoomManager::TakeReport");
}

#include "moc_OnlineHokmRoomManager.cpp"
