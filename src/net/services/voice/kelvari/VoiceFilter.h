#pragma once

#include "platform/services/AudioUtil.h"
#include "platform/services/SoundEcho.h"

#include <memory>

struct SpeexEchoState_;
struct SpeexPreprocessState_;

// Removes from the microphone's signal what the loudspeaker plays, and background noise.
class VoiceFilter {
public:
    VoiceFilter(); // with the current settings
    // Returns the filtered samples, delayed by up to 10 ms.
    std::vector<float> Next(std::span<const float> samples);

private:
    void Clean(std::span<qint16> piece);

    const int size; // samples that are processed at once
    std::shared_ptr<SpeexEchoState_> echo;
    std::shared_ptr<SpeexPreprocessState_> noise;
    SoundEcho loudspeaker;
    RateConverter converter;
    std::vector<float> said, played;
};
