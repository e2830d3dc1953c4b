#pragma once

#include "hokm/cards/PlayingCard.h"

#include <QString>

#include <set>

// One of the four places at the table. 0 is the player at this device, 2 his partner, or his opponent in a
// duel.
struct HokmSeat {
    int index = 0;
    QString id;
    QString name;
    QString teamName;   // "A" for the seats 0 and 2, "B" for the others
    bool active = true; // someone sits here
    bool isBot = false;
    bool isMyTurn = false;
    std::vector<PlayingCard> cards;

    // What a computer player remembers of this hand.
    bool needHokm = false; // has led a trump early
    int hokmCount = 0;
    std::set<KhalType> friendSkipKhal;    // the partner has shown that he doesn't hold these
    std::set<KhalType> friendBreakKhal;   // the partner has none left of these
    std::set<KhalType> opponentBreakKhal; // an opponent has none left of these
};
