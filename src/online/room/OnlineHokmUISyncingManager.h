#pragma once

#include "hokm/cards/KhalType.h"
#include "hokm/rooms/RoomRoundData.h"
#include "platform/SceneObject.h"
#include "table/StepQueue.h"

struct RoomMetaData;
struct RoomRecords;
struct Words;

// The kinds of steps at the table. Those that aren't of Zize belong to other games.
NAMED_ENUM(OnlineUIPipeSyncingAction, int, InitTableData, InitStartGame, InitNewRound, EndGameResult, EndGame,
           SetHakemInGame, GiveHokmHand, ShowHokmUI, GiveHand, StartRemovingCards, StartChoosingCards,
           StartDuel, RemoveCard, ChosenCard, Cards, HokmChosen, BehaviourCard, SevenDevilsCard,
           SevenDevilsTakeCard, GiveTableCard, TakeWinCard, ChangeTurn, PreRejoin, Rejoin, Soor, Nuts, Dice,
           Obligate, EndRound)

// Plays on the table what the room has told, one step after the other. So who comes late or falls behind sees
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
    // --- of a duel
    void EnqueueRemoveCard(const PlayCard &card);
    void EnqueueStartChoosingCard(const RoomRecords &now);
    void EnqueueChosenCard(const RoomMetaData &room, const PlayCard &card);
    void EnqueueStartDuel();

    void ClearPipeline(); // and what of it still runs
    void ClearActionsByTypes(const std::vector<OnlineUIPipeSyncingAction> &kinds);
    bool IsSyncing() const { return !queue.IsEmpty(); } // the last step may still run without

    // From now on the player has this long to come back to a table that his room no longer reaches.
    void StartEnqueueTimer();
    static constexpr int enqueueKickOutTimeout = 15; // seconds

protected:
    void Created() override { Instance = this; }
    void Update(float seconds) override;

private:
    using Action = OnlineUIPipeSyncingAction;
    using Room = std::shared_ptr<const RoomMetaData>;

    // A step lasts as long as its task. It is made when the step begins.
    StepQueue::Entry Step(Action kind, std::function<Task()> work);
    void Add(Action kind, std::function<Task()> work);
    Task Hold(StepQueue::Token token, Task work);
    Task ChooseHokm(Room room);
    bool CountAbsence(const PlayCard &card);
    void TakeOff(const Words &why); // the player, who keeps his seat for a while
    Task EndPatience();

    StepQueue queue;
    TaskHandle EnqueueRoutine;
};
