#pragma once

#include "core/records/MapType.h"
#include "hokm/cards/KhalType.h"
#include "platform/records/Record.h"

// The settings of a saved offline game.
struct OfflineRoomMetaData {
    QString RoomName = ""; // the map's id
    int RoomFee = -1;
    int RoomCondition = 0;          // to win the game
    std::vector<int> PlayerIndexes; // for the seats 1 to 3
    MapType RoomType = MapType::None;
    int PlayersCount = 4;

    void Fields(auto &list)
    {
        list("0", RoomName)("1", RoomFee)("2", RoomCondition)("3", PlayerIndexes)("4", RoomType)(
            "5", PlayersCount);
    }
    bool operator==(const OfflineRoomMetaData &) const = default;
};

// The cards dealt to one seat.
struct OfflineShuffleCardData {
    std::vector<int> CardsIndexes; // by index in the deck, in the order of dealing: five, four and four
    std::vector<int> RndDefs;      // the random numbers of a biased deal, one for each card
    std::vector<int> RndAis;

    void Fields(auto &list) { list("0", CardsIndexes)("1", RndDefs)("2", RndAis); }
    bool operator==(const OfflineShuffleCardData &) const = default;
};

struct OfflinePlayCardData {
    QString PlayedAs = "";
    int CardIndex = -1;
    std::vector<int> CardsIndexes;
    int PlayerIndex = -1;

    void Fields(auto &list) { list("0", PlayedAs)("1", CardIndex)("2", CardsIndexes)("3", PlayerIndex); }
    bool operator==(const OfflinePlayCardData &) const = default;
};

// The current hand of a saved offline game.
struct OfflineRoomRoundData {
    int Round = 0;
    ::KhalType KhalType = ::KhalType::None;
    int TeamARoundScore = 0;
    int TeamBRoundScore = 0;
    int TeamASetScore = 0; // in the game, before this hand
    int TeamBSetScore = 0;
    int HakemPlayerIndex = -1;
    std::vector<OfflinePlayCardData> PlayCards;
    std::vector<OfflineShuffleCardData> ShuffledCards; // by seat
    QString CurrentSymbol = "";
    int CurrentSet = 0;
    int NextPlayerIndex = -1;

    void Fields(auto &list)
    {
        list("0", Round)("1", KhalType)("2", TeamARoundScore)("3", TeamBRoundScore)("4", TeamASetScore);
        list("5", TeamBSetScore)("6", HakemPlayerIndex)("7", PlayCards)("8", ShuffledCards);
        list("10", CurrentSymbol)("12", CurrentSet)("16", NextPlayerIndex);
    }
    bool operator==(const OfflineRoomRoundData &) const = default;
};
