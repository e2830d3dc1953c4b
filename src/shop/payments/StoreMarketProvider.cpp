#include "StoreMarketProvider.h"

#include "VexaPay.h"
#include "VexaPayUtil.h"
#include "core/util/EnumeratorUtil.h"
#include "platform/Clock.h"

using namespace Qt::StringLiterals;

void StoreMarketProvider::Init(const MarketServiceSetting &)
{
    StartTask(EnumeratorUtil::RunAfter(0, [this] { Connect(); }));
}

void StoreMarketProvider::Connect()
{
    store = Store::Open(QLatin1StringView(storeName));
    if (!store)
        return Miss(u"Market Init Failed, ERR: there is no such store here"_s);
    std::vector<Store::Definition> definitions;
    for (const VexaProductData &product : ProductSettings::Current().productsData)
        definitions.push_back({ product.id, product.GetId(market) });
    const Store::Listener listener{
        .disconnected =
            [this](const QString &reason) { Miss(u"Purchasing store disconnected. Reason: "_s + reason); },
        .productsFetched = [this](const auto &products) { TakeProducts(products); },
        .productFetchFailed =
            [this](const QString &reason) {
                Miss(u"Purchasing failed to fetch products. Reason: "_s + reason);
            },
        .purchasesFetched =
            [this](int pending, int confirmed, int deferred) {
                Log("OnPurchasesFetched",
                    u"Fetched purchases: pending [%1], confirmed [%2], deferred [%3]"_s.arg(pending)
                        .arg(confirmed)
                        .arg(deferred));
            },
        .purchasesFetchFailed = [this](const QString &reason) { Warn("OnPurchasesFetchFailed", reason); },
        .purchasePending = [this](const Store::Order &order) { Deliver(order); },
        .purchaseFailed = [this](const Store::Failure &failure) { TakeFailure(failure); },
    };
    try {
        store->Connect(listener, definitions);
    } catch (const std::exception &failure) {
        Miss(u"Market Init Failed, ERR: "_s + QString::fromUtf8(failure.what()));
    }
}

void StoreMarketProvider::Miss(const QString &reason)
{
    isInitialized = false;
    Warn("Initialize", reason);
    Tell(u"OnInitializeFailed"_s, reason);
    VexaPay::HandlePurchaseFailure(
        { .marketType = market, .Type = VexaPurchaseErrorType::MarketNotInitialized }, nullptr);
    TellInitialized(false);
}

void StoreMarketProvider::TakeProducts(const std::vector<Store::Product> &products)
{
    Log("OnProductsFetched", u"In-App Purchasing successfully initialized"_s);
    fetched = products;
    VexaPayUtil::UpdateSkusDetails(fetched, market);
    isInitialized = true;
    TellInitialized(true);
    store->FetchPurchases();
}

bool StoreMarketProvider::PurchaseProduct(const VexaProduct &product)
{
    const QString sku = SkuOf(product);
    if (sku.isEmpty())
        return false;
    if (!isInitialized) {
        Warn("PurchaseProduct", u"Market Not Initialized"_s);
        return FailOver(VexaPurchaseErrorType::MarketNotInitialized, QLatin1StringView(notReady), product);
    }
    const auto found = std::ranges::find_if(fetched, [&](const Store::Product &each) {
        return each.id == product.ProductId || each.storeId == sku;
    });
    if (found == fetched.end()) {
        Warn("PurchaseProduct", u"Product [%1] was not fetched"_s.arg(sku));
        Fail(VexaPurchaseErrorType::ProductNotFound, sku, product.ProductId);
        return false;
    }
    pendingProduct = product.ProductId;
    store->Purchase(*found);
    return true;
}

bool StoreMarketProvider::CheckLastPurchases()
{
    if (isInitialized)
        store->FetchPurchases();
    return isInitialized;
}

void StoreMarketProvider::Deliver(const Store::Order &order)
{
    for (const Store::Definition &item : order.items)
        Succeed({ .OrderId = item.storeId,
                  .ProductId = item.id.toLower(),
                  .PurchaseTime = Clock::Milliseconds(),
                  .PurchaseToken = order.transactionId });
    pendingProduct.clear();
    WhenKept([=, this] { store->Confirm(order); });
}

void StoreMarketProvider::TakeFailure(const Store::Failure &failure)
{
    const QString named = failure.items.empty() ? pendingProduct : failure.items.front().id;
    Warn("OnPurchaseFailed", u"Purchase Failed, Product: [%1] - Reason: [%2] - Details: [%3]"_s.arg(
                                 named, failure.reason, failure.details));
    const QString pending = std::exchange(pendingProduct, {});
    Fail(VexaPurchaseErrorType::PurchaseFailed, failure.details, pending.isEmpty() ? named : pending);
}
