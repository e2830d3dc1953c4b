#include "SibAppMarketProvider.h"

#include "PaymentLogger.h"
#include "VexaPay.h"
#include "core/util/StringExtensionsUtil.h"
#include "platform/Clock.h"
#include "platform/services/AppEvents.h"
#include "platform/services/NativeBridge.h"
#include "platform/services/OpenUrl.h"
#include "server/api/Ask.h"
#include "server/api/ShopOperations.h"

using namespace Qt::StringLiterals;
using enum VexaPurchaseErrorType;

SibAppException::SibAppException(const QString &message)
    : std::runtime_error(message.isEmpty() ? "A SibApp Runtime error occurred!" : message.toStdString())
{
}

bool SibApp::IsSibAppInstalled()
{
    return NativeBridge::Call(u"IOSCanOpenURL"_s, u"CheckUrl"_s, { GenerateUrl({}, {}) }) == u"true";
}

QString SibApp::GenerateUrl(const QString &packageId, const QString &extraPayload)
{
    return u"sibapp://store/purchase?package="_s + packageId + u"&developer_payload="_s +
           QString::fromLatin1(extraPayload.toUtf8().toPercentEncoding());
}

void SibApp::StartPurchase(const QString &packageId, const QString &extraPayload)
{
    if (!OpenUrl::Open(QUrl(GenerateUrl(packageId, extraPayload), QUrl::StrictMode)))
        throw SibAppException(u"the store's link can't be opened"_s);
}

bool SibApp::PurchasePackage(const QString &packageId, const QString &extraPayload)
{
    if (IsSibAppInstalled()) {
        StartPurchase(packageId, extraPayload);
        return true;
    }
    PaymentLogger::Error("SibApp", "PurchasePackage", u"SibApp Is Not Supported On Current Platform"_s);
    return false;
}

QString SibApp::PurchaseIdIn(const QString &link)
{
    if (!link.startsWith(QLatin1StringView(DeepLinkPrefix)))
        return {};
    for (const auto &[name, value] : StringExtensionsUtil::ParseQueryString(link.section(u'?', 1))) {
        if (name == u"purchase_id")
            return value;
    }
    PaymentLogger::Error("SibApp", "OnPurchaseDone", u"purchaseId Is Null"_s);
    return {};
}

void SibAppMarketProvider::Init(const MarketServiceSetting &)
{
    TellInitialized(true);
    if (const QString id = SibApp::PurchaseIdIn(AppEvents::LaunchLink()); !id.isEmpty()) {
        AppEvents::TakeLaunchLink();
        OnPurchaseDone(id);
    }
}

bool SibAppMarketProvider::PurchaseProduct(const VexaProduct &product)
{
    const QString sku = SkuOf(product);
    if (sku.isEmpty())
        return false;
    if (!IsInitialized()) {
        Warn("PurchaseProduct", u"Market Not Installed"_s);
        return FailOver(MarketNotInstalled, u"NotInstalled"_s, product);
    }
    Log("PurchaseProduct", u"Start Purchasing Product [%1]"_s.arg(product.ToString()));
    SibApp::StartPurchase(sku, product.GetPayloadForMarket(market));
    return true;
}

bool SibAppMarketProvider::CheckLastPurchases()
{
    if (IsInitialized())
        StartTask(Restore());
    else
        Warn("CheckLastPurchases", u"Market Not Installed"_s);
    return IsInitialized();
}

void SibAppMarketProvider::OnPurchaseDone(const QString &purchaseId)
{
    Log("SibAppPurchaseSucceeded",
        u"Purchase With ID [%1] Done, Waiting for Verification..."_s.arg(ShortenedToken(purchaseId)));
    StartTask(Deliver(purchaseId));
}

// The server responds with the payload of the purchase, or with the reason why there is none.
Task SibAppMarketProvider::Deliver(QString purchaseId)
{
    const auto payload = co_await Ask<QString>(Social::PaymentValidateSibApp, purchaseId);
    if (!payload)
        co_return Fail(PurchaseNotVerified, payload.why.data);
    const QString text = QString::fromUtf8(QByteArray::fromPercentEncoding(payload->toUtf8()));
    const QStringList parts = text.split(u'|');
    if (parts.size() < 3) // "payment not valid", "payment not consumed"
        co_return Fail(PurchaseFailed);
    Succeed({ .OrderId = StringExtensionsUtil::RandomString(10),
              .ProductId = parts[2].toLower(),
              .DeveloperPayload = text,
              .PurchaseTime = Clock::Milliseconds(),
              .PurchaseToken = purchaseId });
}

Task SibAppMarketProvider::Restore()
{
    const auto purchases = co_await Ask<std::vector<QString>>(Social::GetUnCompletePurchasesSibApp);
    if (!purchases && purchases.why.data == u"phone_number_required")
        co_return Fail(NeedAuthorization);
    if (!purchases && (purchases.why.data == u"client_not_found" || purchases.why.data == u"server_error"))
        co_return Fail(QueryPurchasesFailed);
    if (purchases && purchases->empty())
        co_return Fail(QueryPurchasesEmpty);
    if (purchases) {
        for (const QString &id : *purchases)
            co_await Run(Deliver(id));
    }
}
