#pragma once

#include "hokm/rooms/RoomOnlinePlayer.h"

#include <vector>

// How well a computer player plays, as his results tell.
NAMED_ENUM(GameHistoryAiLevel, int, WeakPlayer, NormalPlayer, GoodPlayer)

// The computer players that the opener of a room offers for its empty seats.
class AIPlayerUtil {
public:
    // For beginners they are personas, as many men as women. Fewer come where names or portraits run out.
    static std::vector<RoomOnlinePlayer> GenerateBots(int botCount, bool haveFirstPlayAi);
    // Results on each map. Another level has none.
    static GameHistory GenerateGameHistory(GameHistoryAiLevel aiLevel);
    // The persona's with this portrait.
    static Gender GenderOf(int avatar);
};
