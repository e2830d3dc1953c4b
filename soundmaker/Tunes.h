#pragma once

#include "Pitch.h"
#include "Recording.h"

#include <string>

// A tune that goes round and round. Its melody is written in steps of the mode, one bar of six beats a line:
// "4:2 3 -1" is the fourth step for two beats, the third, and the one below the first; "." is a rest.
struct Tune {
    std::string name;
    Mode mode;
    double first; // pitch of step 0
    double beat;  // seconds
    const char *melody;
    const char *ground; // the low string of each bar
    const char *drum;   // the six beats of a bar: D, t or .
    float soft;
    float loudness; // decibels

    Recording Play() const;
};

const std::vector<Tune> &AllTunes();
