#pragma once

#include "hokm/rules/HokmTable.h"

#include <memory>

// Decides which card goes to which seat. The dealer asks for each card as he gives it.
class DealSource {
public:
    struct Card {
        int index;                                // in the deck
        std::optional<std::pair<int, int>> rolls; // how chance fell, kept with a biased deal
    };

    virtual ~DealSource() = default;
    // `number` counts the seat's cards from 0: five, then four, then four.
    virtual Card Next(const HokmTable &table, int seat, int number) = 0;
};

// A whole layout that is known beforehand: a prepared deal, or that of a saved game.
class KnownDeal : public DealSource {
public:
    explicit KnownDeal(std::array<std::vector<int>, 4> bySeat) : bySeat(std::move(bySeat)) {}
    Card Next(const HokmTable &, int seat, int number) override { return { bySeat.at(seat).at(number), {} }; }

private:
    std::array<std::vector<int>, 4> bySeat;
};

// The hands in a deck that lies in the order of dealing: from that seat on each takes five cards, then twice
// four. In a duel it's only the five; see DuelDeal.
std::array<std::vector<int>, 4> HandsOf(const std::vector<int> &deck, const HokmTable &table, int first);

struct DealBias {
    int rndDef = 0;
    int rndAi = 0;
    int difficulty = 0;
    bool isLucky = false;
};

// Draws from the deck, but keeps strong cards from some seats and finds them for a lucky player.
class BiasedDeal : public DealSource {
public:
    // `luckLeft` is how many high cards luck may still give; it outlives the deal.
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
