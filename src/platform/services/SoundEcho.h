#pragma once

#include <QtGlobal>

#include <mutex>
#include <span>
#include <vector>

// Records what the loudspeaker plays, so that it can be removed from the microphone's signal.
class SoundEcho {
public:
    SoundEcho();
    ~SoundEcho();
    SoundEcho(const SoundEcho &) = delete;

    // The samples since the last call: one channel, at SoundFile::Rate.
    std::vector<float> Take();

    static void Add(std::span<const qint16> samples); // stereo, called on the loudspeaker's thread

private:
    static inline std::mutex guard;
    static inline SoundEcho *listener = nullptr;
    std::vector<float> heard;
};
