#pragma once

#include "OnlineGameModeData.h"
#include "net/connection/records/RoomRequests.h"

// What a new room is opened with.
class RoomOptionUtil {
public:
    // Nothing when it can't be made, which is logged. The places of a duel are kept for a time of their own.
    static Nullable<VNRPlexoConnection::RoomOption> GenerateRoomOption(const OnlineGameModeData &request,
                                                                       bool isDuel = false);
    static QString GetMinPlayTime(); // milliseconds
    static QString GetMaxPlayTime();
    static QString GetRoomType(RoomType type); // under which the server files the room

    // The one record of a room that a player writes; the server goes on with it.
    static RoomMetaData GenerateRoomMetaData(const OnlineGameModeData &request);
};
