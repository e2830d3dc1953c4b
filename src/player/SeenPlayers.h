#pragma once

#include "player/BasePlayer.h"

// Remembers how players looked at a table or in a list, so that a profile can show them before it is loaded.
class SeenPlayers {
public:
    static void Remember(const PlayerLook &look);
    static PlayerLook Of(const QString &playerId); // without a picture if unknown
};
