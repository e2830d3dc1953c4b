#include "VexaPaySettings.h"

#include "Authored.h"

VexaPaySettings &VexaPaySettings::Current()
{
    static VexaPaySettings settings = FromJson<VexaPaySettings>(Authored(QStringLiteral("VexaPaySettings")));
    return settings;
}

bool VexaPaySettings::IsForeignStore()
{
    return Current().androidMarketConfig.mainMarket == MarketType::GooglePlay ||
           Current().iosMarketConfig.mainMarket == MarketType::AppleStore;
}

PurchaseType VexaPaySettings::CurrentPurchaseType()
{
    return GetPurchaseType(Current().androidMarketConfig.mainMarket);
}

PurchaseType VexaPaySettings::GetPurchaseType(MarketType market)
{
    switch (market) {
    case MarketType::GooglePlay:
        return PurchaseType::googlePlay;
    case MarketType::AppleStore:
        return PurchaseType::appStore;
    case MarketType::Myket:
        return PurchaseType::myket;
    case MarketType::CafeBazaar:
        return PurchaseType::cafebazaar;
    case MarketType::SibApp:
        return PurchaseType::sibApp;
    default:
        return PurchaseType::vexaPay;
    }
}
