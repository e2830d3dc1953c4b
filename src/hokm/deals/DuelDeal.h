#pragma once

#include "hokm/rules/HokmTable.h"

// How the hands of a duel come about. With five cards each the trump is chosen; then the hakem gives three of
// his away, and the other player two. From the rest of the deck they choose in turn, the hakem first: one
// card of each pair, and the other one is out. So both hold thirteen in the end.
class DuelDeal {
public:
    explicit DuelDeal(std::vector<int> deck) : deck(std::move(deck)) {}

    int NeedRemoveCards(const HokmTable &table, int seat) const; // still
    bool RemoveCard(HokmTable &table, int seat, int card);       // false when he can't

    std::vector<int> Pair() const; // on offer; nothing after the last one
    bool IsLastPair() const { return next + 2 == deck.size(); }
    int Chooser(const HokmTable &table) const;             // the seat whose turn it is, or -1
    bool ChooseCard(HokmTable &table, int seat, int card); // false when he can't

private:
    static constexpr size_t FirstPair = 10; // after five cards each

    std::vector<int> deck;
    size_t next = FirstPair;
};
