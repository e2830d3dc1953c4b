#pragma once

#include <QString>

#include <array>

namespace Server {

// Published for each winner of a game that a room has judged, if he stayed to its end.
struct GameWon {
    QString player;
    QString map;     // where the room was listed
    int players = 0; // including computer players
    int points = 0;  // the score that was needed to win
    int fee = 0;     // of a room with settings of its own
};

// Published when a game of a clan war begins, and, if it counts, again when it is over.
struct WarFought {
    std::array<QString, 2> players;
    std::array<int, 2> points{};
    bool isOver = false;
    bool counts = false; // whether the clans count it
};

}
