#include "VipManager.h"

#include "PayUtil.h"
#include "ShopCatalogue.h"
#include "ShopManager.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "payments/VexaPay.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

void VipManager::TakeOffer(const ShopStep &step)
{
    VipInfo *offer = EnumerableUtil::First(AllOffers(), &VipInfo::ID, step.id);
    if (!offer)
        return;
    const auto take = [](int &field, const QString &text) {
        field = StringExtensionsUtil::ToInt(text).value_or(field);
    };
    take(offer->price, step.price);
    take(offer->coinPersent, step.Reward(u"coin"));
    take(offer->xpPersent, step.Reward(u"xp"));
    take(offer->cupPersent, step.Reward(u"cup"));
    take(offer->validityDate, step.Reward(offer->isVipm ? u"vipm" : u"vip"));
}

void VipManager::TakeUsdPrices()
{
    for (VipInfo &offer : AllOffers()) {
        const VexaProductData *product = VexaPay::GetProductDataWithId(offer.ID);
        if (!product)
            continue;
        offer.usdPrice = product->price;
        if (&offer == &AllOffers().front())
            PayUtil::isoCurrency = product->isoCode;
    }
}

void VipManager::BuyVIP(const QString &id)
{
    const VipInfo *offer = EnumerableUtil::First(Offers(), &VipInfo::ID, id);
    if (!offer || offer->price == 0)
        return Panels::instance->OpenErrorPanel({ u"Product not available"_s, u"محصول در دسترس نیست"_s });
    if (offer->isVipm && VIP())
        return Panels::instance->OpenErrorPanel(
            { u"You can't buy VIP while VIP+ is active"_s,
              u"تا وقتی VIP+ داری، نمی‌توانی VIP بخری"_s });
    vipToBuy = offer;
    const QString days = offer->isVipm ? u"vipm"_s : u"vip"_s;
    ShopManager::instance->BuyVIP(*offer, { { .Id = offer->ID,
                                              .marketType = PayUtil::GetMarketType(),
                                              .Items = { { days, offer->validityDate } } } });
}
