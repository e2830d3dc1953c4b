#include "LeaderboardUtil.h"

#include "EnumerableUtil.h"
#include "platform/Guarded.h"

#include <QLocale>

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;

namespace {

template <class Number, class Convert>
std::optional<Number> Take(const LeaderboardUtil::MetaData &metaData, const QString &key, const char *reader,
                           Convert convert)
{
    const auto text = LeaderboardUtil::TryGetMetaDataItemValue(metaData, key);
    if (!text)
        return std::nullopt;
    bool fine = false;
    const Number number = convert(text->trimmed(), &fine);
    if (fine)
        return number;
    LogFailure(qPrintable(u"%1 [%2]"_s.arg(QLatin1StringView(reader), key)), "the value is no number");
    return std::nullopt;
}

QString TextOf(const nlohmann::json &value)
{
    return QString::fromStdString(value.is_string() ? value.get<std::string>() : value.dump());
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
    return Take<int>(metaData, itemKey, "TryGetMetaItemIntValue",
                     [](const QString &text, bool *fine) { return text.toInt(fine); });
}

std::optional<double> LeaderboardUtil::TryGetMetaItemDoubleValue(const MetaData &metaData,
                                                                 const QString &itemKey)
{
    return Take<double>(metaData, itemKey, "TryGetMetaItemDoubleValue",
                        [](const QString &text, bool *fine) { return QLocale::c().toDouble(text, fine); });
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
