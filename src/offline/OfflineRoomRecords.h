#pragma once

#include "core/records/MapType.h"
#include "hokm/cards/KhalType.h"
#include "platform/records/Record.h"

// The header of a saved offline game.
struct OfflineRoomMetaData {
    QString RoomName = ""; // the map's id
    int RoomFee = -1;
    int RoomCondition = 0;          // points that win the game
    std::vector<int> PlayerIndexes; // the personas of the seats 1 to 3
    MapType RoomType = MapType::None;
    int PlayersCount = 4;

    void Fields(auto &list)
    {
        list("0", RoomName)("1", RoomFee)("2", RoomCondition)("3", PlayerIndexes)("4", RoomType)(
            "5", PlayersCount);
    }
    bool operator==(const OfflineRoomMetaData &) const = default;
};

// What one seat was dealt.
struct OfflineShuffleCardData {
    std::vector<int> CardsIndexes; // five, four and four cards of the deck, in the order of dealing
    std::vector<int> RndDefs;      // how chance fell with each card of a biased deal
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

// The running hand of a saved offline game.
struct OfflineRoomRoundData {
    int Round = 0;
    ::KhalType KhalType = ::KhalType::None;
    int TeamARoundScore = 0;
    int TeamBRoundScore = 0;
    int TeamASetScore = 0; // points of the game before this hand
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
