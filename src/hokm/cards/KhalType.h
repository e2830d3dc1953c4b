#pragma once

#include "platform/records/Enumeration.h"

// The suits, and the kinds of a hand without trumps. The numbers are stored in saved games and rooms.
// Other code orders the suits differently, so match them by name, never by position.
NAMED_ENUM(KhalType, quint8, None = 0, WaitingForHokm = 1, Del = 2, Pik = 3, Khesht = 4, Gishniz = 5,
           Saras = 100, Naras = 101, ANaras = 102, ASaras = 103)
