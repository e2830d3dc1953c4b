#pragma once

#include <functional>

class SoundMixer;

// Sounds are mixed on their own thread, so that they don't delay frames, and aren't interrupted by slow ones.
// The loudspeaker is opened for the first sound, and paused during silence.
class SoundThread {
public:
    static void Run(std::function<void(SoundMixer &)> job);
};
