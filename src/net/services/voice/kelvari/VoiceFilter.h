#pragma once

#include "platform/services/AudioUtil.h"
#include "platform/services/SoundEcho.h"

#include <memory>

struct SpeexEchoState_;
struct SpeexPreprocessState_;

// Leaves of what the microphone hears the player's voice alone: without what comes out of the loudspeaker,
// and without the noise of the room.
class VoiceFilter {
public:
    VoiceFilter(); // as the settings are now
    // What is ready, a hundredth of a second later.
    std::vector<float> Next(std::span<const float> samples);

private:
    void Clean(std::span<qint16> piece);

    const int size; // of the pieces in which it works
    std::shared_ptr<SpeexEchoState_> echo;
    std::shared_ptr<SpeexPreprocessState_> noise;
    SoundEcho loudspeaker;
    RateConverter converter;
    std::vector<float> said, played;
};
