#pragma once

#include <QString>

namespace Server {

// A player has given another one something that he had bought or won.
struct PresentGiven {
    QString player;
    bool isCoin = false; // else it was tickets
    int amount = 0;
};

}
