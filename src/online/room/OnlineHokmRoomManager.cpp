#include "OnlineHokmRoomManager.h"

#include "OnlineCoreManager.h"
#include "OnlineHokmUISyncingManager.h"
#include "RoomDataUtil.h"
#include "core/util/EnumerableUtil.h"
#include "net/services/rooms/RealTimePlayer.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/visitors/OnlineVisitorUIHelper.h"

namespace {

template <class Record>
Record Must(const Nullable<Record> &record, const char *reader)
{
    if (!record)
        throw std::runtime_error("cant " + std::string(reader));
    return *record;
}

}

RoomRecords::RoomRecords(const std::map<QString, QString> &properties)
    : room(Must(RoomDataUtil::GetRoomMetaData(properties), "GetCurrentRoomMetaData")),
      round(Must(RoomDataUtil::GetRoomRoundData(properties), "GetCurrentRoomRoundData")),
      players(Must(RoomDataUtil::GetRoomPlayersData(properties), "GetCurrentRoomPlayers")),
      predictions(
          Must(RoomDataUtil::GetPlayersPredictionData(properties), "GetCurrentRoomPlayersPrediction")),
      donations(Must(RoomDataUtil::GetPlayersDonationData(properties), "GetCurrentRoomPlayersDonation")),
      lockHand(Must(RoomDataUtil::GetRoomLockHand(properties), "GetCurrentRoomLockPlayerHand"))
{
    if (OnlineCoreManager::IsDevelopment && OnlineHokmRoomManager::Instance)
        OnlineHokmRoomManager::Instance->history.Add(properties);
}

void OnlineHokmRoomManager::Started()
{
    WatchWays();
    On(OnlineHokmHelper::Instance, &OnlineHokmHelper::StartedNewRound, [this] { StartNewRound(); });
    On(OnlineUIManager::Instance, &OnlineUIManager::FriendsAsked, [this](int) { StopTask(searching); });
}

void OnlineHokmRoomManager::StartNewRound()
{
    if (CachedRoomMetaData) // the room may be left already
        OnlineHokmUISyncingManager::Instance->EnqueueNewRound(*CachedRoomMetaData);
}

void OnlineHokmRoomManager::OnRoomPropertiesUpdate(const Properties &properties)
{
    Compare(RoomRecords(properties));
}

// A check that fails doesn't stop the others.
void OnlineHokmRoomManager::Compare(const RoomRecords &now)
{
    using Self = OnlineHokmRoomManager;
    for (const auto check :
         { &Self::CheckPlayersData, &Self::CheckVisitorsData, &Self::CheckPlayersState,
           &Self::CheckGamePreparing, &Self::CheckGameStarted, &Self::CheckRoomRoundDataUpdates,
           &Self::CheckEndGame, &Self::CheckPredictWinnerData, &Self::CheckDonationData })
        Guarded(this, [&] {
            if (VexaNetworkRealTime::InRoom()) // a check may have removed the player
                (this->*check)(now);
        });
    if (VexaNetworkRealTime::InRoom())
        Keep(now);
}

void OnlineHokmRoomManager::Keep(const RoomRecords &now)
{
    CachedRoomMetaData = now.room;
    CachedRoomRoundData = now.round;
    CachedRoomPlayersData = now.players;
}

void OnlineHokmRoomManager::CheckGamePreparing(const RoomRecords &now)
{
    if (now.room.RoomState == RoomState::Preparing && !std::exchange(isGamePreparing, true))
        OnlineWaitUIHelper::Instance->ShowReadyGameUI();
}

void OnlineHokmRoomManager::CheckEndGame(const RoomRecords &now)
{
    if (now.room.RoomState == RoomState::Ended && !std::exchange(isGameEnded, true))
        OnlineHokmUISyncingManager::Instance->EnqueueEndGame(now);
}

// Everything new in the hand becomes a step at the table. A hand without a trump isn't started here, but by
// the table, once it has finished the previous one.
void OnlineHokmRoomManager::CheckRoomRoundDataUpdates(const RoomRecords &now)
{
    const auto steps = OnlineHokmUISyncingManager::Instance;
    const RoomRoundData &round = now.round;
    const Nullable<RoomRoundData> &seen = CachedRoomRoundData;
    if (RoomDataUtil::IsNewRoundStartedWithNewHokm(seen, round))
        steps->EnqueueNewRoundAfterHokemChosen(now);
    if (RoomDataUtil::IsHokmKhalTypeChanged(seen, round))
        steps->EnqueueHokm(now.room, RoomDataUtil::GetKhalType(round));
    for (const PlayCard &card : RoomDataUtil::NewCards(seen, round, &RoomRoundData::RemovedCards))
        steps->EnqueueRemoveCard(card);
    if (!VexaNetworkRealTime::InRoom())
        return; // he was removed for not playing: nothing more happens at his table
    if (RoomDataUtil::IsChooseCardStarted(seen, round))
        steps->EnqueueStartChoosingCard(now);
    for (const PlayCard &card : RoomDataUtil::NewCards(seen, round, &RoomRoundData::ChosenCards))
        steps->EnqueueChosenCard(now.room, card);
    if (!VexaNetworkRealTime::InRoom())
        return;
    if (RoomDataUtil::IsDuelStarted(seen, round))
        steps->EnqueueStartDuel();
    for (const PlayCard &card : RoomDataUtil::NewCards(seen, round, &RoomRoundData::PlayCards))
        steps->EnqueueCard(card);
}

void OnlineHokmRoomManager::CheckPredictWinnerData(const RoomRecords &now)
{
    const auto &made = now.predictions.RoomPlayerPredictions;
    const auto spectators = OnlineVisitorUIHelper::Instance;
    spectators->SetPredictCount(int(made.size()));
    spectators->SetVisitorOptionUI(
        EnumerableUtil::First(made, &RoomPlayerPrediction::PlayerId, VexaNetworkRealTime::LocalPlayer()->Id),
        now.room, true);
}

void OnlineHokmRoomManager::CheckDonationData(const RoomRecords &now)
{
    const auto spectators = OnlineVisitorUIHelper::Instance;
    spectators->ReceiveDonate(now.donations);
    spectators->SetDonationCount(int(now.donations.RoomPlayerDonations.size()));
}

#include "moc_OnlineHokmRoomManager.cpp"
