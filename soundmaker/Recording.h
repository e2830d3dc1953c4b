#pragma once

#include <string>
#include <vector>

constexpr int Rate = 44100;

// One channel of sound.
using Wave = std::vector<float>;

// A stereo recording, to which waves are added. In a loop, a wave that reaches beyond the end continues at
// the beginning, so that there is no gap.
class Recording {
public:
    explicit Recording(double seconds, bool loops = false);

    void Add(const Wave &wave, double second, float volume = 1, float pan = 0); // pan: -1 is left, 1 is right
    void AddRoom(float share);
    void Normalize(float peakDecibels);
    void Press(float decibels); // sets the average loudness, and compresses the peaks
    void WriteOgg(const std::string &path, bool stereo) const;

private:
    Wave left, right;
    bool loops;
};
