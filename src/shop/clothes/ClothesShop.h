#pragma once

#include "core/records/CardInfo.h"
#include "look/Words.h"

#include <array>

// The three kinds of clothes that are offered for a day, and what differs between them.
struct ClothesKind {
    ShopItemType type;
    FreeShopPackageType earned; // by watching
    QString sink;               // "Avatar_12" in the books
    QString condition;          // of challenges
    QString advert;
    QString package; // of the server's settings
    Words question;

    static const std::array<ClothesKind, 3> &All();
    static const ClothesKind &Of(ShopItemType type);
};

// Sells portraits, card backs and card faces for coins and tickets, three of each a day, and a few more for
// watching adverts.
class ClothesShop {
public:
    static void Init();
    static void Renew();                                     // once the day is over
    static const std::vector<int> &Today(ShopItemType type); // what was bought since the start included
    static const std::vector<int> &Earned(ShopItemType type);

    // The player has touched one: he wears what is his, or is asked to buy it.
    static void Choose(ShopItemType type, int id);

    // Legendary borders are offered all at once. Some are few, and some bring days of VIP or of the badge.
    static std::vector<int> Borders();
    static void ChoiceBorder(int index, bool isTicket);

private:
    static void Watch(const ClothesKind &kind, int id);
    static void CountWatched(const ClothesKind &kind, int id);
    static void BuyBorder(int index, bool isTicket);
};
