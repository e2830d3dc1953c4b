#pragma once

#include "hokm/rooms/RoomOnlinePlayer.h"

class DataUtil {
public:
    // Returns the local player as the others in a room see him.
    static RoomOnlinePlayer GetCurrentOnlinePlayer(int localPlayerJoinOrder);
};
