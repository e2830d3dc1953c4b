#pragma once

#include "look/Words.h"
#include "platform/Ref.h"

#include <QString>

class Label;
enum class MarketType : int;

// Formats prices in Toman, or in the currency of a foreign store. While that can't sell, no price is shown.
class PayUtil {
public:
    static MarketType GetMarketType(); // the main market of this build
    static bool IsForeignStore();
    static bool IsUsdPayment();

    static bool IsForSale(int toman, float usdPrice); // whether it has a price in this store
    static QString PriceText(int toman, float usdPrice);
    static Words PriceWords(int toman, float usdPrice); // with the currency
    // The price before a discount. For foreign stores, the reduced price is multiplied by `usdFactor`.
    static QString FullPriceText(int toman, float usdPrice, float usdFactor = 2.5f);
    // Sets the labels of the currency next to a price, and next to the price before a discount.
    static void CheckCanSetPriceTextToUsd(const Ref<Label> &itemPriceFa, const Ref<Label> &itemPriceEn,
                                          const Ref<Label> &itemRealPriceFa = nullptr,
                                          const Ref<Label> &itemRealPriceEn = nullptr);

    static inline QString isoCurrency; // the store's, once it is known
};
