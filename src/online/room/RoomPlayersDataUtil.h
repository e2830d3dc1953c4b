#pragma once

struct RoomOnlinePlayer;

class RoomPlayersDataUtil {
public:
    // Lists of spectators and speakers are sorted by it, highest first.
    static int GetPlayerScore(const RoomOnlinePlayer &player);
};
