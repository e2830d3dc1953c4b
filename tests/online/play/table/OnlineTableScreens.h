#pragma once

#include <cstddef>

// Sits the player down with three others, and plays so many cards of the first hand.
void PlayUntil(size_t cards);
