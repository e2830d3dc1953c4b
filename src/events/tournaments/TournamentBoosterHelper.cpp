#include "TournamentBoosterHelper.h"

#include "core/records/PurchasePayloads.h"
#include "shop/PayUtil.h"
#include "shop/ShopManager.h"

#include <cmath>

using namespace Qt::StringLiterals;

void TournamentBoosterHelper::Init(const TournamentBoosterInfo &boosterInfo)
{
    info = boosterInfo;
    const Words duration = GetBoosterDurationInString(info.duration),
                price = PayUtil::PriceWords(info.price, info.usdPrice);
    durationEn = duration.en;
    durationFa = duration.fa;
    multiplierEn = u"%1x points"_s.arg(info.multiplier);
    multiplierFa = u"%1 برابر امتیاز"_s.arg(info.multiplier);
    priceEn = price.en;
    priceFa = price.fa;
}

Words TournamentBoosterHelper::GetBoosterDurationInString(float duration)
{
    if (duration < 0)
        return {};
    const int hours = int(duration), minutes = int(std::nearbyint((duration - float(hours)) * 60));
    if (hours > 0 && minutes > 0)
        return { u"Booster for %1 h %2 min"_s.arg(hours).arg(minutes),
                 u"شتاب‌دهندهٔ %1 ساعت و %2 دقیقه‌ای"_s.arg(hours).arg(minutes) };
    if (hours < 1)
        return { u"Booster for %1 min"_s.arg(minutes),
                 u"شتاب‌دهندهٔ %1 دقیقه‌ای"_s.arg(minutes) };
    return { u"Booster for %1 h"_s.arg(hours), u"شتاب‌دهندهٔ %1 ساعته"_s.arg(hours) };
}

void TournamentBoosterHelper::Buy()
{
    TournamentBoosterPayloadData payload;
    payload.Duration = info.duration;
    payload.Multiplier = info.multiplier;
    payload.Price = info.price;
    ShopManager::instance->BuyItem(
        info.id, ItemType::TournamentBooster, 0, -1,
        PurchasePayload::SerializePayload(PurchasePayloadType::TournamentBooster, payload));
}

#include "moc_TournamentBoosterHelper.cpp"
