#pragma once

#include "hokm/deals/DealSource.h"

// Plays a whole hand with computer players on all seats, to find out whom a deal favours.
void PlayComputerHand(HokmTable &table, DealSource &deal);
