#pragma once

#include <string>
#include <vector>

constexpr int Rate = 44100;

// One channel of sound.
using Wave = std::vector<float>;

// What is to be heard, left and right. Waves are laid into it; one that reaches past the end of a loop goes
// on at its beginning, so that the loop has no seam.
class Recording {
public:
    explicit Recording(double seconds, bool loops = false);

    void Add(const Wave &wave, double second, float volume = 1, float pan = 0); // pan: -1 left, 1 right
    void AddRoom(float share);
    void Normalize(float peakDecibels);
    void Press(float decibels); // the whole as loud as this on average, with its peaks pressed down
    void WriteOgg(const std::string &path, bool stereo) const;

private:
    Wave left, right;
    bool loops;
};
