#include "SeatOrder.h"

#include <algorithm>

namespace {

// Returns the order of the seats, by order of joining. Every second seat belongs to the same team.
std::array<size_t, 4> PlacesOf(PlayerPositionType type)
{
    switch (type) {
    case PlayerPositionType::TypeTwo:
        return { 0, 1, 2, 3 };
    case PlayerPositionType::TypeThree:
        return { 0, 1, 3, 2 };
    default:
        return { 0, 2, 1, 3 };
    }
}

}

SeatOrder SeatOrder::OfFour(PlayerPositionType type, const std::vector<QString> &players, const QString &own)
{
    SeatOrder order;
    std::ranges::transform(PlacesOf(type), order.seats.begin(),
                           [&](size_t place) { return place < players.size() ? players[place] : QString(); });
    if (const int seat = order.GetLocalIndex(own); seat > 0) {
        std::ranges::rotate(order.seats, order.seats.begin() + seat);
        order.isTeamA = seat % 2 == 0;
    }
    return order;
}

SeatOrder SeatOrder::OfTwo(const std::vector<QString> &players, const QString &own)
{
    SeatOrder order;
    for (size_t i = 0; i < std::min<size_t>(players.size(), 2); ++i)
        order.seats[i * 2] = players[i];
    if (order.GetLocalIndex(own) == 2) {
        std::swap(order.seats[0], order.seats[2]);
        order.isTeamA = false;
    }
    return order;
}

int SeatOrder::GetLocalIndex(const QString &playerId) const
{
    const auto seat = std::ranges::find(seats, playerId);
    return playerId.isEmpty() || seat == seats.end() ? -1 : int(seat - seats.begin());
}
