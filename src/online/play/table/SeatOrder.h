#pragma once

#include "hokm/rooms/RoomTypes.h"

#include <QString>

#include <array>
#include <vector>

// Who sits where at an online table, by the players' ids. The player himself has seat 0, his partner, or his
// opponent in a duel, seat 2; who only watches sees the table as the room has it.
struct SeatOrder {
    std::array<QString, 4> seats; // empty where nobody sits
    bool isTeamA = true;          // the room's name for the side of seat 0

    // From the players in the order in which they joined.
    static SeatOrder OfFour(PlayerPositionType type, const std::vector<QString> &players, const QString &own);
    static SeatOrder OfTwo(const std::vector<QString> &players, const QString &own);

    int GetLocalIndex(const QString &playerId) const; // -1 when he has none
};
