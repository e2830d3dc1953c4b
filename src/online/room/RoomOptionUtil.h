#pragma once

#include "OnlineGameModeData.h"
#include "net/connection/records/RoomRequests.h"

// The options of a new room.
class RoomOptionUtil {
public:
    // Returns null, and logs why, if they can't be created. A duel keeps the seats of disconnected players
    // for a different time.
    static Nullable<VNRPlexoConnection::RoomOption> GenerateRoomOption(const OnlineGameModeData &request,
                                                                       bool isDuel = false);
    static QString GetMinPlayTime(); // milliseconds
    static QString GetMaxPlayTime();
    static QString GetRoomType(RoomType type); // the server's name for such rooms

    // The only record of a room that a player writes. Afterwards the server maintains it.
    static RoomMetaData GenerateRoomMetaData(const OnlineGameModeData &request);
};
