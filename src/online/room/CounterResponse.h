#pragma once

#include "core/records/MapType.h"
#include "platform/records/Record.h"

// How many play where.
struct CounterCacheItemData {
    int PlayersCount = 0;
    int RoomCounter = 0;
    QString GameMode; // the map's id

    void Fields(FieldList &list) { list("0", PlayersCount)("1", RoomCounter)("2", GameMode); }
};

struct CounterResponse {
    Nullable<std::map<MapType, CounterCacheItemData>> CategoriesCounter;
    Nullable<std::map<MapType, std::vector<CounterCacheItemData>>> GameModesCounter;
    int AllPlayers = 0;
    int AllRooms = 0;
    int ChatSubscribers = 0;

    void Fields(FieldList &list)
    {
        list("0", CategoriesCounter)("1", GameModesCounter)("2", AllPlayers)("3", AllRooms)("4",
                                                                                            ChatSubscribers);
    }
};
