#pragma once

#include "core/records/RewardRecords.h"

class GiftUtil {
public:
    // Something that the shop sells and the player may have.
    struct Item {
        int id = 0;
        bool isOwned = false;
    };

    // Draws what a day brings: an amount from the first up to below the last, or an item, rather one that the
    // player doesn't have. `catalogue` holds the items of the reward's kind.
    static void UpdateDailyGiftAmountValue(DailyRewardItem &dailyGifInfo, int firstAmount, int lastAmount,
                                           int roundingMultiplier, const std::vector<Item> &catalogue = {});
};
