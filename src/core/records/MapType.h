#pragma once

#include "platform/records/Enumeration.h"

// The kinds of games that a map can hold.
NAMED_ENUM(MapType, int, None = 0, Zize = 1, Duel = 2, Mench = 12, ClanWars = 50, MenchClassic = 300)

NAMED_ENUM(GameMode, int, Offline = 0, Online = 1)
