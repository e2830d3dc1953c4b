#include "Board.h"

#include "core/util/EnumerableUtil.h"
#include "core/util/LeaderboardUtil.h"
#include "core/util/NumberExtensionsUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "platform/Clock.h"
#include "platform/records/AnyJson.h"

#include <algorithm>

using namespace Qt::StringLiterals;
using Json = nlohmann::json;

namespace {

int Integer(const Json &value)
{
    if (const auto number = StringExtensionsUtil::ToInt(TextOf(value)))
        return *number;
    throw std::invalid_argument("a number of the leaderboard can't be read");
}

template <class Item>
std::vector<Item> ReadEach(const Json &list, Item (*read)(const Json &item))
{
    std::vector<Item> items;
    for (const Json &item : list)
        items.push_back(read(item));
    return items;
}

// Players send this data themselves, so invalid data mustn't hide the board from others.
QString LookText(const Json &data)
{
    const Json object = data.is_string() ? AnyJson(TextOf(data)) : data;
    return object.is_object() ? QString::fromStdString(object.dump()) : QStringLiteral("{}");
}

BoardItem ReadRow(const Json &item)
{
    return { .score = Integer(item.at("score")), .data = LookText(item.at("data")) };
}

board::Reward ReadReward(const Json &item)
{
    return { .reward = Integer(item.at("reward")),
             .place = Integer(item.at("place")),
             .date = TextOf(item.at("date")),
             .note = TextOf(item.at("note")),
             .data = TextOf(item.at("data")) };
}

ClientItem ReadOwnScores(const Json &client)
{
    ClientItem own{ .data = LookText(client.at("data")) };
    for (const Json &scores : client.at("scores")) {
        for (const auto &[name, score] : scores.items())
            own.scores.push_back({ QString::fromStdString(name), Integer(score) });
    }
    return own;
}

}

int ClientItem::GetScore(const QString &type) const
{
    const Score *found = EnumerableUtil::First(scores, &Score::type, type);
    return found ? found->score : 0;
}

board board::Parse(const QString &reply, float updateTime)
{
    const Json data = AnyJson(reply);
    const auto timeout = StringExtensionsUtil::ToDouble(TextOf(data.at("timeout")));
    if (!timeout)
        throw std::invalid_argument("the leaderboard's timeout isn't a number");
    return { .Items = ReadEach(data.at("board"), ReadRow),
             .client = ReadOwnScores(data.at("client")),
             .pos = Integer(data.at("pos")),
             .client_rewards = ReadEach(data.at("client_rewards"), ReadReward),
             .reward_list = ReadEach(data.at("reward_list"), Integer),
             .ticket_list = ReadEach(data.at("gem_reward_list"), Integer),
             .diamond_list = ReadEach(data.at("diamond_reward_list"), Integer),
             .note_list = ReadEach<QString>(data.at("reward_notes"), TextOf),
             .expire = Integer(data.at("expire")),
             .update_time = updateTime,
             .timeout = *timeout == 0 ? 10 : float(*timeout),
             .deposit_data = TextOf(data.at("deposit_data")),
             .customRewards = LeaderboardUtil::GetLeaderBoardCustomRewards(data),
             .received = Clock::Monotonic() };
}

int board::seconds() const
{
    return Clock::SecondsUntil(received + expire * qint64(1000));
}

bool board::IsFresh() const
{
    return Clock::Monotonic() < received + qint64(update_time * 1000) && (expire == 0 || seconds() > 0);
}

Words board::ToNextPlace(const QString &name) const
{
    const int next = std::min(pos, int(Items.size())); // the lowest place above the player, from 1
    if (next < 1)
        return {};
    const int missing = Items.at(next - 1).score - client.GetScore(name) + 1;
    const QString points = NumberExtensionsUtil::Grouped(missing);
    return { u"%1 more to reach place %2"_s.arg(points).arg(next), u"%1 تا رتبهٔ %2"_s.arg(points).arg(next) };
}

int board::At(const std::vector<int> &rewards, int place)
{
    return place >= 0 && place < int(rewards.size()) ? rewards[place] : 0;
}
