#pragma once

#include <functional>

class SoundMixer;

// Sound is mixed on a thread of its own, so that no frame waits for it and it goes on when a frame takes
// long. The loudspeaker is opened with the first thing to hear and rests when there is nothing.
class SoundThread {
public:
    static void Run(std::function<void(SoundMixer &)> job);
};
