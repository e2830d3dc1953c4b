#include "VexaPay.h"

#include "MarketProviderBehaviour.h"
#include "PaymentLogger.h"
#include "VexaPayFailOver.h"
#include "VexaPayUtil.h"
#include "core/config/AppData.h"
#include "core/util/EnumerableUtil.h"
#include "platform/Scenes.h"
#include "player/OwnPlayer.h"
#include "stage/StartStep.h"

#include <QDebug>

using namespace Qt::StringLiterals;

namespace {

const StartStep start(StartAt::Payments, [] {
    VexaPay::UseMarketsOf(OwnPlayer::IsMyCountry());
    VexaPay::Configure();
});

void LeaveStore(MarketConfig &config, MarketType store)
{
    if (config.mainMarket != store)
        return;
    config = { MarketType::ZarinPal, { MarketType::ZarinPal } };
    qWarning().noquote() << u"Changed %1 Market Type to ZarinPal According to Country"_s.arg(NameOf(store));
}

void Warn(const char *method, const QString &text)
{
    PaymentLogger::Warning("VexaPay", method, text);
}

}

void VexaPay::UseMarketsOf(bool homeCountry)
{
    VexaPaySettings &settings = Settings();
    if (homeCountry) {
        LeaveStore(settings.androidMarketConfig, MarketType::GooglePlay);
        LeaveStore(settings.iosMarketConfig, MarketType::AppleStore);
    }
    auto &services = settings.androidMarketServiceSettings;
    auto *gateway = EnumerableUtil::First(services, &MarketServiceSetting::marketType, MarketType::ZarinPal);
    if (!gateway)
        return;
    gateway->appKey = AppData::Text("merchant_ID_zarin");
    gateway->callbackURL = AppData::Text("call_back");
    gateway->startPaymentURL = AppData::Text("start_payment_url");
}

void VexaPay::Configure()
{
    if (VexaPayObject) // already created by an earlier main scene
        return;
    VexaPayObject = SceneObject::Create<SceneObject>(&Scenes::Stage());
    providers = VexaPayUtil::CreateMarketProviders(Settings(), VexaPayObject);
}

Ref<MarketProviderBehaviour> VexaPay::ProviderOf(MarketType market, const char *method)
{
    const auto found = providers.find(market);
    if (!VexaPayObject)
        Warn(method, u"VexaPay Not Configured Yet"_s);
    else if (providers.empty())
        Warn(method, u"Providers is Null"_s);
    else if (found == providers.end() || !found->second)
        Warn(method, u"Cant find %1 Provider"_s.arg(NameOf(market)));
    else
        return found->second;
    return nullptr;
}

bool VexaPay::CanPurchaseProduct(MarketType market)
{
    const auto provider = ProviderOf(market, "CanPurchaseProduct");
    return provider && provider->IsInitialized();
}

bool VexaPay::PurchaseProduct(const VexaProduct &product)
{
    const int failures = OnFailedEvent.Raised();
    FailOverSession = VexaPayFailOverHelper::CreateSession(product, Settings(), providers);
    bool started = false;
    if (const auto session = FailOverSession) {
        started = VexaPayFailOverHelper::TryStartNextMarket(session, providers);
        if (!started)
            ClearFailOverSession();
    } else if (const auto provider = ProviderOf(product.marketType, "PurchaseProduct")) {
        started = provider->PurchaseProduct(product);
    }
    return started || OnFailedEvent.Raised() != failures;
}

bool VexaPay::CheckLastPurchases()
{
    if (providers.empty())
        Warn("CheckLastPurchases", u"Providers is Null or Empty"_s);
    bool asked = false;
    for (const auto &[market, provider] : Providers(providers))
        asked |= provider && provider->CheckLastPurchases();
    return asked;
}

void VexaPay::ClearFailOverSession()
{
    FailOverSession = nullptr;
}

const VexaProductData *VexaPay::GetProductDataWithId(const QString &id)
{
    const VexaProductData *data = VexaPayUtil::FindProduct(id);
    if (!data)
        Warn("GetProductDataWithId", u"Product With ID [%1] NotFound!"_s.arg(id));
    return data;
}

void VexaPay::HandlePurchaseSuccess(const VexaPurchase &purchase)
{
    if (FailOverSession && FailOverSession->MatchesProduct(purchase.ProductId))
        ClearFailOverSession();
    OnPurchaseSucceededEvent.Raise(purchase);
}

// Reports only the last market's error, and none if a later market has already ended the purchase.
void VexaPay::HandlePurchaseFailure(const VexaPurchaseError &error, const VexaProduct *attempted)
{
    const auto session = FailOverSession;
    if (!session || !attempted || !session->MatchesProduct(attempted->ProductId) ||
        session->CurrentMarket != error.marketType)
        return OnFailedEvent.Raise(error);
    session->LastError = error;
    const bool goesOn = error.Type == VexaPurchaseErrorType::MarketNotInstalled ||
                        error.Type == VexaPurchaseErrorType::MarketNotInitialized;
    Warn("HandlePurchaseFailure", u"Market [%1] failed for Product [%2], %3"_s.arg(
                                      NameOf(error.marketType), attempted->ProductId,
                                      goesOn ? u"trying next fallback"_s : u"aborting failover"_s));
    if (goesOn && VexaPayFailOverHelper::TryStartNextMarket(session, providers))
        return;
    if (FailOverSession != session)
        return;
    ClearFailOverSession();
    OnFailedEvent.Raise(session->LastError);
}
