#include "PlayingCard.h"

#include <stdexcept>

PlayingCard CardAt(int index)
{
    static constexpr KhalType suits[] = { KhalType::Del, KhalType::Pik, KhalType::Gishniz, KhalType::Khesht };
    if (index < 0 || index >= DeckSize)
        throw std::out_of_range("no such card in the deck");
    return { .khal = suits[index / 13], .value = 2 + index % 13, .index = index };
}

int ValueIn(KhalType kind, int value)
{
    if (value < 2 || value > Ace)
        return 2;
    switch (kind) {
    case KhalType::Saras:
        return value == Ace ? 2 : value + 1;
    case KhalType::Naras:
        return 16 - value;
    case KhalType::ANaras:
        return value == Ace ? Ace : 15 - value;
    default:
        return value;
    }
}
