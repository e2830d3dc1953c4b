#pragma once

#include "core/records/RewardRecords.h"

#include <nlohmann/json_fwd.hpp>
#include <optional>

// Reads what the server adds to a leaderboard. What is missing gives nothing; what can't be read is logged as
// well.
class LeaderboardUtil {
public:
    using MetaData = std::vector<LeaderBoardMetaData>;
    static std::optional<QString> TryGetMetaDataItemValue(const MetaData &metaData, const QString &itemKey);
    static std::optional<int> TryGetMetaItemIntValue(const MetaData &metaData, const QString &itemKey);
    static std::optional<double> TryGetMetaItemDoubleValue(const MetaData &metaData, const QString &itemKey);
    // In the order of their places; a kind that this version doesn't know is no reward.
    static std::vector<std::optional<LeaderboardCustomReward>>
    GetLeaderBoardCustomRewards(const nlohmann::json &data);
};
