#pragma once

#include "ModelTypes.h"
#include "platform/ui/Sprite.h"

#include <vector>

// What the shop's card backs and card faces have in common.
struct CardInfo {
    int id = 0;
    Rarity type = Rarity::Normal;
    int price = 0;
    bool isBought = false;
    bool selected = false;
    bool vip = false;
    bool video = false; // earned by watching
    bool newItem = false;
    bool ticketFee = false;
    bool isAvailableForNewPackage = false;
    bool isUnique = false;
    int adCount = 0;
    int adWatchCount = 0;
};

struct BackCardInfo : CardInfo {
    Sprite sprite;
};

struct FrontCardInfo : CardInfo {
    std::vector<Sprite> frontSprites; // by card of the deck
    std::vector<Sprite> khalSprites;
};
