#pragma once

#include "player/BasePlayer.h"

#include <nlohmann/json_fwd.hpp>

#include <optional>

// A participant of a challenge's raffle.
struct ChallengeParticipant {
    QString ClientID;
    PlayerLook look;
    std::vector<int> ChallengeRewardsId;           // the cups that he can win, or has won
    std::map<int, int> ChallengeRewardsWithChance; // the number of his chances for each cup
};

// The state of a raffle. There are no winners before the challenge has ended.
struct ChallengeWinners {
    std::vector<ChallengeParticipant> Participants, Winners; // one page of the list
    std::optional<ChallengeParticipant> CurrentPlayer;
    int TotalLotteryParticipants = 0;
    int TotalParticipants = 0; // in the challenge

    static ChallengeWinners Read(const QString &reply); // throws if the response is invalid
};
