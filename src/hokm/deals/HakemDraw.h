#pragma once

#include <vector>

struct DrawnCard {
    int seat;
    int index; // in the deck's order of suits and ranks

    bool operator==(const DrawnCard &) const = default;
};

// How the first hakem is found: one card after the other is shown, each to the next seat, until one is an
// ace. The deck lies in rows with a card for each player; `seats` names whose turn it is by column.
std::vector<DrawnCard> DrawHakem(const std::vector<int> &deck, const std::vector<int> &seats);
