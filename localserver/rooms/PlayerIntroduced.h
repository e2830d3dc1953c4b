#pragma once

#include "hokm/rooms/RoomOnlinePlayer.h"

namespace Server {

// Told when a player says in a room who he is. Whoever knows better corrects it, before others see it.
struct PlayerIntroduced {
    RoomOnlinePlayer &player;
};

}
