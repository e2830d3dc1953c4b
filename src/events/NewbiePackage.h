#pragma once

#include "core/config/Challenge.h"

struct NewbieOfferPayloadData;

// A pack of the offer for new players.
struct NewbiePackage {
    QString id; // the product's id in the store
    QString nameEn;
    QString nameFa;
    int discountPercent = 0; // the price to pay, in Toman: the shop sends it in the field "discount"
    int price = 0;           // before the discount
    float usdPrice = 0;
    std::vector<ConfigItem> rewards;

    int Percent() const; // the discount; 0 if there is none
    NewbieOfferPayloadData Payload() const;
};
