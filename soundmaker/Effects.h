#pragma once

#include "Recording.h"

#include <string>

class Instruments;

// A short sound.
struct Effect {
    std::string name;
    double seconds;
    float peak; // decibels
    void (*play)(Recording &, Instruments &, int variant);
    int variants = 1; // numbered, if there is more than one
    float room = 0.12f;
    bool loops = false;
};

const std::vector<Effect> &AllEffects();
