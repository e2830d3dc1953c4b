#pragma once

#include "look/Words.h"
#include "platform/Ref.h"

#include <QString>

class Label;
enum class MarketType : int;

// In which money the game shows its prices: the store's own, none while a store abroad can't sell, or Toman.
class PayUtil {
public:
    static MarketType GetMarketType(); // where this build sells
    static bool IsForeignStore();
    static bool IsUsdPayment();

    static bool IsForSale(int toman, float usdPrice); // now: not where it has no price to show
    static QString PriceText(int toman, float usdPrice);
    static Words PriceWords(int toman, float usdPrice); // with its currency
    // What a reduced price was before. Stores abroad only know the reduced one: it was so many times that.
    static QString FullPriceText(int toman, float usdPrice, float usdFactor = 2.5f);
    // The currency beside a price, and beside the full price that it is reduced from.
    static void CheckCanSetPriceTextToUsd(const Ref<Label> &itemPriceFa, const Ref<Label> &itemPriceEn,
                                          const Ref<Label> &itemRealPriceFa = nullptr,
                                          const Ref<Label> &itemRealPriceEn = nullptr);

    static inline QString isoCurrency; // the store's, once it has told
};
