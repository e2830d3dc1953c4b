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

// A pack of stickers or phrases as the drawer below a chat shows it.
struct PackToShow {
    enum Currency { Coins, Tickets, Money };

    int id = 0; // -1 are those that the player sends most
    Words name;
    bool isBought = false;
    bool isHere = true; // else its things have to be fetched first
    int price = 0;      // 0 is free
    float usdPrice = 0;
    Currency currency = Coins;
    VerificationType verificationType = VerificationType::None;
    std::vector<PackThing> things;
};
