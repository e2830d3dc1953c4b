#pragma once

#include "MarketProviderBehaviour.h"
#include "platform/services/Store.h"

// Sells through the store that a phone's build comes from.
class StoreMarketProvider : public MarketProviderBehaviour {
public:
    void Init(const MarketServiceSetting &setting) override;
    bool PurchaseProduct(const VexaProduct &product) override;
    bool CheckLastPurchases() override;
    bool IsInitialized() const override { return isInitialized; }

protected:
    // `notReady` is the text for the analytics if the store isn't ready.
    StoreMarketProvider(MarketType market, const char *name, const char *storeName, const char *notReady)
        : MarketProviderBehaviour(market, name), storeName(storeName), notReady(notReady)
    {
    }

private:
    void Connect();
    void Miss(const QString &reason);
    void TakeProducts(const std::vector<Store::Product> &products);
    void Deliver(const Store::Order &order);
    void TakeFailure(const Store::Failure &failure);

    const char *storeName, *notReady;
    std::shared_ptr<Store> store;
    std::vector<Store::Product> fetched;
    QString pendingProduct; // being paid for
    bool isInitialized = false;
};

class GooglePlayMarketProvider : public StoreMarketProvider {
public:
    GooglePlayMarketProvider()
        : StoreMarketProvider(MarketType::GooglePlay, "GooglePlayMarketProvider", "GooglePlay",
                              "MarketNotInitialized")
    {
    }
};

class AppleStoreMarketProvider : public StoreMarketProvider {
public:
    AppleStoreMarketProvider()
        : StoreMarketProvider(MarketType::AppleStore, "AppleStoreMarketProvider", "AppleAppStore",
                              "NotInitialized")
    {
    }
};
