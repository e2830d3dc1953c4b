#pragma once

#include "hokm/rooms/RoomOnlinePlayer.h"

#include <vector>

// The strength that a computer player's generated results suggest.
NAMED_ENUM(GameHistoryAiLevel, int, WeakPlayer, NormalPlayer, GoodPlayer)

// Computer players that the creator of a room offers for its empty seats.
class AIPlayerUtil {
public:
    // For beginners: personas, half of them men and half women. Returns fewer if names or portraits run out.
    static std::vector<RoomOnlinePlayer> GenerateBots(int botCount, bool haveFirstPlayAi);
    // Returns random results on each map; none if the level is unknown.
    static GameHistory GenerateGameHistory(GameHistoryAiLevel aiLevel);
    // Returns the gender of the persona with this portrait.
    static Gender GenderOf(int avatar);
};
