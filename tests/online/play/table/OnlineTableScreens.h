#pragma once

#include <cstddef>

// Seats the player with three others, and plays this many cards of the first hand.
void PlayUntil(size_t cards);
