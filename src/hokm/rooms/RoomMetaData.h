#pragma once

#include "RoomOnlinePlayer.h"

// A room's reward, which only the server uses.
struct RewardData {
    int RoomRewardValue = -1;
    ResourceType RoomRewardType = ResourceType::None;
    int RoomEntryValue = -1;
    ResourceType RoomEntryType = ResourceType::None;
    bool IsRewardFromServer = false;
    QString RewardCode;
    QString RefundCode;
    int RewardCapacity = 0;
    int RefundCapacity = 0;
    Nullable<std::vector<QString>> RewardPlayersId;
    Nullable<std::vector<QString>> RefundPlayersId;
    int TotalPlayTimeInSecs = 0;
    std::map<QString, int> PlayersPlayTimes; // seconds
    std::map<QString, int> PlayersPercentages;

    void Fields(auto &list)
    {
        list("0", RoomRewardValue)("1", RoomRewardType)("2", RoomEntryValue)("3", RoomEntryType);
        list("4", IsRewardFromServer)("5", RewardCode)("6", RefundCode)("7", RewardCapacity);
        list("8", RefundCapacity)("9", RewardPlayersId)("10", RefundPlayersId)("11", TotalPlayTimeInSecs);
        list("12", PlayersPlayTimes)("13", PlayersPercentages);
    }
    bool operator==(const RewardData &) const = default;
};

// The deck of one round.
struct ShuffledCard {
    quint8 Round = 0;
    Nullable<std::vector<quint8>> CardsIndex; // in the order of dealing
    int Chance = 0;

    void Fields(auto &list) { list("0", Round)("1", CardsIndex)("2", Chance); }
    bool operator==(const ShuffledCard &) const = default;
};

// A room's settings and seats, set by the player who opens it.
struct RoomMetaData {
    ::RoomType RoomType = ::RoomType::None;
    ::RoomState RoomState = ::RoomState::None;
    QString RoomName = ""; // the map's name in the lobby
    int RoomFee = -1;
    bool HaveVisitor = false;
    bool HaveAi = false;
    bool IsOpponentBot = false;
    bool IsDevelopment = false;
    bool StartRoomManually = false;
    int VisitorPlayersCount = 0;
    int PlayersCount = 0;
    int RoomCondition = 0; // rounds needed to win
    int LastPredictRound = 0;
    std::vector<ShuffledCard> ShuffledCards;
    ::PlayerPositionType PlayerPositionType = ::PlayerPositionType::None;
    std::vector<RoomOnlinePlayer> OrderedRoomOnlinePlayers; // by seat
    std::vector<RoomOnlinePlayer> GeneratedBots;
    std::vector<QString> KickedPlayerInWaiting;
    QString RoomPassword = "";
    int PredictionFactor = 0;
    int CardIndex = -1; // the card design that the room's creator has chosen
    int BackCardIndex = -1;
    bool HaveFirstPlayAi = false;
    bool HaveVisitorVoice = false;
    int PredictAmount = -1;
    bool HaveSarasAndNaras = false;
    ::SarasNarasType SarasNarasType = ::SarasNarasType::None;
    bool HavePlayerVoice = false;
    Nullable<::RewardData> RewardData = ::RewardData();
    int BotSpawnMinTimeInMs = 0;
    int BotSpawnMaxTimeInMs = 0;

    void Fields(auto &list)
    {
        list("0", RoomType)("1", RoomState)("2", RoomName)("3", RoomFee)("4", HaveVisitor)("5", HaveAi);
        list("34", IsOpponentBot)("20", IsDevelopment)("16", StartRoomManually)("6", VisitorPlayersCount);
        list("30", PlayersCount)("7", RoomCondition)("12", LastPredictRound)("9", ShuffledCards);
        list("8", PlayerPositionType)("10", OrderedRoomOnlinePlayers)("11", GeneratedBots);
        list("17", KickedPlayerInWaiting)("13", RoomPassword)("15", PredictionFactor)("18", CardIndex);
        list("19", BackCardIndex)("21", HaveFirstPlayAi)("24", HaveVisitorVoice)("37", PredictAmount);
        list("47", HaveSarasAndNaras)("48", SarasNarasType)("49", HavePlayerVoice)("50", RewardData);
        list("1005", BotSpawnMinTimeInMs)("1006", BotSpawnMaxTimeInMs);
    }
    bool operator==(const RoomMetaData &) const = default;
};
