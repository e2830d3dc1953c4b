#pragma once

#include "platform/records/Record.h"

// What achievements count. Wins are stored under these names.
NAMED_ENUM(AchievementType, int, None, challenge, sydney = 5, edinburgh = 11, lisbon, India = 14, Turkey,
           China = 18, Serbia = 22, BuyGift, H_Kot, Purchase, Thailand = 27, Jordan, Duel = 30, Germany = 32,
           Maldives, GlobalDuel, PrivateDuel, Predict = 39, Donation, Jorvan, FreeHokm = 48, HokmDuel = 50,
           GlobalDuelV2 = 52, NewYork = 55, Munich, London, HongKong)

// A row of assets/config/achievements.json. Public profiles refer to achievements by their index, so new ones
// must be added at the end.
struct Achievement {
    AchievementType type = AchievementType::None;
    QString sprite;
    std::vector<int> achievementCondition; // the count for each level
    QString descrptionEn;
    QString descrptionFa; // in reading order
    int level = 0;

    void Fields(auto &list)
    {
        list("type", type)("sprite", sprite)("conditions", achievementCondition)("en", descrptionEn);
        list("fa", descrptionFa);
    }
    int LevelAt(int count) const;
};
