#pragma once

#include "Pitch.h"
#include "Recording.h"

#include <string>

// A looped tune. Its melody is a list of steps of the mode, with one bar of six beats per group: "4:2 3 -1"
// is step 4 for two beats, step 3, and the one below the first; "." is a rest.
struct Tune {
    std::string name;
    Mode mode;
    double first; // pitch of step 0
    double beat;  // seconds
    const char *melody;
    const char *ground; // the bass note of each bar
    const char *drum;   // the six beats of a bar: D, t or .
    float soft;
    float loudness; // decibels

    Recording Play() const;
};

const std::vector<Tune> &AllTunes();
