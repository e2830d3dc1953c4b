#include "ZarinPalMarketProvider.h"

#include "VexaPay.h"
#include "core/util/StringExtensionsUtil.h"
#include "platform/Clock.h"
#include "platform/services/AppEvents.h"
#include "platform/services/OpenUrl.h"
#include "server/api/Ask.h"
#include "server/api/ShopOperations.h"
#include "server/http/VexaHttpClient.h"
#include "server/settings/ServerAddress.h"

using namespace Qt::StringLiterals;
using enum VexaPurchaseErrorType;

namespace {

constexpr int Issued = 100; // the gateway's status if the player can pay
constexpr float PauseBetweenTries = 20;
const QString Unknown = u"payment not find"_s;

// Returns the gateway's response; empty if the request has failed.
class Request : public Wait {
public:
    Request(const QUrl &url, const PayRequest &request) : Request(std::make_shared<std::optional<QString>>())
    {
        const std::chrono::seconds limit(ProductSettings::Current().purchaseTimeOut);
        VexaHttpClient::RequestText(
            { .method = RequestMethods::Post,
              .url = url.toString(),
              .headers = { { u"Content-Type"_s, u"application/json"_s },
                           { u"accept"_s, u"application/json"_s } },
              .bodyJson = ToJson(request),
              .timeout = limit },
            [coming = coming](const auto &response) { *coming = response.bodyText; },
            [coming = coming](const auto &) { *coming = QString(); });
    }

    QString await_resume()
    {
        Pause::await_resume();
        return **coming;
    }

private:
    using Coming = std::shared_ptr<std::optional<QString>>;

    explicit Request(const Coming &coming)
        : Wait(AfterUpdate, [coming] { return coming->has_value(); }), coming(coming)
    {
    }

    Coming coming;
};

}

void ZarinPalMarketProvider::Init(const MarketServiceSetting &newSetting)
{
    setting = newSetting;
    TellInitialized(true);
}

bool ZarinPalMarketProvider::PurchaseProduct(const VexaProduct &product)
{
    if (product.Cost < LeastCost)
        return false;
    const QString sku = SkuOf(product);
    if (sku.isEmpty())
        return false;
    // Replaces a payment that is still open. If the player completes it, it is delivered at the next start.
    StartTask(paying, Pay({ .MerchantID = setting.appKey,
                            .Amount = product.Cost,
                            .Description = product.Description,
                            .CallbackURL = ServerAddress(setting.callbackURL).toString() },
                          product.ProductId, sku, product.GetPayloadForMarket(market)));
    return true;
}

Task ZarinPalMarketProvider::Pay(PayRequest request, QString productId, QString sku, QString payload)
{
    const QUrl page = ServerAddress(setting.startPaymentURL);
    const QString text = co_await Request(page.resolved(QUrl(u"/pg/v4/payment/request.json"_s)), request);
    PayResponse response;
    Guarded("Reading the gateway's response", [&] { response = FromDocument<PayResponse>(text); });
    if (!response.Data)
        co_return Fail(PurchaseFailed, {}, productId);
    if (response.Data->StatusCode != Issued)
        co_return Fail(PurchaseFailed, QString::number(response.Data->StatusCode), productId);

    const QString authority = response.Data->Authority;
    const auto kept = co_await Ask<QString>(Social::PaymentCreate, authority, sku, request.Amount, payload);
    if (!kept)
        co_return Fail(PurchaseFailed, kept.why.data, productId);
    if (!OpenUrl::Open(page.toString() + authority))
        co_return Fail(PurchaseFailed, {}, productId);
    co_await Run(Verify(authority, productId));
}

// Asks the server whenever the player returns from the gateway's page, because he may not have paid yet.
// Requests without a response are repeated.
Task ZarinPalMarketProvider::Verify(QString authority, QString productId)
{
    for (bool isFirst = true;; isFirst = false) {
        co_await Until([] { return AppEvents::IsPlayerHere(); });
        co_await Seconds(1);
        const auto payment = co_await Ask<PurchaseInfo>(Social::PaymentVerify, authority);
        if (payment && payment->IsVerified)
            co_return Succeed(*payment);
        const bool isUnanswered = !payment && !payment.IsRefused();
        if (isFirst)
            Fail(isUnanswered ? ConsumeFailed : PurchaseNotVerified, payment ? QString() : payment.why.data,
                 productId);
        if (payment.IsRefused())
            co_return;
        if (isUnanswered)
            co_await Seconds(PauseBetweenTries);
        else
            co_await Until([] { return !AppEvents::IsPlayerHere(); });
    }
}

bool ZarinPalMarketProvider::CheckLastPurchases()
{
    StartTask(Restore());
    return true;
}

Task ZarinPalMarketProvider::Restore()
{
    const auto payments = co_await Ask<std::vector<PurchaseInfo>>(Social::GetUnCompletePurchases);
    if (!payments)
        co_return Fail(payments.why.data == Unknown ? ProductNotFound : QueryPurchasesFailed,
                       payments.why.data);
    for (const PurchaseInfo &payment : *payments)
        co_await Run(Deliver(payment.Token));
}

Task ZarinPalMarketProvider::Deliver(QString token)
{
    const auto payment = co_await Ask<PurchaseInfo>(Social::PaymentVerify, token);
    if (payment && payment->IsVerified)
        Succeed(*payment);
    else if (!payment && payment.why.data == Unknown)
        Fail(ProductNotFound, u"payment not found"_s);
    else if (!payment)
        Fail(PurchaseNotVerified, u"payment not verified"_s);
}

void ZarinPalMarketProvider::Succeed(const PurchaseInfo &payment) const
{
    MarketProviderBehaviour::Succeed({ .OrderId = StringExtensionsUtil::RandomString(10),
                                       .ProductId = payment.ItemId.toLower(),
                                       .DeveloperPayload = payment.Payload,
                                       .PurchaseTime = Clock::Milliseconds(),
                                       .PurchaseToken = payment.Token });
}
