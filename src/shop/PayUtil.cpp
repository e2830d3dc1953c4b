#include "PayUtil.h"

#include "core/text/Fa.h"
#include "core/util/NumberExtensionsUtil.h"
#include "look/Label.h"
#include "payments/VexaPay.h"

#include <QLocale>

#include <cmath>

using namespace Qt::StringLiterals;

namespace {

// Returns "0.99", but "5" without decimals.
QString AbroadText(float price)
{
    return QString::number(std::nearbyint(double(price) * 100) / 100, 'f', QLocale::FloatingPointShortest);
}

}

MarketType PayUtil::GetMarketType()
{
    return VexaPay::Settings().androidMarketConfig.mainMarket;
}

bool PayUtil::IsForeignStore()
{
    return VexaPaySettings::IsForeignStore();
}

bool PayUtil::IsUsdPayment()
{
    return GetMarketType() == MarketType::GooglePlay && VexaPay::CanPurchaseProduct(MarketType::GooglePlay);
}

bool PayUtil::IsForSale(int toman, float usdPrice)
{
    return toman > 0 && (!IsForeignStore() || (IsUsdPayment() && usdPrice > 0));
}

QString PayUtil::PriceText(int toman, float usdPrice)
{
    if (IsUsdPayment())
        return AbroadText(usdPrice);
    return IsForeignStore() ? u"..."_s : NumberExtensionsUtil::Grouped(toman);
}

QString PayUtil::FullPriceText(int toman, float usdPrice, float usdFactor)
{
    if (IsUsdPayment())
        return usdPrice > 0 ? AbroadText(usdPrice * usdFactor) : QString();
    return toman > 0 && !IsForeignStore() ? PriceText(toman, usdPrice) : QString();
}

Words PayUtil::PriceWords(int toman, float usdPrice)
{
    const QString price = PriceText(toman, usdPrice);
    if (IsForeignStore())
        return { price + u' ' + isoCurrency, price + u' ' + isoCurrency };
    return { price + u" Toman"_s, price + u" تومان"_s };
}

void PayUtil::CheckCanSetPriceTextToUsd(const Ref<Label> &itemPriceFa, const Ref<Label> &itemPriceEn,
                                        const Ref<Label> &itemRealPriceFa, const Ref<Label> &itemRealPriceEn)
{
    const bool abroad = IsForeignStore();
    const QString own = IsUsdPayment() ? isoCurrency : QString();
    const auto set = [&](const Ref<Label> &fa, const Ref<Label> &en) {
        fa->SetText(abroad ? own : Fa::faConvert(u"تومان"_s));
        en->SetText(abroad ? own : u"Toman"_s);
    };
    set(itemPriceFa, itemPriceEn);
    if (itemRealPriceFa && itemRealPriceEn)
        set(itemRealPriceFa, itemRealPriceEn);
}
