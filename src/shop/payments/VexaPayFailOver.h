#pragma once

#include "VexaPay.h"

// The markets for one purchase. If one can't start the payment, the next one may try.
class VexaPayPurchaseFailOverSession {
public:
    VexaPayPurchaseFailOverSession(const VexaProduct &product, std::vector<MarketType> markets)
        : OriginalProduct(product), Markets(std::move(markets))
    {
    }

    const VexaProduct OriginalProduct;
    const std::vector<MarketType> Markets;
    MarketType CurrentMarket = MarketType::None;
    VexaPurchaseError LastError;

    bool TryMoveNextMarket();
    bool MatchesProduct(const QString &productId) const
    {
        return !productId.isEmpty() && productId == OriginalProduct.ProductId;
    }

private:
    size_t next = 0;
};

class VexaPayFailOverHelper {
public:
    using Session = std::shared_ptr<VexaPayPurchaseFailOverSession>;

    static const MarketConfig &GetMarketConfigForMarket(MarketType market, const VexaPaySettings &settings);
    // Returns null if no market is available.
    static Session CreateSession(const VexaProduct &product, const VexaPaySettings &settings,
                                 const VexaPay::Providers &providers);
    static VexaProduct CloneProductForMarket(const VexaProduct &product, MarketType market);
    // Returns whether one of the remaining markets has started.
    static bool TryStartNextMarket(const Session &session, const VexaPay::Providers &providers);
};
