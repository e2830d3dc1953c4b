#include "BroadcastTrigger.h"

#include "VoiceSettings.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

constexpr float Silence = 0.001f;
constexpr float MaxNoise = 0.01f; // louder sounds always count as speech
constexpr float NoiseGrows = 1.002f;
constexpr float GoesOn = 0.4f; // seconds to keep sending after the last loud frame

}

float Loudness(std::span<const float> samples)
{
    const float sum = std::inner_product(samples.begin(), samples.end(), samples.begin(), 0.f);
    return samples.empty() ? 0 : std::sqrt(sum / float(samples.size()));
}

float BroadcastTrigger::Threshold(float others) const
{
    constexpr std::array Voice{ 0.02f, 0.01f, 0.005f };
    const VoiceSettings &settings = VoiceSettings::Instance();
    const float overNoise = 1 + 0.5f * float(settings.NoiseSuppression);
    const float echo = others * float(settings.EchoSuppression) / 24; // what the filter may leave of it
    const float least =
        Mode == CommActivationMode::VoiceActivation ? Voice.at(size_t(settings.VadSensitivity)) : Silence;
    return std::max({ least, std::min(noise * overNoise, MaxNoise), echo });
}

bool BroadcastTrigger::Passes(std::span<const float> frame, float others)
{
    const float loudness = Loudness(frame);
    const bool isOpen =
        Mode != CommActivationMode::None && (Mode != CommActivationMode::PushToTalk || IsPushed);
    if (isOpen && loudness > Threshold(others))
        framesLeft = int(GoesOn * VoiceSettings::Rate) / std::max(1, int(frame.size()));
    else
        framesLeft = isOpen ? std::max(0, framesLeft - 1) : 0;
    noise = std::clamp(loudness, Silence / 2, noise * NoiseGrows);
    return framesLeft > 0;
}
