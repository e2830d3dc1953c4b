#pragma once

#include "hokm/rules/HokmTable.h"

#include <memory>

// Decides which seat gets which card. The dealer asks for one card at a time.
class DealSource {
public:
    struct Card {
        int index;                                // in the deck
        std::optional<std::pair<int, int>> rolls; // the random numbers, which are saved with a biased deal
    };

    virtual ~DealSource() = default;
    // `number` counts the seat's cards from 0; they are dealt as five, four and four.
    virtual Card Next(const HokmTable &table, int seat, int number) = 0;
};

// A deal that is known in advance: a prepared one, or that of a saved game.
class KnownDeal : public DealSource {
public:
    explicit KnownDeal(std::array<std::vector<int>, 4> bySeat) : bySeat(std::move(bySeat)) {}
    Card Next(const HokmTable &, int seat, int number) override { return { bySeat.at(seat).at(number), {} }; }

private:
    std::array<std::vector<int>, 4> bySeat;
};

// Splits a deck into hands: beginning with `first`, each seat gets five cards, then four, then four. In a
// duel only five; see DuelDeal.
std::array<std::vector<int>, 4> HandsOf(const std::vector<int> &deck, const HokmTable &table, int first);

struct DealBias {
    int rndDef = 0;
    int rndAi = 0;
    int difficulty = 0;
    bool isLucky = false;
};

// Deals at random, but keeps strong cards from some seats and gives more of them to a lucky player.
class BiasedDeal : public DealSource {
public:
    // `luckLeft` is how many high cards luck may still give. It is shared by several deals.
    BiasedDeal(const DealBias &bias, int &luckLeft);
    Card Next(const HokmTable &table, int seat, int number) override;

private:
    template <class Rule>
    void RedrawWhile(Rule rule);
    void Draw();
    void DrawForFirstRound(int seat, int def, int ai);
    void DrawLater(const HokmTable &table, int seat, int def);
    void DrawWeaker();

    DealBias bias;
    int &luckLeft;
    std::vector<PlayingCard> deck;
    size_t drawn = 0;
};
