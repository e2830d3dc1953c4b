#include "PlayingCard.h"

#include <algorithm>
#include <map>
#include <stdexcept>

PlayingCard CardAt(int index)
{
    static constexpr KhalType suits[] = { KhalType::Del, KhalType::Pik, KhalType::Gishniz, KhalType::Khesht };
    if (index < 0 || index >= DeckSize)
        throw std::out_of_range("no such card in the deck");
    return { .khal = suits[index / 13], .value = 2 + index % 13, .index = index };
}

// Colours alternate, and the one with more suits comes first.
std::vector<PlayingCard> InHandOrder(std::vector<PlayingCard> cards)
{
    std::vector<KhalType> red, black;
    for (const KhalType suit : { KhalType::Del, KhalType::Khesht, KhalType::Pik, KhalType::Gishniz }) {
        if (std::ranges::count(cards, suit, &PlayingCard::khal))
            (suit == KhalType::Del || suit == KhalType::Khesht ? red : black).push_back(suit);
    }
    std::map<KhalType, size_t> place;
    for (size_t i = 0; i < red.size(); ++i)
        place[red[i]] = 2 * i + (black.size() > red.size());
    for (size_t i = 0; i < black.size(); ++i)
        place[black[i]] = 2 * i + (black.size() <= red.size());
    std::ranges::sort(cards, {},
                      [&](const PlayingCard &card) { return std::pair(place.at(card.khal), card.value); });
    return cards;
}

bool IsWholeDeck(std::vector<int> deck)
{
    std::ranges::sort(deck);
    for (size_t i = 0; i < deck.size(); ++i) {
        if (deck[i] != int(i))
            return false;
    }
    return deck.size() == DeckSize;
}

int PlayingCard::GetValue(KhalType khalType) const
{
    if (value < 2 || value > Ace)
        return 2;
    switch (khalType) {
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
