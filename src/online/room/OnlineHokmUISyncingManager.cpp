#include "OnlineHokmUISyncingManager.h"

#include "OnlineCoreManager.h"
#include "OnlineHokmRoomManager.h"
#include "RoomDataUtil.h"
#include "core/util/DebugUtil.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "stage/Panels.h"
#include "table/HokmGameManger.h"

using namespace Qt::StringLiterals;

namespace {

std::vector<RoomOnlinePlayer> Seats()
{
    return RoomDataUtil::SortByJoinOrder(OnlineHokmRoomManager::Instance->RoomOnlinePlayers);
}

// The deck of the current hand. The first deck is for drawing the hakem.
ShuffledCard Deck(const RoomMetaData &room)
{
    const HokmTable &table = *HokmGameManger::Instance;
    return room.ShuffledCards.at(table.mainScoreA + table.mainScoreB + 1);
}

}

StepQueue::Entry OnlineHokmUISyncingManager::Step(Action kind, std::function<Task()> work)
{
    return { [this, kind, work = std::move(work)](const StepQueue::Token &token) {
                DebugUtil::LogNormal("OnlineHokmUISyncingManager", "CheckActionPipe",
                                     u"Fetching Pipe State \"%1\""_s.arg(NameOf(kind)));
                StartTask(Hold(token, work()));
            },
             int(kind) };
}

Task OnlineHokmUISyncingManager::Hold(StepQueue::Token token, Task work)
{
    co_await Run(std::move(work));
}

void OnlineHokmUISyncingManager::Add(Action kind, std::function<Task()> work)
{
    queue.Add(Step(kind, std::move(work)).step, int(kind));
}

void OnlineHokmUISyncingManager::Update(float)
{
    Guarded("A step at the table", [this] { queue.BeginNext(); });
}

void OnlineHokmUISyncingManager::ClearPipeline()
{
    queue.Clear();
    StopAllTasks();
}

void OnlineHokmUISyncingManager::ClearActionsByTypes(const std::vector<Action> &kinds)
{
    std::vector<int> removed;
    std::ranges::transform(kinds, std::back_inserter(removed), [](Action kind) { return int(kind); });
    queue.Remove(removed);
}

void OnlineHokmUISyncingManager::EnqueueStartGame(const RoomRecords &now)
{
    const auto room = std::make_shared<const RoomMetaData>(now.room);
    const auto table = OnlineHokmHelper::Instance;
    Add(Action::InitStartGame, [=] { return table->InitStartGame(*room, Seats()); });
    Add(Action::SetHakemInGame, [=, hakem = now.round.HakemPlayerId] {
        return table->SetHakemInGame(true, hakem, *room, Seats(), room->ShuffledCards.at(0));
    });
    Add(Action::GiveHokmHand, [=] { return table->GiveHokmHand(room->ShuffledCards.at(1)); });
    Add(Action::ShowHokmUI, [=, this] { return ChooseHokm(room); });
}

// Rebuilds the table as it is now: its seats and scores, the hakem and his first five cards.
void OnlineHokmUISyncingManager::EnqueueReJoin(const RoomRecords &now)
{
    const auto room = std::make_shared<const RoomMetaData>(now.room);
    const auto table = OnlineHokmHelper::Instance;
    table->StopEndRoundRoutine();
    Add(Action::InitStartGame, [=] { return table->InitStartGame(*room, Seats()); });
    Add(Action::InitTableData,
        [=, round = now.round] { return table->SetHakemAndScores(true, *room, round); });
    Add(Action::SetHakemInGame,
        [=, hakem = now.round.HakemPlayerId] { return table->SetHakemInGame(false, hakem, *room, {}, {}); });
    Add(Action::GiveHokmHand, [=] { return table->GiveHokmHand(Deck(*room)); });
    Add(Action::ShowHokmUI, [=, this] { return ChooseHokm(room); });
}

void OnlineHokmUISyncingManager::EnqueueNewRoundAfterHokemChosen(const RoomRecords &now)
{
    const auto room = std::make_shared<const RoomMetaData>(now.room);
    const auto table = OnlineHokmHelper::Instance;
    table->StopEndRoundRoutine();
    Add(Action::InitTableData,
        [=, round = now.round] { return table->SetHakemAndScores(false, *room, round); });
    queue.Add([=](const StepQueue::Token &) { table->InitNewRound(); }, int(Action::InitNewRound));
    Add(Action::SetHakemInGame,
        [=, hakem = now.round.HakemPlayerId] { return table->SetHakemInGame(false, hakem, *room, {}, {}); });
    Add(Action::GiveHokmHand, [=] { return table->GiveHokmHand(Deck(*room)); });
}

// Put in front, because steps of this hand may be queued already if its trump is known.
void OnlineHokmUISyncingManager::EnqueueNewRound(const RoomMetaData &metadata)
{
    const auto room = std::make_shared<const RoomMetaData>(metadata);
    const auto table = OnlineHokmHelper::Instance;
    queue.AddInFront({
        { [=](const StepQueue::Token &) { table->InitNewRound(); }, int(Action::InitNewRound) },
        Step(Action::SetHakemInGame, [=] { return table->SetHakemInGame(false, {}, *room, {}, {}); }),
        Step(Action::GiveHokmHand, [=] { return table->GiveHokmHand(Deck(*room)); }),
        Step(Action::ShowHokmUI, [=, this] { return ChooseHokm(room); }),
    });
}

void OnlineHokmUISyncingManager::EnqueueHokm(const RoomMetaData &metadata, KhalType khalType)
{
    const auto room = std::make_shared<const RoomMetaData>(metadata);
    OnlineUIHelper::Instance->DisableHokmUI();
    queue.Add(
        [=](const StepQueue::Token &) {
            OnlineUIHelper::Instance->PlayHokmAnimation(khalType, room->HaveSarasAndNaras);
        },
        int(Action::HokmChosen));
    if (OnlineHokmHelper::IsDuel())
        Add(Action::StartRemovingCards, [] { return OnlineUIHelper::Instance->ShowRemoveCardUI(); });
    else
        Add(Action::GiveHand, [=] { return OnlineHokmHelper::Instance->GiveHand(Deck(*room), khalType); });
}

// Lets the hakem choose, unless the trump is already known.
Task OnlineHokmUISyncingManager::ChooseHokm(Room room)
{
    const auto round = RoomDataUtil::GetCurrentRoomRoundData();
    if (!round || RoomDataUtil::GetKhalType(*round) != KhalType::WaitingForHokm)
        co_return;
    co_await Run(OnlineUIHelper::Instance->ShowHokmUI(*room));
    if (OnlineUIHelper::Instance->chosenHokm != KhalType::None)
        OnlineHokmRoomManager::Instance->SetOrUpdateKhalType(OnlineUIHelper::Instance->chosenHokm);
}

// Returns false if the server had to play for the player too often, so that he has lost his seat. Turns that
// are only caught up with don't count.
bool OnlineHokmUISyncingManager::CountAbsence(const PlayCard &card)
{
    const auto room = VexaNetworkRealTime::CurrentRoom();
    if (!room)
        return false;
    const auto manager = OnlineHokmRoomManager::Instance;
    if (IsSyncing() || manager->IsCatchingUp() || card.PlayedAs != VexaNetworkRealTime::LocalPlayer()->Id)
        return true;
    if (card.PlayedBy != room->Id()) {
        manager->notPlayCounter = 0;
        return true;
    }
    if (++manager->notPlayCounter < OnlineCoreManager::Instance->defaultPlayerKickCounter)
        return true;
    RemoveFromTable({ u"You were kicked from the game for being inactive"_s,
                      u"چون بازی نمی‌کردی، از میز خارج شدی"_s });
    return false;
}

void OnlineHokmUISyncingManager::RemoveFromTable(const Words &why)
{
    OnlineUIHelper::Instance->KickPlayerOut(true, false, true);
    Panels::instance->ShowNotice(why);
    OnlineWaitUIHelper::Instance->CloseWaitingPanel();
}

// Spectators keep nobody waiting.
void OnlineHokmUISyncingManager::StartEnqueueTimer()
{
    StopTask(EnqueueRoutine);
    const auto players = RoomDataUtil::GetCurrentRoomPlayers();
    if (players && !OnlineHokmHelper::CheckIsVisitor())
        StartTask(EnqueueRoutine, LeaveAfterTimeout());
}

Task OnlineHokmUISyncingManager::LeaveAfterTimeout()
{
    co_await Seconds(enqueueKickOutTimeout);
    RemoveFromTable({ u"You were kicked from the game because of a poor connection"_s,
                      u"چون ارتباطت ضعیف بود، از میز خارج شدی"_s });
}

void OnlineHokmUISyncingManager::EnqueueCard(const PlayCard &card)
{
    if (CountAbsence(card))
        Add(Action::Cards, [=] { return OnlineHokmHelper::Instance->PlayCardInGame(card, card.NextPlayer); });
}

void OnlineHokmUISyncingManager::EnqueueRemoveCard(const PlayCard &card)
{
    if (CountAbsence(card))
        Add(Action::RemoveCard, [=] { return OnlineUIHelper::Instance->RemoveCard(card); });
}

void OnlineHokmUISyncingManager::EnqueueStartChoosingCard(const RoomRecords &now)
{
    const auto room = std::make_shared<const RoomMetaData>(now.room);
    queue.Add(
        [=, hakem = now.round.HakemPlayerId](const StepQueue::Token &) {
            OnlineUIHelper::Instance->StartChoosingCard(Deck(*room), hakem);
        },
        int(Action::StartChoosingCards));
}

void OnlineHokmUISyncingManager::EnqueueChosenCard(const RoomMetaData &metadata, const PlayCard &card)
{
    if (!CountAbsence(card))
        return;
    const auto room = std::make_shared<const RoomMetaData>(metadata);
    Add(Action::ChosenCard, [=] { return OnlineUIHelper::Instance->ChooseCard(card); });
    queue.Add(
        [=](const StepQueue::Token &) {
            OnlineUIHelper::Instance->Give2PlayersCard(Deck(*room), card.NextPlayer);
        },
        int(Action::ChosenCard));
}

void OnlineHokmUISyncingManager::EnqueueStartDuel()
{
    Add(Action::StartDuel, [] { return OnlineHokmHelper::Instance->StartDuel(); });
}

// Runs as a task of the table, because leaving the room stops the tasks here.
void OnlineHokmUISyncingManager::EnqueueEndGame(const RoomRecords &now)
{
    queue.Add(
        [now](const StepQueue::Token &) {
            const auto table = OnlineHokmHelper::Instance;
            table->StartTask(
                table->EndGame(now.room, now.round, now.players, now.donations, now.predictions));
        },
        int(Action::EndGame));
}

#include "moc_OnlineHokmUISyncingManager.cpp"
