#pragma once

#include "platform/records/Record.h"

NAMED_ENUM(GameHistoryType, int, Lose, Win)

// The latest results on one map, oldest first.
struct GameHistoryMode {
    QString game_mode;
    std::vector<GameHistoryType> history;

    void Fields(auto &list) { list("game_mode", game_mode)("history", history); }
    bool operator==(const GameHistoryMode &) const = default;
};

// Results are stored by name in rooms, and by number in the player's save (ToDocument).
struct GameHistory {
    std::vector<GameHistoryMode> modes;
    int wins = 0;
    int lose = 0;

    void Fields(auto &list) { list("modes", modes)("wins", wins)("lose", lose); }
    bool operator==(const GameHistory &) const = default;
};
