#pragma once

#include "MarketProviderBehaviour.h"

struct StorePurchase;

// Sells through a domestic store, with the plug-in for its app. A purchase is consumed once the player has
// got it, so that he can buy the product again.
class BillingMarketProvider : public MarketProviderBehaviour {
public:
    void Init(const MarketServiceSetting &setting) override;
    bool PurchaseProduct(const VexaProduct &product) override;
    bool CheckLastPurchases() override;
    bool IsInitialized() const override { return isInitialized; }

protected:
    struct Store {
        const char *plugin;
        const char *packageName;
        bool smallOrderIds; // in lower case, as the game's server expects them
        bool smallProductIds;
    };
    BillingMarketProvider(MarketType market, const char *name, const Store &store)
        : MarketProviderBehaviour(market, name), store(store)
    {
    }

private:
    void Call(const char *operation, const QStringList &values = {}) const;
    void Hear(const QString &event, const QString &value);
    VexaPurchaseErrorType Missing(const char *method) const;
    void SetSupported(bool supported, const QString &error);
    VexaPurchase Of(const StorePurchase &purchase) const;
    void Deliver(const StorePurchase &purchase);
    void TakeFailure(const QString &error);
    void Restore(const std::vector<StorePurchase> &owned);

    const Store store;
    QString pendingProduct; // being paid for
    bool isInitialized = false;
};

class CafeBazaarMarketProvider : public BillingMarketProvider {
public:
    CafeBazaarMarketProvider()
        : BillingMarketProvider(MarketType::CafeBazaar, "CafeBazaarMarketProvider",
                                { "BazaarIAB", "com.farsitel.bazaar", true, false })
    {
    }
};

class MyketMarketProvider : public BillingMarketProvider {
public:
    MyketMarketProvider()
        : BillingMarketProvider(MarketType::Myket, "MyketMarketProvider",
                                { "MyketIAB", "ir.mservices.market", false, true })
    {
    }
};
