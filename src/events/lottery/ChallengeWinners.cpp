#include "ChallengeWinners.h"

#include "core/util/StringExtensionsUtil.h"
#include "events/leaderboards/UILeaderBoardItem.h"
#include "platform/records/AnyJson.h"

using Json = nlohmann::json;

namespace {

int Integer(const Json &value)
{
    if (const auto number = StringExtensionsUtil::ToInt(TextOf(value)))
        return *number;
    throw std::invalid_argument("a number of the raffle can't be read");
}

ChallengeParticipant ReadParticipant(const Json &data)
{
    ChallengeParticipant player{ .ClientID = TextOf(data, "client_id"),
                                 .look = UILeaderBoardItem::LookOf(QString::fromStdString(data.dump())) };
    for (const Json &cup : data.value("challenge_rewards", Json::array()))
        player.ChallengeRewardsId.push_back(Integer(cup));
    const Json byCup = data.value("challenge_rewards_with_chance", Json::object());
    for (const auto &[cup, chances] : byCup.items())
        player.ChallengeRewardsWithChance[Integer(cup)] = Integer(chances);
    return player;
}

std::vector<ChallengeParticipant> ReadParticipants(const Json &list)
{
    std::vector<ChallengeParticipant> players;
    for (const Json &each : list)
        players.push_back(ReadParticipant(each));
    return players;
}

}

ChallengeWinners ChallengeWinners::Read(const QString &reply)
{
    const Json data = AnyJson(reply);
    ChallengeWinners winners{ .Participants = ReadParticipants(data.at("participants")),
                              .Winners = ReadParticipants(data.at("winners")),
                              .TotalLotteryParticipants = Integer(data.at("total_lottery_participants")),
                              .TotalParticipants = Integer(data.at("total_participants")) };
    if (const auto own = data.find("current_player"); own != data.end() && own->is_object())
        winners.CurrentPlayer = ReadParticipant(*own);
    return winners;
}
