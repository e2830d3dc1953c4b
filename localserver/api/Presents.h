#pragma once

#include <QString>

namespace Server {

// Published when a player has given away coins or tickets that he had bought or won.
struct PresentGiven {
    QString player;
    bool isCoin = false; // otherwise tickets
    int amount = 0;
};

}
