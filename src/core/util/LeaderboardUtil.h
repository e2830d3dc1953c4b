#pragma once

#include "core/records/RewardRecords.h"

#include <nlohmann/json_fwd.hpp>
#include <optional>

// Reads additional data of a leaderboard. Returns nothing if it is missing, or if it is invalid, which is
// logged.
class LeaderboardUtil {
public:
    using MetaData = std::vector<LeaderBoardMetaData>;
    static std::optional<QString> TryGetMetaDataItemValue(const MetaData &metaData, const QString &itemKey);
    static std::optional<int> TryGetMetaItemIntValue(const MetaData &metaData, const QString &itemKey);
    static std::optional<double> TryGetMetaItemDoubleValue(const MetaData &metaData, const QString &itemKey);
    // Ordered by place. Unknown kinds are empty.
    static std::vector<std::optional<LeaderboardCustomReward>>
    GetLeaderBoardCustomRewards(const nlohmann::json &data);
};
