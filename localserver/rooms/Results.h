#pragma once

#include <QString>

namespace Server {

// Told of each player who has won a game that a room has judged, and was there to its end.
struct GameWon {
    QString player;
    QString map;     // on which its tables were offered
    int players = 0; // computer players included
    int points = 0;  // that were played for
    int fee = 0;     // of a room that players have opened
};

}
