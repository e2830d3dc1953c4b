#include "HokmTable.h"

#include <algorithm>

using namespace Qt::StringLiterals;

void SortByValue(std::vector<PlayingCard> &cards)
{
    // A stable insertion sort: hands are small and nearly sorted.
    for (auto card = cards.begin(); card != cards.end(); ++card)
        std::rotate(std::ranges::upper_bound(cards.begin(), card, card->value, {}, &PlayingCard::value), card,
                    card + 1);
}

std::vector<PlayingCard> CardsOf(KhalType suit, const std::vector<PlayingCard> &cards)
{
    std::vector<PlayingCard> found;
    std::ranges::copy_if(cards, std::back_inserter(found),
                         [=](const PlayingCard &card) { return card.khal == suit; });
    SortByValue(found);
    return found;
}

HokmTable::HokmTable()
{
    for (int i = 0; i < 4; ++i)
        seats[i].index = i;
    SetPlayersCount(4);
}

void HokmTable::SetPlayersCount(int count)
{
    for (HokmSeat &seat : seats) {
        seat.active = count == 4 || seat.index % 2 == 0;
        seat.teamName = (count == 4 ? seat.index % 2 : seat.index) == 0 ? u"A"_s : u"B"_s;
    }
}

int HokmTable::PlayersCount() const
{
    return int(std::ranges::count(seats, true, &HokmSeat::active));
}

int HokmTable::SeatAfter(int seat) const
{
    do {
        seat = (seat + 1) % 4;
    } while (!seats.at(seat).active);
    return seat;
}

void HokmTable::BeginPlay()
{
    for (HokmSeat &seat : seats) {
        for (PlayingCard &card : seat.cards)
            card.value = card.GetValue(hokm);
    }
    CalculateHokmNum();
    ClearLists();
    gameOn = true;
}

bool HokmTable::CheckCard(const PlayingCard &card) const
{
    return tableCards.empty() || breakHokm || card.khal == khalOfTable->khal;
}

PlayKind HokmTable::Play(int player, const PlayingCard &played)
{
    HokmSeat &seat = seats.at(player);
    const auto held = std::ranges::find(seat.cards, played.index, &PlayingCard::index);
    if (!gameOn || !seat.isMyTurn || held == seat.cards.end())
        return PlayKind::Ignored;

    PlayingCard card = *held;
    card.playerIndex = player;
    if (!CheckCard(card))
        return PlayKind::Refused;
    seat.cards.erase(held);
    playedCards.push_back(card);

    if (tableCards.empty()) {
        khalOfTable = card;
        tableCards.push_back(card);
        seat.needHokm |= IsTrump(card) && SumRound() <= 3;
        if (card.value != Ace)
            SetFriendOpponentsCards(player, false, card.khal);
        return PlayKind::Lead;
    }
    if (card.khal == khalOfTable->khal) {
        tableCards.push_back(card);
        SortByValue(tableCards);
        if (TeamWinner() != seat.teamName && card.value > Ten)
            SetFriendOpponentsCards(player, true, khalOfTable->khal);
        return PlayKind::Follow;
    }
    SetFriendOpponentsCards(player, true, khalOfTable->khal);
    if (!IsTrump(card)) {
        SetFriendOpponentsCards(player, false, card.khal);
        tableSkipCards.push_back(card);
        return PlayKind::Discard;
    }
    const bool under = !tableHokmCards.empty() && tableHokmCards.back().value >= card.value;
    tableHokmCards.push_back(card);
    SortByValue(tableHokmCards);
    return under ? PlayKind::UnderTrump : PlayKind::Trump;
}

bool HokmTable::CanIPlay(const HokmSeat &seat) const
{
    return !khalOfTable || std::ranges::none_of(seat.cards, [this](const PlayingCard &card) {
        return card.khal == khalOfTable->khal;
    });
}

bool HokmTable::PassTurn(int player)
{
    if (!gameOn)
        return false;
    turnNum += !tableCards.empty();
    breakHokm = tableCards.empty() || CanIPlay(seats.at(player));
    for (HokmSeat &seat : seats)
        seat.isMyTurn = false;
    if (turnNum == PlayersCount()) {
        turnNum = 0;
        return true;
    }
    seats.at(player).isMyTurn = true;
    activePlayer = player;
    return false;
}

int HokmTable::Holder() const
{
    const auto &cards = tableHokmCards.empty() ? tableCards : tableHokmCards;
    return cards.empty() ? -1 : cards.back().playerIndex;
}

QString HokmTable::TeamWinner() const
{
    const int holder = Holder();
    return holder < 0 ? QString() : seats.at(holder).teamName;
}

int HokmTable::Winner()
{
    const int winner = Holder();
    if (winner >= 0)
        ++(seats.at(winner).teamName == u"A"_s ? roundScoreA : roundScoreB);
    return winner;
}

void HokmTable::ClearTrick()
{
    tableCards.clear();
    tableHokmCards.clear();
    tableSkipCards.clear();
    turnNum = 0;
}

void HokmTable::ClearHand()
{
    ClearTrick();
    playedCards.clear();
    khalOfTable.reset();
    hokm = KhalType::None;
    isHokmed = false;
    activePlayer = -1;
    roundScoreA = roundScoreB = 0;
    for (HokmSeat &seat : seats) {
        seat.cards.clear();
        seat.isMyTurn = false;
    }
}

void HokmTable::ClearGame()
{
    ClearHand();
    gameOn = false;
    mainScoreA = mainScoreB = 0;
}

bool HokmTable::HandIsOver() const
{
    return roundScoreA >= winRoundConditionNum || roundScoreB >= winRoundConditionNum;
}

HandScore HokmTable::ScoreHand()
{
    const bool wonByA = roundScoreA >= winRoundConditionNum;
    const bool hakemInA = seats.at(hakemNum).teamName == u"A"_s;
    const bool nothing = (wonByA ? roundScoreB : roundScoreA) == 0;
    const Kot kot = !nothing ? Kot::None : wonByA == hakemInA ? Kot::Kot : Kot::HakemKot;
    const int points = 1 + int(kot);
    (wonByA ? mainScoreA : mainScoreB) += points;
    gameOn = false;
    if (wonByA != hakemInA)
        ChangeHakem();
    return { wonByA ? u"A"_s : u"B"_s, points, kot };
}

void HokmTable::SetFriendOpponentsCards(int player, bool breaks, KhalType suit)
{
    const QString team = seats.at(player).teamName;
    for (HokmSeat &seat : seats) {
        if (seat.index == player)
            continue;
        if (seat.teamName == team)
            (breaks ? seat.friendBreakKhal : seat.friendSkipKhal).insert(suit);
        else if (breaks)
            seat.opponentBreakKhal.insert(suit);
    }
}

void HokmTable::ClearLists()
{
    for (HokmSeat &seat : seats) {
        seat.friendBreakKhal.clear();
        seat.friendSkipKhal.clear();
        seat.opponentBreakKhal.clear();
        seat.needHokm = false;
    }
}

void HokmTable::CalculateHokmNum()
{
    for (HokmSeat &seat : seats)
        seat.hokmCount = int(CardsOf(hokm, seat.cards).size());
}
