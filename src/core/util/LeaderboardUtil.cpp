#include "LeaderboardUtil.h"

#include "EnumerableUtil.h"
#include "StringExtensionsUtil.h"
#include "platform/Guarded.h"
#include "platform/records/AnyJson.h"

using namespace Qt::StringLiterals;

namespace {

template <class Number>
std::optional<Number> NumberAt(const LeaderboardUtil::MetaData &metaData, const QString &key,
                               const char *reader, std::optional<Number> (*convert)(const QString &))
{
    const auto text = LeaderboardUtil::TryGetMetaDataItemValue(metaData, key);
    if (!text)
        return std::nullopt;
    const std::optional<Number> number = convert(*text);
    if (!number)
        LogFailure(qPrintable(u"%1 [%2]"_s.arg(QLatin1StringView(reader), key)), "the value isn't a number");
    return number;
}

}

std::optional<QString> LeaderboardUtil::TryGetMetaDataItemValue(const MetaData &metaData,
                                                                const QString &itemKey)
{
    const auto *found = EnumerableUtil::First(metaData, &LeaderBoardMetaData::key, itemKey);
    return found ? std::optional(found->value) : std::nullopt;
}

std::optional<int> LeaderboardUtil::TryGetMetaItemIntValue(const MetaData &metaData, const QString &itemKey)
{
    return NumberAt(metaData, itemKey, "TryGetMetaItemIntValue", StringExtensionsUtil::ToInt);
}

std::optional<double> LeaderboardUtil::TryGetMetaItemDoubleValue(const MetaData &metaData,
                                                                 const QString &itemKey)
{
    return NumberAt(metaData, itemKey, "TryGetMetaItemDoubleValue", StringExtensionsUtil::ToDouble);
}

std::vector<std::optional<LeaderboardCustomReward>>
LeaderboardUtil::GetLeaderBoardCustomRewards(const nlohmann::json &data)
{
    const nlohmann::json &types = data.at("custom_reward_types"), &values = data.at("custom_reward_values");
    std::vector<std::optional<LeaderboardCustomReward>> rewards(types.size());
    for (size_t place = 0; place < types.size(); ++place) {
        if (const auto type = EnumFrom<GiftRewardType>(TextOf(types.at(place)), Qt::CaseInsensitive))
            rewards[place] = LeaderboardCustomReward{ *type, TextOf(values.at(place)) };
    }
    return rewards;
}
