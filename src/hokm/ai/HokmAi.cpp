#include "HokmAi.h"

#include "platform/Random.h"

#include <algorithm>

namespace {

const PlayingCard &SecondHighest(const std::vector<PlayingCard> &cards)
{
    return cards.size() < 2 ? cards.at(0) : cards.at(cards.size() - 2);
}

bool ThreeInTen()
{
    return Random::Int(0, 10) >= 7;
}

// Every trump is worth more than any other card.
int Worth(const PlayingCard &card, KhalType hokm)
{
    return card.value + (card.khal == hokm ? Ace : 0);
}

}

HokmAi::HokmAi(const HokmTable &table)
    : table(table),
      seat(table.seats.at(table.activePlayer)),
      trumps(CardsOf(table.hokm, seat.cards)),
      ours(table.TeamWinner() == seat.teamName),
      closes(table.turnNum == table.PlayersCount() - 1),
      lastTrick(table.roundScoreA == 6 || table.roundScoreB == 6)
{
    if (table.khalOfTable)
        led = CardsOf(table.khalOfTable->khal, seat.cards);
    std::ranges::copy_if(seat.cards, std::back_inserter(others),
                         [&](const PlayingCard &card) { return !table.IsTrump(card); });
    SortByValue(others);
}

KhalType HokmAi::ChooseHokm(const std::vector<PlayingCard> &cards)
{
    KhalType best = KhalType::Del;
    size_t most = 0;
    for (const KhalType suit : { KhalType::Del, KhalType::Pik, KhalType::Gishniz, KhalType::Khesht }) {
        const size_t count = CardsOf(suit, cards).size();
        if (count >= most) {
            best = suit;
            most = count;
        }
    }
    return best;
}

KhalType HokmAi::ChooseNoTrump(const std::vector<PlayingCard> &cards)
{
    return std::ranges::max({ KhalType::ASaras, KhalType::Saras, KhalType::ANaras, KhalType::Naras }, {},
                            [&](KhalType kind) {
                                int worth = 0;
                                for (const PlayingCard &card : cards)
                                    worth += card.GetValue(kind);
                                return worth;
                            });
}

PlayingCard HokmAi::ChooseRemoveCard(const std::vector<PlayingCard> &cards, KhalType hokm)
{
    return std::ranges::min(cards, {}, [=](const PlayingCard &card) { return Worth(card, hokm); });
}

bool HokmAi::WantCard(const PlayingCard &first, const std::optional<PlayingCard> &second, KhalType hokm)
{
    return Worth(first, hokm) > (second ? Worth(*second, hokm) : Ten);
}

PlayingCard HokmAi::ChooseCard() const
{
    if (seat.cards.size() == 1)
        return seat.cards.front();
    if (table.tableCards.empty())
        return Lead();
    return led.empty() ? WithoutSuit() : Follow();
}

std::optional<PlayingCard> HokmAi::BreakCard() const
{
    const auto found = std::ranges::find_if(seat.cards, [this](const PlayingCard &card) {
        return seat.friendBreakKhal.contains(card.khal) && !seat.opponentBreakKhal.contains(card.khal);
    });
    return found == seat.cards.end() ? std::nullopt : std::optional(*found);
}

std::optional<PlayingCard> HokmAi::SafeSkipCard() const
{
    const auto found = std::ranges::find_if(
        others, [this](const PlayingCard &card) { return !seat.opponentBreakKhal.contains(card.khal); });
    return found == others.end() ? std::nullopt : std::optional(*found);
}

bool HokmAi::PartnerNeedsHokm() const
{
    return std::ranges::any_of(table.seats, [this](const HokmSeat &other) {
        return other.needHokm && other.index != seat.index && other.teamName == seat.teamName;
    });
}

bool HokmAi::AceIsPlayed(KhalType suit) const
{
    return std::ranges::any_of(
        table.playedCards, [=](const PlayingCard &card) { return card.khal == suit && card.value == Ace; });
}

PlayingCard HokmAi::Lead() const
{
    const int tricks = table.SumRound();
    if (others.empty()) {
        if (tricks > 5 || lastTrick)
            return trumps.back();
        return ThreeInTen() ? SecondHighest(trumps) : trumps.front();
    }
    if (seat.hokmCount > 5 && seat.cards.size() > 4 && trumps.size() > 2)
        return SecondHighest(trumps);

    const PlayingCard &highest = others.back();
    if (highest.value == King) {
        if (AceIsPlayed(highest.khal) && !seat.opponentBreakKhal.contains(highest.khal))
            return highest;
        return BreakCard().value_or(others.front());
    }
    if (PartnerNeedsHokm())
        return trumps.empty() ? others.front() : trumps.front();
    if (const auto breaking = BreakCard())
        return *breaking;
    if (seat.cards.size() < 6)
        return trumps.size() > 2 && ThreeInTen() ? SecondHighest(trumps)
                                                 : SafeSkipCard().value_or(others.front());
    if (trumps.size() <= 2 || tricks < 6)
        return SafeSkipCard().value_or(others.front());
    return ThreeInTen() ? SecondHighest(trumps) : trumps.front();
}

PlayingCard HokmAi::Follow() const
{
    const int high = table.tableCards.back().value, best = led.back().value;
    const bool third = table.turnNum == 2;
    if (!table.tableHokmCards.empty() || (closes && ours))
        return led.front();
    if (closes) {
        const auto above =
            std::ranges::find_if(led, [=](const PlayingCard &card) { return card.value > high; });
        return above == led.end() ? led.front() : *above;
    }
    if (best < high)
        return led.front();
    if (third && !ours)
        return led.back();
    if (ours && best == Ace && (high == King || (high == Queen && third)))
        return led.front();
    if (best == King || (best == Queen && !ours))
        return SecondHighest(led);
    if (third && table.khalOfTable->khal == table.hokm)
        return trumps.at(trumps.size() / 2);
    return led.back();
}

PlayingCard HokmAi::CheapOffSuit() const
{
    return others.empty() ? trumps.front() : others.front();
}

PlayingCard HokmAi::Over(int trumpHigh) const
{
    return *std::ranges::find_if(trumps, [=](const PlayingCard &card) { return card.value > trumpHigh; });
}

PlayingCard HokmAi::WithoutSuit() const
{
    const KhalType suit = table.khalOfTable->khal;
    const int tricks = table.SumRound(), high = table.tableCards.back().value;
    const bool second = table.turnNum == 1 && !closes, third = table.turnNum == 2;
    if ((closes && ours) || trumps.empty())
        return CheapOffSuit();

    if (!table.tableHokmCards.empty()) {
        const int trumpHigh = table.tableHokmCards.back().value;
        if (trumps.back().value < trumpHigh || ours)
            return CheapOffSuit();
        if (trumps.back().value == King && !closes && tricks > 5)
            return AceIsPlayed(suit) ? trumps.back() : CheapOffSuit();
        return Over(trumpHigh);
    }

    const size_t seen = CardsOf(suit, table.playedCards).size();
    if (second && seen <= 3 && table.khalOfTable->value <= 7)
        return tricks > 5 || lastTrick ? trumps.back() : CheapOffSuit();
    if (ours && ((lastTrick && high < Jack) || (third && tricks > 10)))
        return SecondHighest(trumps);
    if (ours && third && high < Jack)
        return trumps.front();
    if (ours && !others.empty() && (third || closes))
        return others.front();
    return trumps.front();
}
