#pragma once

#include <QtGlobal>

// What a room brings that players have opened with a fee and points of their own: the more, the dearer and
// the longer it is. The game shows it, and the server counts by it.
struct Stakes {
    int min = 0, max = 0;      // cups, or experience
    int maxFee = 0, hands = 0; // that a room may have

    // In whole numbers, as the servers count.
    int Reward(int fee, int points) const
    {
        const qint64 share = max > 0 ? qint64(maxFee) * hands / max : 0;
        const qint64 value = qint64(fee) * points / qMax<qint64>(1, share);
        return int(value < min ? min : value < max ? value : max);
    }
};
