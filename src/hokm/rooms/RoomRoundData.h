#pragma once

#include "platform/records/Record.h"

// A card played, discarded or chosen at an online table; 255 means none.
struct PlayCard {
    QString PlayedAs = ""; // the seat's player
    QString PlayedBy = ""; // who acted for him; null if he did it himself
    QString NextPlayer = "";
    quint8 CardIndex = 255;
    quint8 SetIndex = 255; // the trick within the round
    quint8 RoundIndex = 255;

    void Fields(auto &list)
    {
        list("0", PlayedAs)("1", PlayedBy)("3", NextPlayer)("4", CardIndex)("5", SetIndex)("6", RoundIndex);
    }
    // Equal if it's the same play, even if different clients report it.
    bool operator==(const PlayCard &other) const
    {
        return CardIndex == other.CardIndex && SetIndex == other.SetIndex && RoundIndex == other.RoundIndex;
    }
};

// In a duel, chosen cards are sent in the same format.
using OnlinePlayCardData = PlayCard;

// The state of a room's running game, as the server stores it.
struct RoomRoundData {
    quint8 Round = 0;
    QString CurrentSymbol = ""; // the trump's KhalType by name
    int TeamARoundScore = 0;    // rounds won by the seats 0 and 2
    int TeamBRoundScore = 0;
    int TeamASetScore = 0;
    int TeamBSetScore = 0;
    int FirstHakemIndex = 0;
    QString HakemPlayerId = "";
    std::vector<PlayCard> PlayCards;
    std::vector<PlayCard> RemovedCards; // of a duel
    std::vector<PlayCard> ChosenCards;
    QString NextPlayerId = "";
    bool IsChoosingCardStarted = false;
    bool IsDuelStarted = false;
    int VisitorsUniqueCounter = 0;

    void Fields(auto &list)
    {
        list("0", Round)("1", CurrentSymbol)("2", TeamARoundScore)("3", TeamBRoundScore)("4", TeamASetScore);
        list("5", TeamBSetScore)("6", FirstHakemIndex)("7", HakemPlayerId)("8", PlayCards)("9", RemovedCards);
        list("10", ChosenCards)("11", NextPlayerId)("12", IsChoosingCardStarted)("13", IsDuelStarted);
        list("14", VisitorsUniqueCounter);
    }
    bool operator==(const RoomRoundData &) const = default;
};
