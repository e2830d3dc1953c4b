#pragma once

#include <QtGlobal>

// The reward of a room whose creator has set the fee and the points to play for: it grows with both. Used by
// the game and the server.
struct Stakes {
    int min = 0, max = 0;      // cups, or experience
    int maxFee = 0, hands = 0; // the highest that a room may have

    // In integers, so that game and server get the same result.
    int Reward(int fee, int points) const
    {
        const qint64 share = max > 0 ? qint64(maxFee) * hands / max : 0;
        const qint64 value = qint64(fee) * points / qMax<qint64>(1, share);
        return int(value < min ? min : value < max ? value : max);
    }
};
