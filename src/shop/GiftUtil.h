#pragma once

#include "core/config/Challenge.h"
#include "core/records/RewardRecords.h"
#include "look/Words.h"

#include <nlohmann/json_fwd.hpp>

#include <functional>

// Where a reward comes from, for the logs of the game, the server and the analytics.
struct GrantSource {
    QString resource;  // of coins and tickets: "Spin", "Shop"
    QString itemType;  // for the analytics, which get no event without it
    QString itemId;    // for the analytics
    QString record;    // in the server's list of resources; not listed if empty
    QString supporter; // of donation coins and tickets, such as "Gift"; empty for purchases
    QString giver;     // of a souvenir
    QString points = QStringLiteral("GiftCode"); // of tournament points
    bool vipBonus = true;                        // increases coins by the subscription's bonus
    bool serverSideCheck = false;                // for subscriptions
};

class GiftUtil {
public:
    // Gives the player rewards from any source, such as a purchase, a gift code or a challenge. Each has its
    // name in GiftRewardType, and its amount, days or id:
    //     GiftUtil::Grant({ { u"coin"_s, u"500"_s }, { u"avatar"_s, u"12"_s } }, { .resource = u"Spin"_s });
    // If one fails, the others are still given. Returns those that were given, for the gift panel.
    static std::vector<GiftPanelReward> Grant(const std::vector<ConfigItem> &things,
                                              const GrantSource &source);
    static std::vector<GiftPanelReward> Grant(GiftRewardType type, int value, const GrantSource &source);
    // Also shows the gift panel.
    static void GrantAndShow(const std::vector<ConfigItem> &things, const GrantSource &source,
                             const Words &title = Congratulations(), std::function<void()> onSkip = nullptr);
    static Words Congratulations();
    // Reads the server's record of rewards, such as { "coin": 500, "avatar": 12 }, in the order of giving.
    static std::vector<ConfigItem> ReadReward(const nlohmann::json &reward);

    // An item of the shop, and whether the player owns it.
    struct Item {
        int id = 0;
        bool isOwned = false;
    };

    // Draws the reward of a day: an amount from `firstAmount` to below `lastAmount`, or an item from this
    // range, if possible a new one for the player. `catalogue` contains the items of this type.
    static void UpdateDailyGiftAmountValue(DailyRewardItem &dailyGifInfo, int firstAmount, int lastAmount,
                                           int roundingMultiplier, const std::vector<Item> &catalogue = {});
    // Reads an amount from the server's settings: a number, or a range such as "100-200" to draw from.
    static int DrawAmount(GiftRewardType type, const QString &amount);
    static std::vector<Item> Catalogue(GiftRewardType type); // empty for rewards that aren't items
    static bool IsOwned(GiftRewardType type, int id);
};
