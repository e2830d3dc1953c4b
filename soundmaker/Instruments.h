#pragma once

#include "Recording.h"

#include <random>

// Instruments of a tea-house. `soft` is from 0, hard and bright, to 1.
class Instruments {
public:
    explicit Instruments(unsigned hand = 0) : random(7 + hand) {} // each seed plays a little differently

    Wave Santur(double pitch, float soft = 0.5f); // a hammered dulcimer, with double strings
    Wave Tar(double pitch, float soft = 0.5f);    // a plucked lute, with a shorter sound
    Wave Muted(double pitch);                     // a muted string
    Wave Bow(double pitch, double seconds);       // a distant kamancheh

    Wave Dum(float depth = 1); // strokes on a daf: its centre, and its edge
    Wave Tak();
    Wave Rings(double seconds);

    Wave Wood(double pitch, float hollow = 0.5f);
    Wave Coin(double pitch);
    Wave Drop(double from, double to, double seconds); // of water
    // Filtered noise with a changing pitch: paper on felt, or air.
    Wave Slide(double seconds, double from, double to, float attack = 0.3f);

    float Chance(float from, float to);

private:
    Wave String(double pitch, double seconds, float soft, float pluckedAt);
    Wave Modes(const std::vector<std::pair<double, double>> &pitchAndSeconds, double strike);

    std::minstd_rand random;
};
