#pragma once

#include "VexaPay.h"
#include "platform/services/Store.h"

// A product, as the plug-in of a domestic store describes it.
struct StoreSkuInfo {
    QString Title;
    QString Price; // as text for players
    QString Description;
    QString ProductId;

    void Fields(auto &list)
    {
        list("title", Title)("price", Price)("description", Description)("productId", ProductId);
    }
};

class VexaPayUtil {
public:
    // Returns a provider for each supported market, or none at all if a market has no settings.
    static VexaPay::Providers CreateMarketProviders(const VexaPaySettings &settings,
                                                    const Ref<SceneObject> &parent);

    static VexaProductData *FindProduct(const QString &id); // null if it isn't sold
    // Returns the game's id for a market's id.
    static QString FindProductId(const QString &sku);
    // Take titles and prices from the stores.
    static void UpdateSkusDetails(const std::vector<Store::Product> &fetched, MarketType market);
    static void UpdateSkusDetails(const std::vector<StoreSkuInfo> &skus);
    // Returns the Persian digits of a text as a number, "0" for an empty text.
    static QString NormalizePersianDigits(const QString &text);
};
