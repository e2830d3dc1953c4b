#include "GiftUtil.h"

#include "core/util/NumberExtensionsUtil.h"
#include "platform/Random.h"

namespace {

int DrawItem(int first, int last, const std::vector<GiftUtil::Item> &catalogue)
{
    for (const GiftUtil::Item &item : catalogue) {
        const int drawn = Random::Int(first, last);
        if (!item.isOwned || item.id != drawn)
            return drawn;
    }
    return Random::Int(first, last);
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
