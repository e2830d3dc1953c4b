#pragma once

#include "server/settings/VexaServicesSetting.h"

struct MarketConfig {
    MarketType mainMarket = MarketType::None;
    std::vector<MarketType> supportedMarkets;

    void Fields(FieldList &list) { list("mainMarket", mainMarket)("supportedMarkets", supportedMarkets); }
};

// What a market asks of whoever sells there.
struct MarketServiceSetting {
    MarketType marketType = MarketType::None;
    QString name;
    QString appKey;
    QString callbackURL;
    QString startPaymentURL;

    void Fields(FieldList &list)
    {
        list("marketType", marketType)("name", name)("appKey", appKey)("callbackURL", callbackURL);
        list("startPaymentURL", startPaymentURL);
    }
};

// assets/config/VexaPaySettings.json
struct VexaPaySettings {
    MarketConfig androidMarketConfig; // also of a build for a desktop
    MarketConfig iosMarketConfig;
    std::vector<MarketServiceSetting> androidMarketServiceSettings;
    std::vector<MarketServiceSetting> iosMarketServiceSettings;

    void Fields(FieldList &list)
    {
        list("androidMarketConfig", androidMarketConfig)("iosMarketConfig", iosMarketConfig);
        list("androidMarketServiceSettings", androidMarketServiceSettings);
        list("iosMarketServiceSettings", iosMarketServiceSettings);
    }
};

// Sells for money, through whichever market the build is made for.
class VexaPay {
public:
    static VexaPaySettings &Settings();
    // A player at home pays through the gateway, whatever store his build came from.
    static void UseMarketsOf(bool homeCountry);
    static bool CanPurchaseProduct(MarketType market);
};
