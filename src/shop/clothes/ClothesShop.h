#pragma once

#include "core/records/CardInfo.h"
#include "look/Words.h"

#include <array>

// The types of clothes, which are avatars, card backs and card faces, and their differences.
struct ClothesKind {
    ShopItemType type;
    FreeShopPackageType earned; // by watching ads
    QString sink;               // "Avatar_", before the id
    QString condition;          // for challenges
    QString advert;
    QString package; // in the server's settings
    Words question;

    static const std::array<ClothesKind, 3> &All();
    static const ClothesKind &Of(ShopItemType type);
};

// Sells clothes for coins and tickets, three of each type a day, and gives a few for watching ads.
class ClothesShop {
public:
    static void Init();
    static void Renew();                                     // draws new ones after a day
    static const std::vector<int> &Today(ShopItemType type); // including those bought since the start
    static const std::vector<int> &Earned(ShopItemType type);

    // Wears an item that the player owns, or offers to sell it.
    static void Choose(ShopItemType type, int id);

    // Legendary borders are always available. Some are limited, and some include days of VIP+ or of a badge.
    static std::vector<int> Borders();
    static void ChoiceBorder(int index, bool isTicket);

private:
    static void Watch(const ClothesKind &kind, int id);
    static void CountWatched(const ClothesKind &kind, int id);
    static void BuyBorder(int index, bool isTicket);
};
