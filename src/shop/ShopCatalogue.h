#pragma once

#include "ItemType.h"
#include "core/config/Challenge.h"
#include "look/Words.h"

// An entry of one of the server's shops. `price` is in Toman.
struct ShopStep : ChallengeStep {
    QString id;       // the product's id in the store
    QString discount; // a percentage or the reduced price, depending on the shop

    QString Reward(QStringView item) const; // empty if there is none
};

// The server's first shop sells the packs. Other features find their shops by name.
struct Shop {
    QString name;
    std::vector<ShopStep> steps;

    static std::vector<Shop> ReadAll(); // from the app data
};

// A pack that is sold for money. assets/config/packs.json lists them; the server sets contents and prices.
struct PackInfo {
    QString id;
    ItemType type = ItemType::Coin;
    QString picture;
    int availabilityTime = 0; // for daily offers, in seconds
    bool backCard = false;    // an offer pack contains a new one, besides its avatar

    Words name;
    int price = 0; // in Toman; 0 if it isn't for sale
    float usdPrice = 0;
    int realPrice = 0; // before the discount
    int discount = 0;
    int coin = 0;
    int ticket = 0;
    int lucky = 0;
    int vip = 0;        // days of VIP+
    int realTicket = 0; // the usual amount for this price
    int greenVerification = 0;
    int tournamentPoint = 0;
    QString avatarRange; // "5-12": contains one of the avatars 5 to 11

    void Fields(FieldList &list); // for packs.json
    void Read(const ShopStep &step);
    std::vector<ConfigItem> Contents() const;
};
