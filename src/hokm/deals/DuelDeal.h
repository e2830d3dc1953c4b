#pragma once

#include "hokm/rules/HokmTable.h"

// The deal of a duel. With five cards each, the hakem chooses the trump; then he discards three cards, and
// the other player two. From the rest of the deck they take turns, the hakem first: each looks at a pair,
// keeps one card, and the other one is out. In the end both hold thirteen.
class DuelDeal {
public:
    explicit DuelDeal(std::vector<int> deck) : deck(std::move(deck)) {}

    int NeedRemoveCards(const HokmTable &table, int seat) const; // how many are left to discard
    bool RemoveCard(HokmTable &table, int seat, int card);       // false if it isn't allowed

    std::vector<int> Pair() const; // the cards on offer; empty after the last pair
    bool IsLastPair() const { return next + 2 == deck.size(); }
    int Chooser(const HokmTable &table) const;             // the seat whose turn it is, or -1
    bool ChooseCard(HokmTable &table, int seat, int card); // false if it isn't allowed

private:
    static constexpr size_t FirstPair = 10; // in the deck, after five cards each

    std::vector<int> deck;
    size_t next = FirstPair;
};
