#pragma once

#include "hokm/cards/KhalType.h"
#include "hokm/rooms/RoomRoundData.h"
#include "platform/SceneObject.h"
#include "table/StepQueue.h"

struct RoomMetaData;
struct RoomRecords;
struct Words;

// Types of steps at the table. Some belong to games other than Zize.
NAMED_ENUM(OnlineUIPipeSyncingAction, int, InitTableData, InitStartGame, InitNewRound, EndGameResult, EndGame,
           SetHakemInGame, GiveHokmHand, ShowHokmUI, GiveHand, StartRemovingCards, StartChoosingCards,
           StartDuel, RemoveCard, ChosenCard, Cards, HokmChosen, BehaviourCard, SevenDevilsCard,
           SevenDevilsTakeCard, GiveTableCard, TakeWinCard, ChangeTurn, PreRejoin, Rejoin, Soor, Nuts, Dice,
           Obligate, EndRound)

// Shows the room's events at the table one after another, so that players who join late or fall behind see
// the same game as everybody.
class OnlineHokmUISyncingManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<OnlineHokmUISyncingManager> Instance;
    using SceneObject::SceneObject;

    void EnqueueStartGame(const RoomRecords &now);
    void EnqueueReJoin(const RoomRecords &now);
    void EnqueueNewRoundAfterHokemChosen(const RoomRecords &now);
    void EnqueueNewRound(const RoomMetaData &room);
    void EnqueueHokm(const RoomMetaData &room, KhalType khalType);
    void EnqueueCard(const PlayCard &card);
    void EnqueueEndGame(const RoomRecords &now);
    // --- duels
    void EnqueueRemoveCard(const PlayCard &card);
    void EnqueueStartChoosingCard(const RoomRecords &now);
    void EnqueueChosenCard(const RoomMetaData &room, const PlayCard &card);
    void EnqueueStartDuel();

    void ClearPipeline(); // also stops the running step
    void ClearActionsByTypes(const std::vector<OnlineUIPipeSyncingAction> &kinds);
    bool IsSyncing() const { return !queue.IsEmpty(); } // the last step may still be running

    // Starts the timeout after which the player has to leave a table whose room can't be reached.
    void StartEnqueueTimer();
    static constexpr int enqueueKickOutTimeout = 15; // seconds

protected:
    void Created() override { Instance = this; }
    void Update(float seconds) override;

private:
    using Action = OnlineUIPipeSyncingAction;
    using Room = std::shared_ptr<const RoomMetaData>;

    // A step lasts as long as its task, which is created when the step starts.
    StepQueue::Entry Step(Action kind, std::function<Task()> work);
    void Add(Action kind, std::function<Task()> work);
    Task Hold(StepQueue::Token token, Task work);
    Task ChooseHokm(Room room);
    bool CountAbsence(const PlayCard &card);
    void RemoveFromTable(const Words &why); // removes the player; his seat is kept for a while
    Task LeaveAfterTimeout();

    StepQueue queue;
    TaskHandle EnqueueRoutine;
};
