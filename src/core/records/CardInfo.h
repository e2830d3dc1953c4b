#pragma once

#include "ModelTypes.h"
#include "platform/ui/Sprite.h"

#include <vector>

// What portraits, card backs and card faces have in common: they are bought, and one of each is worn.
struct ClothingInfo {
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
    bool isUnique = false; // never among a day's offers
    int adCount = 0;
    int adWatchCount = 0;
};

struct AvatarInfo : ClothingInfo {
    Sprite sprite;
    bool useForBot = false; // computer players may have it
};

struct BackCardInfo : ClothingInfo {
    Sprite sprite;
};

struct FrontCardInfo : ClothingInfo {
    std::vector<Sprite> frontSprites; // by card of the deck
    std::vector<Sprite> khalSprites;  // hearts, spades, diamonds, clubs; none has those of the game
};

// Whatever else a shop can have.
struct ShopProductData : ClothingInfo {
    ShopProductType productType = ShopProductType::None;
    ShopPaymentType paymentType = ShopPaymentType::None;
    std::vector<Sprite> sprites;
};
