#pragma once

#include "ItemType.h"
#include "core/config/Challenge.h"
#include "look/Words.h"

// An entry of one of the server's shops. `price` is in Toman.
struct ShopStep : ChallengeStep {
    QString id;       // of the product in the store
    QString discount; // in percent, or a price, as its shop has it

    QString Reward(QStringView item) const; // empty when there is none
};

// The first of the server's shops sells the packs; others belong to other features, who find them by name.
struct Shop {
    QString name;
    std::vector<ShopStep> steps;

    static std::vector<Shop> ReadAll(); // of the app data
};

// A pack that the shop sells for money: assets/config/packs.json says which there are, the server what they
// hold and cost.
struct PackInfo {
    QString id;
    ItemType type = ItemType::Coin;
    QString picture;
    int availabilityTime = 0; // of a daily offer, in seconds
    bool backCard = false;    // an offer pack holds a new one, besides its portrait

    Words name;
    int price = 0; // in Toman; 0 is not for sale
    float usdPrice = 0;
    int realPrice = 0; // before its reduction
    int discount = 0;
    int coin = 0;
    int ticket = 0;
    int lucky = 0;
    int vip = 0;        // days of VIP+
    int realTicket = 0; // what this price usually buys
    int greenVerification = 0;
    int tournamentPoint = 0;
    QString avatarRange; // "5-12": one of 5 to 11 comes with it

    void Fields(FieldList &list); // of the file
    void Read(const ShopStep &step);
    std::vector<ConfigItem> Contents() const;
};
