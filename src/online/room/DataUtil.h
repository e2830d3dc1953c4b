#pragma once

#include "hokm/rooms/RoomOnlinePlayer.h"

class DataUtil {
public:
    // How the player presents himself in a room.
    static RoomOnlinePlayer GetCurrentOnlinePlayer(int localPlayerJoinOrder);
};
