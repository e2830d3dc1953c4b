#pragma once

#include <array>
#include <cmath>

// The notes of a Persian mode, in cents. The second note of Shur is between two keys of a piano.
using Mode = std::array<int, 7>;
constexpr Mode Mahur{ 0, 200, 400, 500, 700, 900, 1100 };
constexpr Mode Shur{ 0, 150, 300, 500, 700, 800, 1000 };

constexpr double D4 = 293.66, F4 = 349.23;

// A negative step is below the mode's first note, and one from 7 on is in a higher octave.
inline double Pitch(const Mode &mode, double first, int step)
{
    const int octave = step >= 0 ? step / 7 : (step - 6) / 7;
    return first * std::pow(2, octave + mode[size_t(step - 7 * octave)] / 1200.0);
}
