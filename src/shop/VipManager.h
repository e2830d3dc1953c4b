#pragma once

#include "player/VipStatus.h"

struct ShopStep;

// The player's subscription, and what it costs.
class VipManager : public VipStatus {
public:
    static void TakeOffer(const ShopStep &step); // what the server's shop says of one of them
    static void TakeUsdPrices();                 // and a store abroad
    static void BuyVIP(const QString &id);
};
