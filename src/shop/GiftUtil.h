#pragma once

#include "core/config/Challenge.h"
#include "core/records/RewardRecords.h"
#include "look/Words.h"

#include <nlohmann/json_fwd.hpp>

#include <functional>

// Whence a grant comes, as the game's books call it.
struct GrantSource {
    QString resource;  // of the balances: "Spin", "Shop"
    QString itemType;  // of the analytics, which hear nothing without one
    QString itemId;    // and of what of that type
    QString record;    // what the server's list of resources calls it, if it is listed there
    QString supporter; // who gives what supporters have, such as "Gift"; none when it was bought
    QString giver;     // of a souvenir
    QString points = QStringLiteral("GiftCode"); // of a tournament, in its own books
    bool vipBonus = true;                        // coins grow by it
    bool serverSideCheck = false;                // of a subscription
};

class GiftUtil {
public:
    // Gives the player things, whatever they come from: a purchase, a code, the wheel, a day, a challenge, a
    // board. Each is named as servers and GiftRewardType do, with its amount, days or id:
    //     GiftUtil::Grant({ { u"coin"_s, u"500"_s }, { u"avatar"_s, u"12"_s } }, { .resource = u"Spin"_s });
    // One that fails keeps no other back. What was given comes back as the gift panel shows it.
    static std::vector<GiftPanelReward> Grant(const std::vector<ConfigItem> &things,
                                              const GrantSource &source);
    static std::vector<GiftPanelReward> Grant(GiftRewardType type, int value, const GrantSource &source);
    // Shows it as well.
    static void GrantAndShow(const std::vector<ConfigItem> &things, const GrantSource &source,
                             const Words &title = Congratulations(), std::function<void()> onSkip = nullptr);
    static Words Congratulations();
    // The things in a reward record of the server, { "coin": 500, "avatar": 12 }, in the order of giving.
    static std::vector<ConfigItem> ReadReward(const nlohmann::json &reward);

    // Something that the shop sells and the player may have.
    struct Item {
        int id = 0;
        bool isOwned = false;
    };

    // Draws what a day brings: an amount from the first up to below the last, or an item that the player
    // doesn't have, if there is one. `catalogue` holds the items of the reward's kind.
    static void UpdateDailyGiftAmountValue(DailyRewardItem &dailyGifInfo, int firstAmount, int lastAmount,
                                           int roundingMultiplier, const std::vector<Item> &catalogue = {});
    // What the server's settings call an amount: a number, or one between two, "100-200".
    static int DrawAmount(GiftRewardType type, const QString &amount);
    static std::vector<Item> Catalogue(GiftRewardType type); // empty for what can be had again and again
    static bool IsOwned(GiftRewardType type, int id);
};
