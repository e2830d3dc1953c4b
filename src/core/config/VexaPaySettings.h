#pragma once

#include "platform/records/Record.h"

// Where a payment is made.
NAMED_ENUM(MarketType, int, None, GooglePlay, AppleStore, Myket, CafeBazaar, SibApp, ZarinPal)
// The store that a build is made for.
NAMED_ENUM(PurchaseType, int, googlePlay, appStore, vexaPay, cafebazaar, myket, sibApp, editor)

struct MarketConfig {
    MarketType mainMarket = MarketType::None;
    std::vector<MarketType> supportedMarkets;

    void Fields(auto &list) { list("mainMarket", mainMarket)("supportedMarkets", supportedMarkets); }
};

// What a market asks of whoever sells there.
struct MarketServiceSetting {
    MarketType marketType = MarketType::None;
    QString name;
    QString appKey;
    QString callbackURL;
    QString startPaymentURL;

    void Fields(auto &list)
    {
        list("marketType", marketType)("name", name)("appKey", appKey)("callbackURL", callbackURL);
        list("startPaymentURL", startPaymentURL);
    }
};

// assets/config/VexaPaySettings.json. The start changes some of it.
struct VexaPaySettings {
    MarketConfig androidMarketConfig; // also of a build for a desktop
    MarketConfig iosMarketConfig;
    std::vector<MarketServiceSetting> androidMarketServiceSettings;
    std::vector<MarketServiceSetting> iosMarketServiceSettings;

    void Fields(auto &list)
    {
        list("androidMarketConfig", androidMarketConfig)("iosMarketConfig", iosMarketConfig);
        list("androidMarketServiceSettings", androidMarketServiceSettings);
        list("iosMarketServiceSettings", iosMarketServiceSettings);
    }

    static VexaPaySettings &Current();
    static bool IsForeignStore();
    static PurchaseType GetPurchaseType(MarketType market);
    static PurchaseType CurrentPurchaseType();
};
