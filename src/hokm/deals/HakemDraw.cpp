#include "HakemDraw.h"

#include "hokm/cards/PlayingCard.h"

std::vector<DrawnCard> DrawHakem(const std::vector<int> &deck, const std::vector<int> &seats)
{
    std::vector<DrawnCard> drawn;
    do {
        const size_t turn = drawn.size() % seats.size(), row = drawn.size() - turn;
        drawn.push_back({ seats.at(turn), deck.at(row + size_t(seats.at(turn))) });
    } while (CardAt(drawn.back().index).value != Ace);
    return drawn;
}
