#pragma once

#include "core/config/Challenge.h"

struct NewbieOfferPayloadData;

// A pack of the newcomers' offer.
struct NewbiePackage {
    QString id; // of the product in the store
    QString nameEn;
    QString nameFa;
    int discountPercent = 0; // what is charged, in Toman: its shop calls the reduced price so
    int price = 0;           // before the reduction
    float usdPrice = 0;
    std::vector<ConfigItem> rewards;

    int Percent() const; // that it is cheaper; 0 when it isn't
    NewbieOfferPayloadData Payload() const;
};
