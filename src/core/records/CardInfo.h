#pragma once

#include "ModelTypes.h"
#include "platform/ui/Sprite.h"

#include <vector>

// What portraits, card backs and card faces have in common: they are bought, and the player uses one of each.
struct ClothingInfo {
    int id = 0;
    Rarity type = Rarity::Normal;
    int price = 0;
    bool isBought = false;
    bool selected = false;
    bool vip = false;
    bool video = false; // earned by watching an ad
    bool newItem = false;
    bool ticketFee = false;
    bool isAvailableForNewPackage = false;
    bool isUnique = false; // never part of the daily offers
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
    std::vector<Sprite> khalSprites;  // hearts, spades, diamonds, clubs; empty for the default ones
};

// Other products of a shop.
struct ShopProductData : ClothingInfo {
    ShopProductType productType = ShopProductType::None;
    ShopPaymentType paymentType = ShopPaymentType::None;
    std::vector<Sprite> sprites;
};
