#pragma once

#include "hokm/rooms/RoomTypes.h"

#include <QString>

namespace Server {

// Told when a spectator bets on a team. Whoever knows what he owns says whether he can pay.
struct PredictionMade {
    QString player;
    int price = 0; // tickets
    bool &canPay;
};

// Told of each bet when its game is over.
struct PredictionDecided {
    QString room;
    QString player;
    int cups = 0;
    bool isRight = false;
};

// Told when a spectator says at the table what he has given it. Whoever has taken it from him knows.
struct DonationShown {
    QString room;
    QString player;
    DonationType type = DonationType::None;
    int amount = 0;
    bool &wasGiven;
};

}
