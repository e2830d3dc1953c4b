#pragma once

#include <vector>

struct DrawnCard {
    int seat;
    int index; // in the deck

    bool operator==(const DrawnCard &) const = default;
};

// Finds the first hakem: the seats get one open card in turn, until somebody has an ace. The deck consists of
// rows with one card per player; `seats` has the order in which they draw, by column.
std::vector<DrawnCard> DrawHakem(const std::vector<int> &deck, const std::vector<int> &seats);
