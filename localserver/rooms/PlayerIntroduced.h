#pragma once

#include "hokm/rooms/RoomOnlinePlayer.h"

namespace Server {

// Published when a player's game sends his data to a room. Listeners correct it before the others see it.
struct PlayerIntroduced {
    RoomOnlinePlayer player;
};

}
