#pragma once

#include "VexaPay.h"
#include "platform/services/Store.h"

// What a plug-in of a store at home tells of a product.
struct StoreSkuInfo {
    QString Title;
    QString Price; // as its players read it
    QString Description;
    QString ProductId;

    void Fields(auto &list)
    {
        list("title", Title)("price", Price)("description", Description)("productId", ProductId);
    }
};

class VexaPayUtil {
public:
    // One for each supported market. None at all when a market lacks its settings.
    static VexaPay::Providers CreateMarketProviders(const VexaPaySettings &settings,
                                                    const Ref<SceneObject> &parent);

    static VexaProductData *FindProduct(const QString &id); // null when it isn't sold
    // The game's own name for what a market calls so.
    static QString FindProductId(const QString &sku);
    // Titles and prices as the store tells them.
    static void UpdateSkusDetails(const std::vector<Store::Product> &fetched, MarketType market);
    static void UpdateSkusDetails(const std::vector<StoreSkuInfo> &skus);
    // The number that the Persian digits of a text make, "0" for an empty one.
    static QString NormalizePersianDigits(const QString &text);
};
