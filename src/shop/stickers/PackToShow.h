#pragma once

#include "core/records/ModelTypes.h"
#include "look/Words.h"

#include <vector>

// A sticker or a phrase.
struct PackThing {
    int packId = 0;
    int id = 0;
    QString picture; // of a sticker
    Words words;     // of a phrase
};

// A pack of stickers or phrases in the drawer below a chat.
struct PackToShow {
    enum Currency { Coins, Tickets, Money };

    int id = 0; // -1 for the most used ones
    Words name;
    bool isBought = false;
    bool isHere = true; // otherwise it has to be downloaded first
    int price = 0;      // 0 if it is free
    float usdPrice = 0;
    Currency currency = Coins;
    VerificationType verificationType = VerificationType::None;
    std::vector<PackThing> things;
};
