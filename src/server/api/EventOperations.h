#pragma once

#include "SocialOperation.h"

// Leaderboards, tournaments, challenges and the wheel.
namespace Social {

inline constexpr Operation<QString> Leaderboard{ Kind::getLeaderboard, By::Get, "type" };
inline constexpr Operation<QString, int> LeaderboardSubmitScore{ Kind::leaderboard_score, By::Put,
                                                                 "leaderboard_name score",
                                                                 std::chrono::minutes(1) };
inline constexpr Operation<QString> Collect_Reward{ Kind::collectReward, By::Put, "lb_name" };
inline constexpr Operation<QString> JoinEvent{ Kind::joinEvent, By::Put, "event_id" };
inline constexpr Operation<QString> GetEventData{ Kind::getEventData, By::Get, "id" };
inline constexpr Operation<QString, QString, int> Tournament{ Kind::tournament, By::Put,
                                                              "action tournament_id price" };
inline constexpr Operation<QString, float, float> DoTournamentBoosterAction{ Kind::action_tournament_booster,
                                                                             By::Put,
                                                                             "action duration multiplier" };
// Arguments: a ChallengeProgressAction, the challenge, its step and cup, and the pages of winners and
// participants.
inline constexpr Operation<EnumName, QString, int, int, int, int> DoChallengeProgressAction{
    Kind::action_challenge_progress, By::Put, "action challenge_id step cup_id winner_page participant_page"
};
inline constexpr Operation<> GetSpin{ Kind::spin, By::Get, "", std::chrono::minutes(1) };
inline constexpr Operation<SmallEnumName> GetLootBoxData{ Kind::get_loot_box_data, By::Get, "type" };
inline constexpr Operation<QString> ClaimRoomReward{ Kind::claim_room_reward, By::Put, "item_id" };

}
