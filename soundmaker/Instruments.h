#pragma once

#include "Recording.h"

#include <random>

// What is heard in a tea-house at night. `soft` runs from 0, hard and bright, to 1.
class Instruments {
public:
    explicit Instruments(unsigned hand = 0) : random(7 + hand) {} // no two play the same way

    Wave Santur(double pitch, float soft = 0.5f); // a struck string, doubled
    Wave Tar(double pitch, float soft = 0.5f);    // a plucked one, shorter
    Wave Muted(double pitch);                     // a hand on the string
    Wave Bow(double pitch, double seconds);       // a far kamancheh

    Wave Dum(float depth = 1); // the middle of a daf, and its rim
    Wave Tak();
    Wave Rings(double seconds);

    Wave Wood(double pitch, float hollow = 0.5f);
    Wave Coin(double pitch);
    Wave Drop(double from, double to, double seconds); // of water
    // Noise around a pitch that glides: paper on felt, air.
    Wave Slide(double seconds, double from, double to, float attack = 0.3f);

    float Chance(float from, float to);

private:
    Wave String(double pitch, double seconds, float soft, float pluckedAt);
    Wave Modes(const std::vector<std::pair<double, double>> &pitchAndSeconds, double strike);

    std::minstd_rand random;
};
