#pragma once

#include "hokm/rooms/RoomTypes.h"

#include <QString>

#include <array>
#include <vector>

// Who sits where at an online table, by player id. The local player has seat 0; seat 2 is his partner, or his
// opponent in a duel. Spectators see the seats in the room's order.
struct SeatOrder {
    std::array<QString, 4> seats; // empty where nobody sits
    bool isTeamA = true;          // whether seat 0 belongs to the room's team A

    // The players are in order of joining.
    static SeatOrder OfFour(PlayerPositionType type, const std::vector<QString> &players, const QString &own);
    static SeatOrder OfTwo(const std::vector<QString> &players, const QString &own);

    int GetLocalIndex(const QString &playerId) const; // -1 if he has none
};
