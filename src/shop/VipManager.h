#pragma once

#include "player/VipStatus.h"

struct ShopStep;

// The player's subscription, and the offers for it.
class VipManager : public VipStatus {
public:
    static void TakeOffer(const ShopStep &step); // reads an offer from the server's shop
    static void TakeUsdPrices();                 // from a foreign store
    static void BuyVIP(const QString &id);
};
