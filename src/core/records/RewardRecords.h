#pragma once

#include "ModelTypes.h"
#include "platform/records/Record.h"

// Rewards and the player's progress. Written with ToDocument, read with FromDocument.

struct GiftPanelReward {
    GiftRewardType giftRewardType = GiftRewardType::none;
    QString value;
};

struct DailyRewardData {
    int LastClaimId = 0;
    QString LastClaimTime = QStringLiteral("0001-01-01T00:00:00"); // in server time; this value means never

    void Fields(auto &list) { list("LastClaimId", LastClaimId)("LastClaimTime", LastClaimTime); }
    bool operator==(const DailyRewardData &) const = default;
};

struct DailyRewardItem {
    int dailyId = 0;
    GiftRewardType giftRewardType = GiftRewardType::none;
    int dailyValue = 0;
    bool wasClaim = false;
    bool readyToClaim = false;
    bool isLock = false;
};

// The running event challenge. The maps' keys are steps.
struct ChallengeMetaData {
    std::map<int, int> StepsSkipPrice;
    std::map<int, int> StepsExtraChanceBase;       // the price of an extra chance
    std::map<int, int> StepsExtraChanceMultiplier; // added to it for each one bought before
    std::map<int, int> StepsExtraChance;           // how many were bought
    std::map<int, int> StepExtraChanceMax;
    bool IsEntryFeePaid = false;

    void Fields(auto &list)
    {
        list("skipPrices", StepsSkipPrice)("extraChanceBase", StepsExtraChanceBase);
        list("extraChanceMultiplier", StepsExtraChanceMultiplier)("stepChance", StepsExtraChance);
        list("stepExtraChanceMax", StepExtraChanceMax)("isEntryFeePaid", IsEntryFeePaid);
    }
    bool operator==(const ChallengeMetaData &) const = default;

    bool IsInitializedBefore() const { return !StepsSkipPrice.empty(); }
};

struct TournamentBoosterInfo {
    bool enable = false;
    int price = 0;
    float usdPrice = 0;
    QString id; // in the app store
    QString nameEn;
    QString nameFa;
    float duration = 0; // hours
    float multiplier = 0;
};

struct LeaderBoardMetaData {
    QString key;
    QString value;

    void Fields(auto &list) { list("key", key)("value", value); }
};

struct LeaderboardCustomReward {
    GiftRewardType rewardType = GiftRewardType::none;
    QString rewardValue;
};
