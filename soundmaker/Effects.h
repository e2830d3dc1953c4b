#pragma once

#include "Recording.h"

#include <string>

class Instruments;

// One short sound of the game.
struct Effect {
    std::string name;
    double seconds;
    float peak; // decibels
    void (*play)(Recording &, Instruments &, int variant);
    int variants = 1; // more than one are numbered
    float room = 0.12f;
    bool loops = false;
};

const std::vector<Effect> &AllEffects();
