#pragma once

#include "hokm/rooms/RoomOnlinePlayer.h"

// The payloads of system messages with a button, by DeriZavMessageType.

struct DeriZavRoomPayload {
    QString RoomId;
    QString ServerId;
    QString GameMode; // the map's id
    Nullable<RoomOnlinePlayer> CreatorPlayer;
    int RoomFee = 0;
    int CurrentPlayers = 0;
    int MaxPlayers = 0;
    int WinCondition = 0;
    QString Password;
    int PlayersCount = 0;

    void Fields(auto &list)
    {
        list("1", RoomId)("2", ServerId)("3", GameMode)("4", CreatorPlayer)("5", RoomFee);
        list("6", CurrentPlayers)("7", MaxPlayers)("8", WinCondition)("9", Password)("10", PlayersCount);
    }
    bool operator==(const DeriZavRoomPayload &) const = default;
};

struct DeriZavCinemaPayload {
    QString ContentId;

    void Fields(auto &list) { list("1", ContentId); }
};

struct DeriZavNewsPayload {
    int ContentId = 0;
    QString TitleEn;
    QString TitleFa;
    QString ImageURL;

    void Fields(auto &list) { list("1", ContentId)("2", TitleEn)("3", TitleFa)("4", ImageURL); }
};

struct DeriZavShopPayload {
    int TabIndex = 0;
    int Position = 0; // to scroll to

    void Fields(auto &list) { list("1", TabIndex)("2", Position); }
};
