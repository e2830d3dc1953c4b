#include "OfflineHokmUISyncingManager.h"

#include "OfflineHokmHelper.h"
#include "OfflineRoomManager.h"
#include "table/HokmGameManger.h"

void OfflineHokmUISyncingManager::EnqueueReJoin(const OfflineRoomRoundData &round)
{
    syncingWaitBackground->SetActive(true);
    queue.Add([round](const StepQueue::Token &) { OfflineHokmHelper::Instance->SetHakemAndScores(round); });
}

void OfflineHokmUISyncingManager::EnqueueHokmHand(const OfflineRoomRoundData &round)
{
    queue.Add(
        [round](const StepQueue::Token &) { OfflineHokmHelper::Instance->RejoinDistributeCard(round); });
}

void OfflineHokmUISyncingManager::EnqueueCard(const OfflinePlayCardData &play)
{
    queue.Add([play](const StepQueue::Token &) {
        OfflineHokmHelper::Instance->RestorePlay(play.PlayerIndex, play.CardIndex);
    });
}

void OfflineHokmUISyncingManager::EnqueueHandBack()
{
    queue.Add([this](const StepQueue::Token &) {
        syncingWaitBackground->SetActive(false);
        OfflineHokmHelper::Instance->GoOn();
    });
}

void OfflineHokmUISyncingManager::ClearPipeline()
{
    queue.Clear();
    syncingWaitBackground->SetActive(false);
}

// If a hand can't be restored, the player returns to the main menu, and isn't offered it again.
void OfflineHokmUISyncingManager::Update(float)
{
    try {
        queue.BeginNext();
    } catch (const std::exception &failure) {
        LogFailure(this, failure.what());
        OfflineRoomManager::ResetRejoinProperties();
        HokmGameManger::Instance->EndGame(false);
    }
}

#include "moc_OfflineHokmUISyncingManager.cpp"
