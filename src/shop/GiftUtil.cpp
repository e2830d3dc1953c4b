#include "GiftUtil.h"

#include "GiftKind.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/NumberExtensionsUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "platform/Random.h"

namespace {

int DrawItem(int first, int last, const std::vector<GiftUtil::Item> &catalogue)
{
    std::vector<int> missing;
    for (const GiftUtil::Item &item : catalogue) {
        if (!item.isOwned && item.id >= first && item.id < last)
            missing.push_back(item.id);
    }
    return missing.empty() ? Random::Int(first, last)
                           : missing.at(size_t(Random::Int(0, int(missing.size()))));
}

}

void GiftUtil::UpdateDailyGiftAmountValue(DailyRewardItem &dailyGifInfo, int firstAmount, int lastAmount,
                                          int roundingMultiplier, const std::vector<Item> &catalogue)
{
    using enum GiftRewardType;
    switch (dailyGifInfo.giftRewardType) {
    case coin:
    case ticket:
    case ticket_donate:
    case lucky:
    case xp:
    case coin_donate:
        dailyGifInfo.dailyValue =
            NumberExtensionsUtil::GetRandomRoundedByMultiplier(firstAmount, lastAmount, roundingMultiplier);
        break;
    case vip:
        dailyGifInfo.dailyValue = Random::Int(firstAmount, lastAmount);
        break;
    case avatar:
    case back_card:
    case front_card:
    case sticker_pack:
        dailyGifInfo.dailyValue = DrawItem(firstAmount, lastAmount, catalogue);
        break;
    default:
        break;
    }
}

int GiftUtil::DrawAmount(GiftRewardType type, const QString &amount)
{
    const auto number = [](const QString &text) { return StringExtensionsUtil::ToInt(text).value_or(0); };
    if (!amount.contains(u'-'))
        return number(amount);
    DailyRewardItem drawn{ .giftRewardType = type };
    UpdateDailyGiftAmountValue(drawn, number(amount.section(u'-', 0, 0)), number(amount.section(u'-', -1)), 5,
                               Catalogue(type));
    return drawn.dailyValue;
}

bool GiftUtil::IsOwned(GiftRewardType type, int id)
{
    const auto catalogue = Catalogue(type);
    const Item *same = EnumerableUtil::First(catalogue, &Item::id, id);
    return same && same->isOwned;
}

std::vector<GiftUtil::Item> GiftUtil::Catalogue(GiftRewardType type)
{
    const GiftKind *kind = GiftKind::Of(type);
    return kind && kind->catalogue.items ? kind->catalogue.items() : std::vector<Item>();
}
