#include "OnlineHokmUISyncingManager.h"

#include "OnlineHokmRoomManager.h"
#include "platform/Unbuilt.h"

void OnlineHokmUISyncingManager::EnqueueStartGame(const RoomRecords &)
{
    UNBUILT("OnlineHokmUISyncingManager::EnqueueStartGame");
}

void OnlineHokmUISyncingManager::EnqueueReJoin(const RoomRecords &)
{
    UNBUILT("OnlineHokmUISyncingManager::EnqueueReJoin");
}

void OnlineHokmUISyncingManager::EnqueueNewRoundAfterHokemChosen(const RoomRecords &)
{
    UNBUILT("OnlineHokmUISyncingManager::EnqueueNewRoundAfterHokemChosen");
}

void OnlineHokmUISyncingManager::EnqueueNewRound(const RoomMetaData &)
{
    UNBUILT("OnlineHokmUISyncingManager::EnqueueNewRound");
}

void OnlineHokmUISyncingManager::EnqueueHokm(const RoomMetaData &, KhalType)
{
    UNBUILT("OnlineHokmUISyncingManager::EnqueueHokm");
}

void OnlineHokmUISyncingManager::EnqueueCard(const PlayCard &)
{
    UNBUILT("OnlineHokmUISyncingManager::EnqueueCard");
}

void OnlineHokmUISyncingManager::EnqueueEndGame(const RoomRecords &)
{
    UNBUILT("OnlineHokmUISyncingManager::EnqueueEndGame");
}

void OnlineHokmUISyncingManager::EnqueueRemoveCard(const PlayCard &)
{
    UNBUILT("OnlineHokmUISyncingManager::EnqueueRemoveCard");
}

void OnlineHokmUISyncingManager::EnqueueStartChoosingCard(const RoomRecords &)
{
    UNBUILT("OnlineHokmUISyncingManager::EnqueueStartChoosingCard");
}

void OnlineHokmUISyncingManager::EnqueueChosenCard(const RoomMetaData &, const PlayCard &)
{
    UNBUILT("OnlineHokmUISyncingManager::EnqueueChosenCard");
}

void OnlineHokmUISyncingManager::EnqueueStartDuel()
{
    UNBUILT("OnlineHokmUISyncingManager::EnqueueStartDuel");
}

void OnlineHokmUISyncingManager::ClearPipeline()
{
    UNBUILT("OnlineHokmUISyncingManager::ClearPipeline");
}

void OnlineHokmUISyncingManager::Update(float)
{
    UNBUILT("OnlineHokmUISyncingManager::Update");
}

StepQueue::Step OnlineHokmUISyncingManager::Step(Action, std::function<Task()>)
{
    UNBUILT("OnlineHokmUISyncingManager::Step");
    return {};
}

void OnlineHokmUISyncingManager::Add(Action, std::function<Task()>)
{
    UNBUILT("OnlineHokmUISyncingManager::Add");
}

Task OnlineHokmUISyncingManager::Hold(StepQueue::Token, Task)
{
    UNBUILT("OnlineHokmUISyncingManager::Hold");
    co_return;
}

Task OnlineHokmUISyncingManager::ChooseHokm(Room)
{
    UNBUILT("OnlineHokmUISyncingManager::ChooseHokm");
    co_return;
}

bool OnlineHokmUISyncingManager::CountAbsence(const PlayCard &)
{
    UNBUILT("OnlineHokmUISyncingManager::CountAbsence");
    return {};
}

#include "moc_OnlineHokmUISyncingManager.cpp"
