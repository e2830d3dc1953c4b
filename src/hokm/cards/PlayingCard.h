#pragma once

#include "KhalType.h"

#include <vector>

// A card as the rules know it. The card's widget on the table refers to one.
struct PlayingCard {
    KhalType khal = KhalType::None;
    int value = 0;       // 2 to 14, the ace
    int index = -1;      // its place in the deck, 0 to 51
    int playerIndex = 0; // the seat that played it

    // Its rank in a hand without trumps, which depends on the kind.
    int GetValue(KhalType khalType) const;

    bool operator==(const PlayingCard &) const = default;
};

constexpr int Ace = 14, King = 13, Queen = 12, Jack = 11, Ten = 10;
constexpr int DeckSize = 52;

// The deck in its order: the suits Del, Pik, Gishniz and Khesht, each from 2 to the ace.
PlayingCard CardAt(int index);
bool IsWholeDeck(std::vector<int> deck); // contains every card once

// Sorted for display in a hand: by suit, red and black alternating if possible.
std::vector<PlayingCard> InHandOrder(std::vector<PlayingCard> cards);

constexpr bool IsSarasNarasKhalType(KhalType kind)
{
    return kind >= KhalType::Saras;
}
