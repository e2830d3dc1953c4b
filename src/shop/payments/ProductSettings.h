#pragma once

#include "core/config/VexaPaySettings.h"

// A product's name in a store that has another one for it.
struct VexaProductOverrideSku {
    MarketType marketType = MarketType::None;
    QString newSku;

    void Fields(auto &list) { list("marketType", marketType)("newSku", newSku); }
};

// Something that is sold for money. What the player reads of it, and its price abroad, the store tells.
struct VexaProductData {
    QString id; // in small letters
    QString title;
    QString description;
    QString isoCode;
    float price = 0;
    QString priceStr;
    std::vector<VexaProductOverrideSku> overrideSkus;

    QString GetId(MarketType market) const; // as that store calls it
    void Fields(auto &list)
    {
        list("id", id)("title", title)("description", description)("isoCode", isoCode)("price", price);
        list("priceStr", priceStr)("overrideSkus", overrideSkus);
    }
};

// Everything up to this kind is logged.
NAMED_ENUM(PaymentLog, int, None = 1, Normal, Warning, Error, Exception)

// The part of assets/config/VexaPaySettings.json that only the payment library reads.
struct ProductSettings {
    int purchaseTimeOut = 0; // seconds for the gateway's answer
    PaymentLog logType = PaymentLog::Normal;
    std::vector<VexaProductData> productsData;

    void Fields(auto &list)
    {
        list("purchaseTimeOut", purchaseTimeOut)("logType", logType)("productsData", productsData);
    }
    static ProductSettings &Current();
};
