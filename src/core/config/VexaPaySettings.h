#pragma once

#include "platform/records/Record.h"

// The market through which a payment is made.
NAMED_ENUM(MarketType, int, None, GooglePlay, AppleStore, Myket, CafeBazaar, SibApp, ZarinPal)
// The store that a build is made for.
NAMED_ENUM(PurchaseType, int, googlePlay, appStore, vexaPay, cafebazaar, myket, sibApp, editor)

struct MarketConfig {
    MarketType mainMarket = MarketType::None;
    std::vector<MarketType> supportedMarkets;

    void Fields(auto &list) { list("mainMarket", mainMarket)("supportedMarkets", supportedMarkets); }
};

// The keys and links that a market requires.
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

// assets/config/VexaPaySettings.json. Some values are changed during the start.
struct VexaPaySettings {
    MarketConfig androidMarketConfig; // also for desktop builds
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
