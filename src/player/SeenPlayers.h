#pragma once

#include "player/BasePlayer.h"

// How players looked where they were last seen, at a table or in a list. So a profile shows at once whose it
// is.
class SeenPlayers {
public:
    static void Remember(const PlayerLook &look);
    static PlayerLook Of(const QString &playerId); // without a picture when he wasn't seen
};
