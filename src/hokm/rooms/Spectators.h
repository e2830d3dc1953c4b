#pragma once

#include "RoomMetaData.h"
#include "RoomRoundData.h"

#include <algorithm>
#include <array>

// What watching a room costs and brings. The game shows it, and the room's server goes by it.
namespace Spectators {

// What can be given to a table at once, in tickets or coins to give away. It travels by its place here.
inline constexpr std::array DonateAmounts{ 5, 10, 20, 50, 100 };
inline constexpr std::array DonateCoinAmounts{ 100, 200, 500, 1000, 5000 };

inline int ShareOf(int amount, int players)
{
    return players > 0 ? (amount + players - 1) / players : 0;
}

// In tickets. Below a factor of 1 a prediction is free.
inline int PredictionPrice(const RoomMetaData &room, int factor)
{
    return factor < 1 ? 0 : std::max(0, room.RoomFee / factor);
}

// In cups. Whoever trusts in the team that is behind has more to win, and so has who watches a dear table:
// `leastFee` is that of the cheapest one with as many hands.
inline int PredictionPrize(const RoomMetaData &room, const RoomRoundData &round, TeamType team, int leastFee)
{
    constexpr qint64 Most = 10'000;
    const int ahead = round.TeamARoundScore - round.TeamBRoundScore;
    const qint64 hands = room.RoomCondition - (team == TeamType::TeamA ? ahead : -ahead);
    const qint64 stake = leastFee ? room.RoomFee / leastFee : 0;
    return int(std::clamp<qint64>(stake * room.PredictionFactor * hands, 0, Most));
}

}
