#pragma once

#include "RoomMetaData.h"
#include "RoomRoundData.h"

#include <algorithm>
#include <array>

// What spectators pay and win, for both the game and the room server.
namespace Spectators {

// The amounts that a spectator can donate, in tickets and in coins. Requests contain the index.
inline constexpr std::array DonateAmounts{ 5, 10, 20, 50, 100 };
inline constexpr std::array DonateCoinAmounts{ 100, 200, 500, 1000, 5000 };

inline int ShareOf(int amount, int players)
{
    return players > 0 ? (amount + players - 1) / players : 0;
}

// In tickets. With a factor below 1, predictions are free.
inline int PredictionPrice(const RoomMetaData &room, int factor)
{
    return factor < 1 ? 0 : std::max(0, room.RoomFee / factor);
}

// In cups. It's higher for the team that is behind, and at expensive tables: `leastFee` is the fee of the
// cheapest table with as many hands.
inline int PredictionPrize(const RoomMetaData &room, const RoomRoundData &round, TeamType team, int leastFee)
{
    constexpr qint64 MaxPrize = 10'000;
    const int ahead = round.TeamARoundScore - round.TeamBRoundScore;
    const qint64 hands = room.RoomCondition - (team == TeamType::TeamA ? ahead : -ahead);
    const qint64 stake = leastFee ? room.RoomFee / leastFee : 0;
    return int(std::clamp<qint64>(stake * room.PredictionFactor * hands, 0, MaxPrize));
}

}
