#include "VexaPay.h"

#include "core/config/AppData.h"
#include "core/util/EnumerableUtil.h"
#include "platform/Unbuilt.h"
#include "player/GameManager.h"
#include "stage/StartStep.h"

#include <QDebug>

using namespace Qt::StringLiterals;

namespace {

const StartStep start(StartAt::Payments, [] { VexaPay::UseMarketsOf(GameManager::IsMyCountry()); });

void LeaveStore(MarketConfig &config, MarketType store)
{
    if (config.mainMarket != store)
        return;
    config = { MarketType::ZarinPal, { MarketType::ZarinPal } };
    qWarning().noquote() << u"Changed %1 Market Type to ZarinPal According to Country"_s.arg(NameOf(store));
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

bool VexaPay::CanPurchaseProduct(MarketType)
{
    UNBUILT("VexaPay::CanPurchaseProduct");
    return false;
}
