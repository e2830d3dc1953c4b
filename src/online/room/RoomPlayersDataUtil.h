#pragma once

struct RoomOnlinePlayer;

class RoomPlayersDataUtil {
public:
    // Lists of spectators and speakers begin with whoever has the highest.
    static int GetPlayerScore(const RoomOnlinePlayer &player);
};
