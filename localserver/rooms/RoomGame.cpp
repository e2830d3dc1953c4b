#include "RoomGame.h"

#include "hokm/ai/HokmAi.h"
#include "hokm/deals/DealSource.h"
#include "hokm/deals/HakemDraw.h"
#include "platform/Random.h"

#include <algorithm>
#include <numeric>

using namespace Qt::StringLiterals;

namespace {

constexpr size_t CardsBeforeHokm = 5;

std::vector<quint8> ShuffledDeck()
{
    std::vector<quint8> deck(DeckSize);
    std::iota(deck.begin(), deck.end(), quint8(0));
    Random::Shuffle(deck);
    return deck;
}

// The first player's partner: the second, third or fourth. If the opponents should be computer players,
// another person is preferred.
PlayerPositionType PairingOf(const RoomMetaData &room, const std::vector<RoomOnlinePlayer> &players)
{
    if (room.PlayerPositionType != PlayerPositionType::None)
        return room.PlayerPositionType;
    for (int other = 1; room.IsOpponentBot && other < 4; ++other) {
        if (players.at(other).PlayerType == OnlinePlayerType::Player)
            return PlayerPositionType(other);
    }
    return PlayerPositionType(Random::Int(1, 4));
}

// Two players sit opposite each other, in seats 0 and 2.
int SeatAt(size_t position, size_t players)
{
    return int(players == 4 ? position : position * 2);
}

}

void RoomGame::Prepare(RoomMetaData &room, const std::vector<RoomOnlinePlayer> &players)
{
    std::vector<int> order{ 0, 1 };
    if (players.size() == 4) {
        room.PlayerPositionType = PairingOf(room, players);
        const int partner = int(room.PlayerPositionType);
        order = { 0, partner == 1 ? 2 : 1, partner, partner == 3 ? 2 : 3 };
    }
    room.OrderedRoomOnlinePlayers.clear();
    for (const int player : order)
        room.OrderedRoomOnlinePlayers.push_back(players.at(player));
    room.ShuffledCards.clear();
    for (int deck = 0; deck < 2 * room.RoomCondition; ++deck)
        room.ShuffledCards.push_back({ .Round = quint8(deck), .CardsIndex = ShuffledDeck() });
}

RoomGame::RoomGame(const RoomMetaData &room)
    : kinds(!room.HaveSarasAndNaras                       ? SarasNarasType::None
            : room.SarasNarasType == SarasNarasType::None ? SarasNarasType::All
                                                          : room.SarasNarasType)
{
    const auto &players = room.OrderedRoomOnlinePlayers;
    table.SetPlayersCount(int(players.size()));
    table.winGameConditionNum = room.RoomCondition;
    for (size_t i = 0; i < players.size(); ++i)
        table.seats.at(SeatAt(i, players.size())).id = players[i].PlayerId;
    for (const ShuffledCard &deck : room.ShuffledCards)
        decks.emplace_back(deck.CardsIndex->begin(), deck.CardsIndex->end());
    DrawFirstHakem(room);
    Deal();
}

RoomGame::RoomGame(const RoomMetaData &room, const RoomRoundData &written) : RoomGame(room)
{
    table.mainScoreA = written.TeamARoundScore;
    table.mainScoreB = written.TeamBRoundScore;
    table.hakemNum = SeatOf(written.HakemPlayerId);
    if (table.hakemNum < 0)
        throw std::invalid_argument("the hakem doesn't play");
    round.Round = quint8(written.Round - 1);
    round.VisitorsUniqueCounter = written.VisitorsUniqueCounter;
    Deal();
    if (!Replay(written) || round != written)
        throw std::invalid_argument("this hand can't have been played");
}

bool RoomGame::Replay(const RoomRoundData &written)
{
    const auto hokm = EnumFrom<KhalType>(written.CurrentSymbol);
    if (hokm == KhalType::WaitingForHokm)
        return true;
    return hokm && ChooseHokm(table.hakemNum, *hokm) &&
           std::ranges::all_of(written.RemovedCards,
                               [this](const PlayCard &card) {
                                   return Discard(SeatOf(card.PlayedAs), card.CardIndex, card.PlayedBy);
                               }) &&
           std::ranges::all_of(written.ChosenCards,
                               [this](const PlayCard &card) {
                                   return Choose(SeatOf(card.PlayedAs), card.CardIndex, card.PlayedBy);
                               }) &&
           std::ranges::all_of(written.PlayCards, [this](const PlayCard &card) {
               return Play(SeatOf(card.PlayedAs), card, card.PlayedBy);
           });
}

// Cards are drawn in the order in which the players joined, and the deck's columns have the same order.
void RoomGame::DrawFirstHakem(const RoomMetaData &room)
{
    const auto &players = room.OrderedRoomOnlinePlayers;
    std::vector<int> columns;
    for (const auto &player : players) {
        columns.push_back(int(std::ranges::count_if(players, [&](const RoomOnlinePlayer &other) {
            return other.FirstJoinOrder < player.FirstJoinOrder;
        })));
    }
    const auto drawn = DrawHakem(decks.at(0), columns);
    cardsDrawn = int(drawn.size());
    round.FirstHakemIndex = drawn.back().seat;
    const auto position = size_t(std::ranges::find(columns, drawn.back().seat) - columns.begin());
    table.hakemNum = SeatAt(position, players.size());
}

void RoomGame::Deal()
{
    table.ClearHand();
    const std::vector<int> &deck = decks.at(table.mainScoreA + table.mainScoreB + 1);
    const auto hands = HandsOf(deck, table, table.hakemNum);
    for (HokmSeat &seat : table.seats) {
        for (const int card : hands.at(seat.index))
            seat.cards.push_back(CardAt(card));
    }
    if (table.PlayersCount() == 2)
        duel.emplace(deck);
    phase = Phase::Hokm;
    round = { .Round = quint8(round.Round + 1),
              .CurrentSymbol = NameOf(KhalType::WaitingForHokm),
              .TeamARoundScore = table.mainScoreA,
              .TeamBRoundScore = table.mainScoreB,
              .FirstHakemIndex = round.FirstHakemIndex,
              .HakemPlayerId = PlayerAt(table.hakemNum),
              .NextPlayerId = PlayerAt(table.hakemNum),
              .VisitorsUniqueCounter = round.VisitorsUniqueCounter };
}

int RoomGame::SeatOf(const QString &player) const
{
    const auto seat = std::ranges::find_if(
        table.seats, [&](const HokmSeat &each) { return each.active && each.id == player; });
    return seat == table.seats.end() ? -1 : seat->index;
}

std::vector<int> RoomGame::Awaited() const
{
    switch (phase) {
    case Phase::Hokm:
        return { table.hakemNum };
    case Phase::Choices:
        return { duel->Chooser(table) };
    case Phase::Tricks:
        return { table.activePlayer };
    case Phase::Discards: {
        std::vector<int> seats;
        for (const HokmSeat &seat : table.seats) {
            if (seat.active && duel->NeedRemoveCards(table, seat.index) > 0)
                seats.push_back(seat.index);
        }
        return seats;
    }
    default:
        return {};
    }
}

bool RoomGame::MayChoose(KhalType kind) const
{
    if (IsSarasNarasKhalType(kind))
        return kinds != SarasNarasType::None && kind <= KhalType::ASaras;
    return kinds != SarasNarasType::OnlySarasNarasKhalTypes && kind >= KhalType::Del &&
           kind <= KhalType::Gishniz;
}

bool RoomGame::ChooseHokm(int seat, KhalType kind)
{
    if (phase != Phase::Hokm || seat != table.hakemNum || !MayChoose(kind))
        return false;
    table.hokm = kind;
    table.isHokmed = true;
    round.CurrentSymbol = NameOf(kind);
    if (duel)
        phase = Phase::Discards;
    else
        BeginPlay();
    return true;
}

void RoomGame::BeginPlay()
{
    phase = Phase::Tricks;
    table.BeginPlay();
    table.PassTurn(table.hakemNum);
    Expect(table.hakemNum);
}

bool RoomGame::Discard(int seat, int card, const QString &by)
{
    if (phase != Phase::Discards || seat < 0 || !duel->RemoveCard(table, seat, card))
        return false;
    round.RemovedCards.push_back(
        { .PlayedAs = PlayerAt(seat), .PlayedBy = by, .CardIndex = quint8(card), .RoundIndex = round.Round });
    if (Awaited().empty()) {
        phase = Phase::Choices;
        round.IsChoosingCardStarted = true;
    }
    return true;
}

bool RoomGame::Choose(int seat, int card, const QString &by)
{
    if (phase != Phase::Choices || !duel->ChooseCard(table, seat, card))
        return false;
    const int next = duel->Chooser(table);
    Expect(next < 0 ? table.hakemNum : next);
    round.ChosenCards.push_back({ .PlayedAs = PlayerAt(seat),
                                  .PlayedBy = by,
                                  .NextPlayer = round.NextPlayerId,
                                  .CardIndex = quint8(card),
                                  .RoundIndex = round.Round });
    if (next < 0) {
        round.IsDuelStarted = true;
        BeginPlay();
    }
    return true;
}

bool RoomGame::Play(int seat, const PlayCard &card, const QString &by)
{
    const int trick = table.SumRound() + 1;
    if (phase != Phase::Tricks || seat < 0 || card.RoundIndex != round.Round || card.SetIndex != trick ||
        card.CardIndex >= DeckSize || table.Play(seat, CardAt(card.CardIndex)) <= PlayKind::Refused)
        return false;
    PassOn(seat);
    round.PlayCards.push_back({ .PlayedAs = PlayerAt(seat),
                                .PlayedBy = by,
                                .NextPlayer = round.NextPlayerId,
                                .CardIndex = card.CardIndex,
                                .SetIndex = card.SetIndex,
                                .RoundIndex = card.RoundIndex });
    return true;
}

void RoomGame::PassOn(int seat)
{
    int next = table.SeatAfter(seat);
    if (table.PassTurn(next)) {
        next = table.Winner();
        table.ClearTrick();
        round.TeamASetScore = table.roundScoreA;
        round.TeamBSetScore = table.roundScoreB;
        if (table.HandIsOver())
            phase = Phase::HandOver;
        else
            table.PassTurn(next);
    }
    Expect(next);
}

KhalType RoomGame::BestHokm(int seat) const
{
    const auto &cards = table.seats.at(seat).cards;
    const std::vector<PlayingCard> known(cards.begin(), cards.begin() + CardsBeforeHokm);
    return kinds == SarasNarasType::OnlySarasNarasKhalTypes ? HokmAi::ChooseNoTrump(known)
                                                            : HokmAi::ChooseHokm(known);
}

int RoomGame::BestChoice() const
{
    const std::vector<int> pair = duel->Pair();
    const PlayingCard first = CardAt(pair.at(0)), second = CardAt(pair.at(1));
    const auto seen = duel->IsLastPair() ? std::optional(second) : std::nullopt;
    return HokmAi::WantCard(first, seen, table.hokm) ? first.index : second.index;
}

void RoomGame::ActFor(int seat, const QString &by)
{
    switch (phase) {
    case Phase::Hokm:
        ChooseHokm(seat, BestHokm(seat));
        break;
    case Phase::Discards:
        Discard(seat, HokmAi::ChooseRemoveCard(table.seats.at(seat).cards, table.hokm).index, by);
        break;
    case Phase::Choices:
        Choose(seat, BestChoice(), by);
        break;
    case Phase::Tricks:
        Play(seat,
             { .CardIndex = quint8(HokmAi(table).ChooseCard().index),
               .SetIndex = quint8(table.SumRound() + 1),
               .RoundIndex = round.Round },
             by);
        break;
    default:
        break;
    }
}

void RoomGame::NextHand()
{
    if (phase != Phase::HandOver)
        return;
    table.ScoreHand();
    if (!table.GameIsOver())
        return Deal();
    phase = Phase::Over;
    round.TeamARoundScore = table.mainScoreA;
    round.TeamBRoundScore = table.mainScoreB;
}
