#include "VexaPayUtil.h"

#include "BillingMarketProvider.h"
#include "PaymentLogger.h"
#include "StoreMarketProvider.h"
#include "ZarinPalMarketProvider.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/StringExtensionsUtil.h"

#include <cmath>

using namespace Qt::StringLiterals;

namespace {

Ref<MarketProviderBehaviour> Create(MarketType market, const Ref<SceneObject> &parent)
{
    switch (market) {
    case MarketType::GooglePlay:
        return SceneObject::Create<GooglePlayMarketProvider>(parent);
    case MarketType::Myket:
        return SceneObject::Create<MyketMarketProvider>(parent);
    case MarketType::CafeBazaar:
        return SceneObject::Create<CafeBazaarMarketProvider>(parent);
    case MarketType::ZarinPal:
        return SceneObject::Create<ZarinPalMarketProvider>(parent);
    default: // only in builds for other devices
        return nullptr;
    }
}

}

VexaPay::Providers VexaPayUtil::CreateMarketProviders(const VexaPaySettings &settings,
                                                      const Ref<SceneObject> &parent)
{
    VexaPay::Providers providers;
    for (const MarketType market : settings.androidMarketConfig.supportedMarkets) {
        if (providers.contains(market))
            continue;
        const auto *setting = EnumerableUtil::First(settings.androidMarketServiceSettings,
                                                    &MarketServiceSetting::marketType, market);
        if (!setting) {
            PaymentLogger::Error(
                "VexaPayUtil", "CreateActiveMarketProvider",
                u"MarketServiceSetting not found for android, marketType: [%1]"_s.arg(NameOf(market)));
            return {};
        }
        const auto provider = providers[market] = Create(market, parent);
        if (provider)
            provider->Init(*setting);
    }
    return providers;
}

VexaProductData *VexaPayUtil::FindProduct(const QString &id)
{
    return EnumerableUtil::First(ProductSettings::Current().productsData, &VexaProductData::id, id);
}

QString VexaPayUtil::FindProductId(const QString &sku)
{
    for (const VexaProductData &product : ProductSettings::Current().productsData) {
        if (EnumerableUtil::First(product.overrideSkus, &VexaProductOverrideSku::newSku, sku))
            return product.id;
    }
    return sku;
}

void VexaPayUtil::UpdateSkusDetails(const std::vector<Store::Product> &fetched, MarketType market)
{
    for (VexaProductData &product : ProductSettings::Current().productsData) {
        const auto found = std::ranges::find_if(fetched, [&](const Store::Product &each) {
            return each.id == product.id || each.storeId == product.GetId(market);
        });
        if (found == fetched.end())
            continue;
        product.title = found->title;
        product.description = found->description;
        product.isoCode = found->currency;
        product.price = float(std::nearbyint(found->price * 100) / 100);
        product.priceStr = found->priceText;
    }
}

void VexaPayUtil::UpdateSkusDetails(const std::vector<StoreSkuInfo> &skus)
{
    for (const StoreSkuInfo &sku : skus) {
        VexaProductData *product = FindProduct(sku.ProductId);
        if (!product)
            continue;
        if (const auto price = StringExtensionsUtil::ToDouble(NormalizePersianDigits(sku.Price)))
            product->price = float(*price);
        product->priceStr = sku.Price;
        product->title = sku.Title;
        product->description = sku.Description;
        product->isoCode = u"IRT"_s;
    }
}

QString VexaPayUtil::NormalizePersianDigits(const QString &text)
{
    if (text.isEmpty())
        return u"0"_s;
    QString digits;
    for (const QChar letter : text) {
        if (letter >= QChar(0x6F0) && letter <= QChar(0x6F9))
            digits += QChar(u'0' + letter.unicode() - 0x6F0);
    }
    return digits;
}
