#pragma once

#include <QtGlobal>

#include <mutex>
#include <span>
#include <vector>

// Keeps what the loudspeaker is given, for whoever has to take it out of what the microphone hears.
class SoundEcho {
public:
    SoundEcho();
    ~SoundEcho();
    SoundEcho(const SoundEcho &) = delete;

    // What has come since the last time: one channel, SoundFile::Rate samples a second.
    std::vector<float> Take();

    static void Add(std::span<const qint16> samples); // two a frame, on the loudspeaker's thread

private:
    static inline std::mutex guard;
    static inline SoundEcho *listener = nullptr;
    std::vector<float> heard;
};
