#include "MarketProviderBehaviour.h"

#include "PaymentLogger.h"
#include "VexaPay.h"
#include "VexaPayUtil.h"
#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

namespace {

Task AfterKeeping(std::function<void()> job)
{
    co_await Run(Preferences::UntilSaved());
    job();
}

}

QString MarketProviderBehaviour::SkuOf(const VexaProduct &product) const
{
    const VexaProductData *data = VexaPayUtil::FindProduct(product.ProductId);
    const QString sku = data ? data->GetId(market) : QString();
    if (sku.isEmpty()) {
        Warn("PurchaseProduct", data ? u"SKU Is Null"_s : u"productData Not Found"_s);
        Fail(VexaPurchaseErrorType::ProductDataNotFound);
    }
    return sku;
}

void MarketProviderBehaviour::Succeed(VexaPurchase purchase) const
{
    purchase.marketType = market;
    purchase.ProductId = VexaPayUtil::FindProductId(purchase.ProductId);
    VexaPay::HandlePurchaseSuccess(purchase);
}

void MarketProviderBehaviour::WhenKept(std::function<void()> job)
{
    StartTask(AfterKeeping(std::move(job)));
}

void MarketProviderBehaviour::Fail(VexaPurchaseErrorType type, const QString &message,
                                   const QString &productId) const
{
    VexaPay::OnFailedEvent.Raise({ market, type, message, productId });
}

bool MarketProviderBehaviour::FailOver(VexaPurchaseErrorType type, const QString &message,
                                       const VexaProduct &product) const
{
    Tell(u"PurchaseFailed"_s, message);
    VexaPay::HandlePurchaseFailure({ .marketType = market, .Type = type }, &product);
    return false;
}

void MarketProviderBehaviour::Tell(const QString &key, const QString &message) const
{
    VexaPay::OnNewEvent.Raise({ market, key, message });
}

void MarketProviderBehaviour::TellInitialized(bool isInitialized) const
{
    VexaPay::OnInitializationEvent.Raise({ market, isInitialized });
}

void MarketProviderBehaviour::Log(const char *method, const QString &text) const
{
    PaymentLogger::Normal(name, method, text);
}

void MarketProviderBehaviour::Warn(const char *method, const QString &text) const
{
    PaymentLogger::Warning(name, method, text);
}
