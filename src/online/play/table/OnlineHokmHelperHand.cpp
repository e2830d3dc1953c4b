#include "OnlineHokmHelper.h"

#include "OnlineTableBar.h"
#include "OnlineUIHelper.h"
#include "hokm/deals/DealSource.h"
#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomRoundData.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/room/OnlineCoreManager.h"
#include "online/room/OnlineHokmRoomManager.h"
#include "online/room/RoomDataUtil.h"
#include "online/visitors/OnlineVisitorUIHelper.h"
#include "player/BasePlayer.h"
#include "table/CardHelper.h"
#include "table/Dealer.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"
#include "table/Player.h"
#include "table/SortCardRotation.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int SecondsToLook = 5; // at the remaining cards

// Returns the room's deck. Throws if it isn't complete.
std::vector<int> DeckOf(const ShuffledCard &shuffled)
{
    const std::vector<int> deck(shuffled.CardsIndex->begin(), shuffled.CardsIndex->end());
    if (!IsWholeDeck(deck))
        throw std::invalid_argument("the room's deck is incomplete");
    return deck;
}

}

bool OnlineHokmHelper::IsCatchingUp()
{
    return OnlineUIHelper::Instance->IsSyncing();
}

// --- the deal

// Each player draws from his own column of the deck. The columns follow the order of joining, the draws the
// order of the seats.
std::vector<DrawnCard> OnlineHokmHelper::DrawnBy(const std::vector<RoomOnlinePlayer> &players,
                                                 const ShuffledCard &deck) const
{
    const auto table = HokmGameManger::Instance;
    std::vector<int> columns, seats(players.size(), -1);
    for (size_t i = 0; i < players.size(); ++i)
        seats[i] = GetLocalIndex(players[i].PlayerId);
    for (int seat = seats.at(0); int(columns.size()) < table->PlayersCount(); seat = table->SeatAfter(seat))
        columns.push_back(int(std::ranges::find(seats, seat) - seats.begin()));
    auto drawn = DrawHakem(DeckOf(deck), columns);
    for (DrawnCard &card : drawn)
        card.seat = seats.at(card.seat);
    return drawn;
}

Task OnlineHokmHelper::SetHakemInGame(bool first, QString hakemId, RoomMetaData,
                                      std::vector<RoomOnlinePlayer> players, ShuffledCard deck)
{
    const auto table = HokmGameManger::Instance;
    if (first) {
        co_await Run(table->hokmUIHelper->Introduce());
        std::vector<DrawnCard> drawn;
        Guarded("Drawing the hakem", [&] { drawn = DrawnBy(players, deck); });
        if (!drawn.empty())
            co_await Run(table->ChoiceHakem(drawn));
    }
    if (const int seat = GetLocalIndex(hakemId); seat >= 0)
        table->hakemNum = seat;
    table->hokmUIHelper->ChangeKingImage(table->hakemNum, IsCatchingUp());
}

Task OnlineHokmHelper::GiveHokmHand(ShuffledCard deck)
{
    const auto table = HokmGameManger::Instance;
    const std::vector<int> cards = DeckOf(deck);
    const auto deal = std::make_shared<KnownDeal>(HandsOf(cards, *table, table->hakemNum));
    duel.emplace(cards);
    if (IsCatchingUp())
        Dealer::Instance->GiveAtOnce(*deal, 5);
    else
        co_await Run(Dealer::Instance->GiveFirstCards(deal, table->hakemNum));
    OnlineUIHelper::Instance->UnlockHand();
}

Task OnlineHokmHelper::GiveHand(ShuffledCard deck, KhalType)
{
    const auto table = HokmGameManger::Instance;
    const auto deal = std::make_shared<KnownDeal>(HandsOf(DeckOf(deck), *table, table->hakemNum));
    OnlineUIHelper::Instance->ShowQuickChat(false);
    if (IsCatchingUp())
        Dealer::Instance->GiveAtOnce(*deal, 13);
    else
        co_await Run(Dealer::Instance->GiveOtherCards(deal, table->hakemNum));
    BeginPlay();
}

Task OnlineHokmHelper::StartDuel()
{
    OnlineUIHelper::Instance->ResetDuel();
    co_await Run(Dealer::Instance->Sort(true));
    BeginPlay();
}

void OnlineHokmHelper::BeginPlay()
{
    const auto table = HokmGameManger::Instance;
    OnlineUIHelper::Instance->ShowQuickChat(true);
    OnlineUIHelper::Instance->UnlockHand();
    table->BeginPlay();
    ChangeTurn(table->hakemNum);
}

void OnlineHokmHelper::InitNewRound()
{
    roomIsAhead = false;
    OnlineVisitorUIHelper::Instance->ResetPredictPanel(); // the prize of a bet depends on the hand
    HokmGameManger::Instance->hokmUIHelper->HideHandEnd();
    HokmGameManger::Instance->InitRound();
}

// --- turns and plays

// Returns true if the trick is complete instead.
bool OnlineHokmHelper::ChangeTurn(int seat)
{
    const auto table = HokmGameManger::Instance;
    StopTask(C_kickPlayer);
    if (IsCatchingUp())
        return table->PassTurn(seat);
    if (table->ChangeTurn(seat))
        return true;
    StartTurn(seat);
    return false;
}

// Starts the player's countdown. If he takes too long, the others can report him.
void OnlineHokmHelper::StartTurn(int seat)
{
    const auto table = HokmGameManger::Instance;
    const int seconds = OnlineGameManager::Turn_Time();
    table->hokmUIHelper->players.at(seat)->basePlayer->UIWaitFunction(float(seconds));
    if (seat != 0 && !table->seats[seat].isBot && !CheckIsVisitor())
        StartTask(C_kickPlayer, OfferKick(seat, seconds * 3 / 4));
}

void OnlineHokmHelper::ShowTurn()
{
    const auto table = HokmGameManger::Instance;
    if (!table->gameOn || !table->seats.at(table->activePlayer).isMyTurn)
        return;
    table->hokmUIHelper->ShowTurn(table->activePlayer);
    StartTurn(table->activePlayer);
}

Task OnlineHokmHelper::OfferKick(int seat, int seconds)
{
    co_await Seconds(float(seconds));
    HokmGameManger::Instance->hokmUIHelper->players.at(seat)->basePlayer->ShowKickButton(true);
}

// The player's card waits in his hand until the room has played it.
void OnlineHokmHelper::PlayCard(const Ref<CardHelper> &playedCard)
{
    const auto table = HokmGameManger::Instance;
    const auto round = RoomDataUtil::GetCurrentRoomRoundData();
    if (!round || playedCard->freeze)
        return;
    if (table->needRemoveCards > 0) {
        playedCard->freeze = OnlineUIHelper::Instance->SendCard(u"OnChooseRemoveCard"_s, playedCard->index);
        return;
    }
    if (!table->seats[0].isMyTurn)
        return;
    if (!table->CheckCard(*playedCard))
        return table->hokmUIHelper->RefuseCard(playedCard);
    playedCard->freeze = true;
    table->hokmUIHelper->LockHand(true);
    OnlineHokmRoomManager::Instance->PlayCardByLocalPlayer(playedCard->index, table->SumRound() + 1,
                                                           round->Round);
}

Task OnlineHokmHelper::PlayCardInGame(::PlayCard play, QString nextPlayerId)
{
    const auto table = HokmGameManger::Instance;
    const int seat = GetLocalIndex(play.PlayedAs), next = GetLocalIndex(nextPlayerId);
    if (seat < 0 || next < 0 || seat != table->activePlayer) {
        qWarning("the played card doesn't match the table: %s plays %d, next is %s",
                 qPrintable(play.PlayedAs), play.CardIndex, qPrintable(nextPlayerId));
        OnlineHokmRoomManager::Instance->RebuildTable();
        co_return;
    }
    FreeHand();
    playedHand = play.RoundIndex;
    const PlayKind kind = table->PutCard(seat, play.CardIndex, IsCatchingUp());
    if (kind <= PlayKind::Refused) {
        qWarning("the room has played an illegal card: %d by %s", play.CardIndex, qPrintable(play.PlayedAs));
        OnlineHokmRoomManager::Instance->RebuildTable();
        co_return;
    }
    if (seat == 0 && !IsCatchingUp() && !CheckIsVisitor())
        CountPlay(table->playedCards.back(), kind);
    if (ChangeTurn(next)) {
        StartTask(C_EndRound, EndRound(next));
        co_await Until([this] { return !C_EndRound; });
    }
}

// Frees the cards that the player has sent or dragged, and unlocks his hand unless his connection is too
// slow.
void OnlineHokmHelper::FreeHand()
{
    const auto view = HokmGameManger::Instance->hokmUIHelper;
    OnlineHokmRoomManager::Instance->isWaitingToUnlockHand = false;
    view->LockHand(true);
    if (OnlineCoreManager::Instance->canPlayGame)
        view->LockHand(false);
    for (const auto &card : view->players.at(0)->hand->Cards())
        card->freeze = false;
}

// --- the end of a trick, and of a hand

Task OnlineHokmHelper::EndRound(int next)
{
    const auto table = HokmGameManger::Instance;
    if (IsCatchingUp() || roomIsAhead)
        table->TakeTrickAtOnce();
    else
        co_await Run(table->TakeTrick());
    if (!table->HandIsOver())
        ChangeTurn(next);
    else if (!roomIsAhead)
        co_await Run(EndHand());
}

// Players who are still catching up skip the result of the hand.
Task OnlineHokmHelper::EndHand()
{
    const auto table = HokmGameManger::Instance;
    const HandScore score = table->ScoreHand();
    if (score.team == u"A"_s && !CheckIsVisitor() && !IsCatchingUp())
        CountKot(score.kot);
    if (!IsCatchingUp()) {
        co_await Run(table->TakeHand(score));
        co_await Run(CardsUp());
    }
    if (table->GameIsOver())
        co_return;
    if (IsNextHandTold())
        emit StartedNewRound();
    else
        StartTask(nextHand, AwaitNextHand());
}

// The room must have started the next hand before anybody can choose its trump. A quick hakem may already
// have done so. Without a room there is nothing to wait for.
bool OnlineHokmHelper::IsNextHandTold() const
{
    const auto &round = OnlineHokmRoomManager::Instance->CachedRoomRoundData;
    return !round || round->Round > playedHand;
}

Task OnlineHokmHelper::AwaitNextHand()
{
    co_await Until([this] { return IsNextHandTold(); });
    emit StartedNewRound();
}

Task OnlineHokmHelper::CardsUp()
{
    const auto table = HokmGameManger::Instance;
    if (std::ranges::all_of(table->seats, [](const HokmSeat &seat) { return seat.cards.empty(); }))
        co_return;
    table->hokmUIHelper->ShowHands();
    const auto bar = OnlineUIHelper::Instance->Bar();
    for (int left = SecondsToLook; left > 0; --left) {
        bar->ShowCardsUp(left);
        co_await Seconds(1);
    }
    bar->ShowCardsUp(0);
}

// The room has started its next hand, so the rest of this one is skipped.
void OnlineHokmHelper::StopEndRoundRoutine()
{
    roomIsAhead = true;
    StopTask(C_EndRound);
    StopTask(nextHand);
}

// Takes the hakem and the scores from the room.
Task OnlineHokmHelper::SetHakemAndScores(bool, RoomMetaData, RoomRoundData round)
{
    const auto table = HokmGameManger::Instance;
    if (const int seat = GetLocalIndex(round.HakemPlayerId); seat >= 0)
        table->hakemNum = seat;
    SetScores(round);
    co_return;
}

void OnlineHokmHelper::SetScores(const RoomRoundData &round)
{
    const auto table = HokmGameManger::Instance;
    table->mainScoreA = order.isTeamA ? round.TeamARoundScore : round.TeamBRoundScore;
    table->mainScoreB = order.isTeamA ? round.TeamBRoundScore : round.TeamARoundScore;
    table->hokmUIHelper->ShowScores();
}
