#pragma once

#include "RoomTypes.h"
#include "core/records/GameHistory.h"
#include "core/records/ModelTypes.h"

// A player or computer player in an online room, as the others see him.
struct RoomOnlinePlayer {
    QString PlayerId = "";
    QString Name = "";
    QString ClanId = ""; // null without a clan
    int Border = 0;      // the level; -1 is the king's; lower ones are -2 minus the index of a bought one
    int Avatar = -1;
    int Level = 1;
    int PitchLevel = 0;
    quint8 FirstJoinOrder = 0;
    bool CanClaimDuelCups = false;
    OnlinePlayerType PlayerType = OnlinePlayerType::None;
    OnlinePlayerState PlayerState = OnlinePlayerState::None;
    ::VerificationType VerificationType = ::VerificationType::None;
    ::Gender Gender = ::Gender::None;
    Nullable<::GameHistory> GameHistory;
    bool IsSaveGameEnabled = false;
    QString ClientVersion;
    float TournamentBoosterMultiplier = 0;

    void Fields(auto &list)
    {
        list("0", PlayerId)("1", Name)("10", ClanId)("2", Border)("3", Avatar)("12", Level)("15", PitchLevel);
        list("4", FirstJoinOrder)("13", CanClaimDuelCups)("5", PlayerType)("6", PlayerState);
        list("11", VerificationType)("19", Gender)("14", GameHistory)("16", IsSaveGameEnabled);
        list("20", ClientVersion)("21", TournamentBoosterMultiplier);
    }
    bool operator==(const RoomOnlinePlayer &) const = default;
};
