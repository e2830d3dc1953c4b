#pragma once

#include "hokm/deals/DealSource.h"

// Computer players take all seats and play one hand, from the deal to its end. It shows whom a deal favours.
void PlayComputerHand(HokmTable &table, DealSource &deal);
