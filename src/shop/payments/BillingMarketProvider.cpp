#include "BillingMarketProvider.h"

#include "VexaPay.h"
#include "VexaPayUtil.h"
#include "platform/services/AndroidUtil.h"

using namespace Qt::StringLiterals;

// A purchase, as the stores' plug-ins send it.
struct StorePurchase {
    QString OrderId;
    QString ProductId;
    QString DeveloperPayload;
    qint64 PurchaseTime = 0;
    int PurchaseState = 0;
    QString PurchaseToken;

    void Fields(FieldList &list)
    {
        list("orderId", OrderId)("productId", ProductId)("developerPayload", DeveloperPayload);
        list("purchaseTime", PurchaseTime)("purchaseState", PurchaseState)("purchaseToken", PurchaseToken);
    }
};

namespace {

constexpr int Bought = 0;                         // a StorePurchase::PurchaseState
constexpr qint64 OldestToRestore = 1685392200000; // 30 May 2023 in Tehran; older purchases aren't restored

VexaPurchaseState StateOf(int inStore)
{
    return inStore < 0 || inStore > 2 ? VexaPurchaseState::None : VexaPurchaseState(inStore + 1);
}

}

void BillingMarketProvider::Init(const MarketServiceSetting &setting)
{
    NativeBridge::Listen(QLatin1StringView(store.plugin), [here = Ref<BillingMarketProvider>(this)](
                                                              const QString &event, const QString &value) {
        if (here)
            here->Hear(event, value);
    });
    Call("init", { setting.appKey });
}

void BillingMarketProvider::Call(const char *operation, const QStringList &values) const
{
    NativeBridge::Call(QLatin1StringView(store.plugin), QLatin1StringView(operation), values);
}

void BillingMarketProvider::Hear(const QString &event, const QString &value)
{
    using enum VexaPurchaseErrorType;
    const auto fail = [&](VexaPurchaseErrorType type, const QString &text) {
        Warn(event.toUtf8(), text);
        Fail(type, value);
    };
    if (event == u"billingSupportedEvent") {
        SetSupported(true, {});
    } else if (event == u"billingNotSupportedEvent") {
        SetSupported(false, value);
    } else if (event == u"purchaseSucceededEvent") {
        Deliver(FromDocument<StorePurchase>(value));
    } else if (event == u"consumePurchaseSucceededEvent") {
        Log("consumePurchaseSucceededEvent",
            u"Consume Done, purchase: [%1]"_s.arg(Of(FromDocument<StorePurchase>(value)).ToString()));
    } else if (event == u"purchaseFailedEvent") {
        TakeFailure(value);
    } else if (event == u"consumePurchaseFailedEvent") {
        fail(ConsumeFailed, u"Consume Failed, Error: [%1]"_s.arg(value));
    } else if (event == u"queryPurchasesSucceededEvent") {
        Restore(FromDocument<std::vector<StorePurchase>>(value));
    } else if (event == u"queryPurchasesFailedEvent") {
        fail(QueryPurchasesFailed, u"Error: [%1]"_s.arg(value));
    } else if (event == u"querySkuDetailsSucceededEvent") {
        const auto skus = FromDocument<std::vector<StoreSkuInfo>>(value);
        Log("querySkuDetailsSucceededEvent", u"[%1] SKUs Fetched"_s.arg(skus.size()));
        VexaPayUtil::UpdateSkusDetails(skus);
    } else if (event == u"querySkuDetailsFailedEvent") {
        fail(QuerySkusFailed, value);
    }
}

void BillingMarketProvider::SetSupported(bool supported, const QString &error)
{
    isInitialized = supported;
    if (supported) {
        const auto version = NativeBridge::Call(QLatin1StringView(store.plugin), u"GetVersion"_s);
        Log("billingSupportedEvent",
            u"Market Initialized Done, Version: [%1]"_s.arg(version.value_or(QString())));
    } else {
        Warn("billingNotSupportedEvent", u"Market Initialized Failed, Error: [%1]"_s.arg(error));
        Tell(u"BillingNotSupportedEvent"_s, error);
    }
    TellInitialized(supported);
}

VexaPurchaseErrorType BillingMarketProvider::Missing(const char *method) const
{
    const bool installed = AndroidUtil::IsAndroidAppInstalled(QLatin1StringView(store.packageName));
    Warn(method, installed ? u"Market Not Initialized"_s : u"Market Not Installed"_s);
    return installed ? VexaPurchaseErrorType::MarketNotInitialized
                     : VexaPurchaseErrorType::MarketNotInstalled;
}

bool BillingMarketProvider::PurchaseProduct(const VexaProduct &product)
{
    if (!isInitialized) {
        const VexaPurchaseErrorType why = Missing("PurchaseProduct");
        return FailOver(why, NameOf(why).remove(u"Market"_s), product);
    }
    const QString sku = SkuOf(product);
    if (sku.isEmpty())
        return false;
    Log("PurchaseProduct", u"Start Purchasing Product [%1]"_s.arg(product.ToString()));
    pendingProduct = product.ProductId;
    Call("purchaseProduct", { sku, product.GetPayloadForMarket(market) });
    return true;
}

bool BillingMarketProvider::CheckLastPurchases()
{
    if (isInitialized)
        Call("queryPurchases");
    else
        Missing("CheckLastPurchases");
    return isInitialized;
}

VexaPurchase BillingMarketProvider::Of(const StorePurchase &purchase) const
{
    return { .PurchaseState = StateOf(purchase.PurchaseState),
             .marketType = market,
             .OrderId = store.smallOrderIds ? purchase.OrderId.toLower() : purchase.OrderId,
             .ProductId = store.smallProductIds ? purchase.ProductId.toLower() : purchase.ProductId,
             .DeveloperPayload = purchase.DeveloperPayload,
             .PurchaseTime = purchase.PurchaseTime,
             .PurchaseToken = purchase.PurchaseToken };
}

void BillingMarketProvider::Deliver(const StorePurchase &purchase)
{
    const VexaPurchase delivered = Of(purchase);
    Log("purchaseSucceededEvent", u"Purchase Done, purchase: [%1]"_s.arg(delivered.ToString()));
    pendingProduct.clear();
    Succeed(delivered);
    WhenKept([=, this] { Call("consumeProduct", { purchase.ProductId }); });
}

void BillingMarketProvider::TakeFailure(const QString &error)
{
    Warn("purchaseFailedEvent", u"Purchase Failed, Error: [%1]"_s.arg(error));
    Fail(VexaPurchaseErrorType::PurchaseFailed, error, std::exchange(pendingProduct, {}));
}

// If a purchase was delivered before a restart, but not consumed, ShopGiveItems doesn't deliver it again.
void BillingMarketProvider::Restore(const std::vector<StorePurchase> &owned)
{
    QStringList skus;
    for (const StorePurchase &purchase : owned) {
        if (purchase.PurchaseState != Bought || purchase.PurchaseTime <= OldestToRestore)
            continue;
        Succeed(Of(purchase));
        skus += purchase.ProductId;
    }
    if (skus.isEmpty())
        Fail(VexaPurchaseErrorType::QueryPurchasesEmpty);
    else
        WhenKept([=, this] { Call("consumeProducts", skus); });
}
