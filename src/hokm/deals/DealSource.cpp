#include "DealSource.h"

#include "platform/Random.h"

#include <algorithm>

namespace {

constexpr int TenRedraws = 5, TrumpRedraws = 5;

bool IsStrong(const PlayingCard &card)
{
    return card.value == Ace || card.value == King || card.value == Jack;
}

}

BiasedDeal::BiasedDeal(const DealBias &bias, int &luckLeft) : bias(bias), luckLeft(luckLeft)
{
    for (int i = 0; i < DeckSize; ++i)
        deck.push_back(CardAt(i));
}

void BiasedDeal::Draw()
{
    drawn = size_t(Random::Int(0, int(deck.size())));
}

// Redraws while the rule applies, unless it applies to all cards that are left.
template <class Rule>
void BiasedDeal::RedrawWhile(Rule rule)
{
    const auto refused = [&](const PlayingCard &card) { return rule(card); };
    if (std::ranges::all_of(deck, refused))
        return;
    while (rule(deck[drawn]))
        Draw();
}

void BiasedDeal::DrawWeaker()
{
    for (int tries = 0; tries < bias.difficulty && (IsStrong(deck[drawn]) || deck[drawn].value == Ten);
         ++tries)
        Draw();
}

void BiasedDeal::DrawForFirstRound(int seat, int def, int ai)
{
    if (seat == 1 || (seat == 3 && ai == 0)) {
        RedrawWhile(IsStrong);
        for (int tries = 0; tries < TenRedraws && deck[drawn].value == Ten; ++tries) {
            Draw();
            RedrawWhile(IsStrong);
        }
    } else if (seat == 2 && !bias.isLucky && def == 0) {
        DrawWeaker();
    } else if (seat % 2 == 0 && bias.isLucky && luckLeft > 0) {
        RedrawWhile([](const PlayingCard &card) { return card.value < Jack; });
        --luckLeft;
    }
}

void BiasedDeal::DrawLater(const HokmTable &table, int seat, int def)
{
    const size_t mostTrumps = size_t(Random::Int(4, 7));
    if (!(bias.isLucky && seat == 0)) {
        const size_t held = CardsOf(table.hokm, table.seats.at(seat).cards).size();
        for (int tries = 0; tries < TrumpRedraws && held > mostTrumps && table.IsTrump(deck[drawn]); ++tries)
            Draw();
    }
    if (seat == 0 && !bias.isLucky && def == 0)
        DrawWeaker();
}

DealSource::Card BiasedDeal::Next(const HokmTable &table, int seat, int number)
{
    Draw();
    const int def = Random::Int(0, bias.rndDef), ai = Random::Int(0, bias.rndAi);
    if (number < 5)
        DrawForFirstRound(seat, def, ai);
    else
        DrawLater(table, seat, def);
    const int index = deck.at(drawn).index;
    deck.erase(deck.begin() + qsizetype(drawn));
    return { index, std::pair(def, ai) };
}

std::array<std::vector<int>, 4> HandsOf(const std::vector<int> &deck, const HokmTable &table, int first)
{
    const int players = table.PlayersCount();
    std::array<std::vector<int>, 4> hands;
    size_t next = 0;
    for (const int count : players == 4 ? std::vector{ 5, 4, 4 } : std::vector{ 5 }) {
        for (int turn = 0, seat = first; turn < players; ++turn, seat = table.SeatAfter(seat)) {
            for (int card = 0; card < count; ++card)
                hands.at(seat).push_back(deck.at(next++));
        }
    }
    return hands;
}
