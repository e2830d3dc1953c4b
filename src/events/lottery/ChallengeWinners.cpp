#include "ChallengeWinners.h"

#include "core/util/StringExtensionsUtil.h"
#include "events/leaderboards/UILeaderBoardItem.h"
#include "platform/records/AnyJson.h"

using Json = nlohmann::json;

namespace {

int Number(const Json &value)
{
    if (const auto number = StringExtensionsUtil::ToInt(TextOf(value)))
        return *number;
    throw std::invalid_argument("a raffle's number is none");
}

ChallengeParticipant Participant(const Json &data)
{
    ChallengeParticipant player{ .ClientID = TextOf(data, "client_id"),
                                 .look = UILeaderBoardItem::LookOf(QString::fromStdString(data.dump())) };
    for (const Json &cup : data.value("challenge_rewards", Json::array()))
        player.ChallengeRewardsId.push_back(Number(cup));
    const Json byCup = data.value("challenge_rewards_with_chance", Json::object());
    for (const auto &[cup, chances] : byCup.items())
        player.ChallengeRewardsWithChance[Number(cup)] = Number(chances);
    return player;
}

std::vector<ChallengeParticipant> Each(const Json &list)
{
    std::vector<ChallengeParticipant> players;
    for (const Json &each : list)
        players.push_back(Participant(each));
    return players;
}

}

ChallengeWinners ChallengeWinners::Read(const QString &reply)
{
    const Json data = AnyJson(reply);
    ChallengeWinners winners{ .Participants = Each(data.at("participants")),
                              .Winners = Each(data.at("winners")),
                              .TotalLotteryParticipants = Number(data.at("total_lottery_participants")),
                              .TotalParticipants = Number(data.at("total_participants")) };
    if (const auto own = data.find("current_player"); own != data.end() && own->is_object())
        winners.CurrentPlayer = Participant(*own);
    return winners;
}
