#pragma once

#include "player/BasePlayer.h"

#include <nlohmann/json_fwd.hpp>

#include <optional>

// Somebody in a challenge's raffle.
struct ChallengeParticipant {
    QString ClientID;
    PlayerLook look;
    std::vector<int> ChallengeRewardsId;           // the cups that he plays for, or has won with
    std::map<int, int> ChallengeRewardsWithChance; // how often his name is in the bowl for each
};

// How a raffle stands. There are no winners before the challenge has ended.
struct ChallengeWinners {
    std::vector<ChallengeParticipant> Participants, Winners; // a page of them
    std::optional<ChallengeParticipant> CurrentPlayer;
    int TotalLotteryParticipants = 0;
    int TotalParticipants = 0; // of the challenge

    static ChallengeWinners Read(const QString &reply); // throws when it is none
};
