#pragma once

#include <QString>

namespace Server {

// Published for each winner of a game that a room has judged, if he stayed to its end.
struct GameWon {
    QString player;
    QString map;     // where the room was listed
    int players = 0; // including computer players
    int points = 0;  // the score that was needed to win
    int fee = 0;     // of a room with settings of its own
};

}
