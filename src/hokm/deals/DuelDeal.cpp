#include "DuelDeal.h"

#include <algorithm>

int DuelDeal::NeedRemoveCards(const HokmTable &table, int seat) const
{
    const int kept = seat == table.hakemNum ? 2 : 3;
    return next == FirstPair ? std::max(0, int(table.seats.at(seat).cards.size()) - kept) : 0;
}

bool DuelDeal::RemoveCard(HokmTable &table, int seat, int card)
{
    return table.isHokmed && NeedRemoveCards(table, seat) > 0 &&
           std::erase_if(table.seats.at(seat).cards,
                         [=](const PlayingCard &held) { return held.index == card; }) > 0;
}

std::vector<int> DuelDeal::Pair() const
{
    return next < deck.size() ? std::vector{ deck.at(next), deck.at(next + 1) } : std::vector<int>();
}

int DuelDeal::Chooser(const HokmTable &table) const
{
    const int hakem = table.hakemNum, other = table.SeatAfter(hakem);
    if (!table.isHokmed || next >= deck.size() ||
        NeedRemoveCards(table, hakem) + NeedRemoveCards(table, other) > 0)
        return -1;
    return (next - FirstPair) / 2 % 2 == 0 ? hakem : other;
}

bool DuelDeal::ChooseCard(HokmTable &table, int seat, int card)
{
    const std::vector<int> pair = Pair();
    if (seat < 0 || seat != Chooser(table) || std::ranges::find(pair, card) == pair.end())
        return false;
    table.seats.at(seat).cards.push_back(CardAt(card));
    next += 2;
    return true;
}
