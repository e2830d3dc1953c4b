#pragma once

#include "hokm/rooms/RoomTypes.h"

#include <QString>

namespace Server {

// Published when a spectator predicts the winner. The listener takes the price, if the player can pay it.
struct PredictionMade {
    QString player;
    int price = 0; // tickets
    bool canPay = false;
};

// Published for each prediction when its game is over.
struct PredictionDecided {
    QString room;
    QString player;
    int cups = 0;
    bool isRight = false;
};

// Published when a spectator's game announces a donation at the table. The listener knows whether it was
// really made.
struct DonationShown {
    QString room;
    QString player;
    DonationType type = DonationType::None;
    int amount = 0;
    bool wasGiven = false;
};

}
