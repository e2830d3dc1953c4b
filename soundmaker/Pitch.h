#pragma once

#include <array>
#include <cmath>

// The steps of a Persian mode, in hundredths of a half tone. The second of Shur lies between two keys of a
// piano.
using Mode = std::array<int, 7>;
constexpr Mode Mahur{ 0, 200, 400, 500, 700, 900, 1100 };
constexpr Mode Shur{ 0, 150, 300, 500, 700, 800, 1000 };

constexpr double D4 = 293.66, F4 = 349.23;

// A step may lie below the mode's first (negative) or in a higher octave (7 and more).
inline double Pitch(const Mode &mode, double first, int step)
{
    const int octave = step >= 0 ? step / 7 : (step - 6) / 7;
    return first * std::pow(2, octave + mode[size_t(step - 7 * octave)] / 1200.0);
}
