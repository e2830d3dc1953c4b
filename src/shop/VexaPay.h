#pragma once

#include "core/config/VexaPaySettings.h"

// Sells for money, through whichever market the build is made for.
class VexaPay {
public:
    static VexaPaySettings &Settings() { return VexaPaySettings::Current(); }
    // A player at home pays through the gateway, whatever store his build came from.
    static void UseMarketsOf(bool homeCountry);
    static bool CanPurchaseProduct(MarketType market);
};
