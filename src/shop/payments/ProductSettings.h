#pragma once

#include "core/config/VexaPaySettings.h"

// The id of a product in a store that uses another one.
struct VexaProductOverrideSku {
    MarketType marketType = MarketType::None;
    QString newSku;

    void Fields(auto &list) { list("marketType", marketType)("newSku", newSku); }
};

// A product that is sold for money. Its texts and its foreign price come from the store.
struct VexaProductData {
    QString id; // in lower case
    QString title;
    QString description;
    QString isoCode;
    float price = 0;
    QString priceStr;
    std::vector<VexaProductOverrideSku> overrideSkus;

    QString GetId(MarketType market) const; // its id in that store
    void Fields(auto &list)
    {
        list("id", id)("title", title)("description", description)("isoCode", isoCode)("price", price);
        list("priceStr", priceStr)("overrideSkus", overrideSkus);
    }
};

// Everything up to this level is logged.
NAMED_ENUM(PaymentLog, int, None = 1, Normal, Warning, Error, Exception)

// The part of assets/config/VexaPaySettings.json that only the payment library reads.
struct ProductSettings {
    int purchaseTimeOut = 0; // seconds to wait for the gateway
    PaymentLog logType = PaymentLog::Normal;
    std::vector<VexaProductData> productsData;

    void Fields(auto &list)
    {
        list("purchaseTimeOut", purchaseTimeOut)("logType", logType)("productsData", productsData);
    }
    static ProductSettings &Current();
};
