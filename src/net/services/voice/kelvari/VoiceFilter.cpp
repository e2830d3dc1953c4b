#include "VoiceFilter.h"

#include "VoiceSettings.h"

#include "platform/services/SoundFile.h"

#include <speex/speex_echo.h>
#include <speex/speex_preprocess.h>

#include <algorithm>
#include <cmath>

namespace {

constexpr int MaxEchoLength = VoiceSettings::Rate / 5; // including the latency of the loudspeaker
constexpr size_t MaxPlayed = VoiceSettings::Rate / 10;

qint16 Whole(float sample)
{
    return qint16(std::lround(std::clamp(sample, -1.f, 1.f) * 32767));
}

}

VoiceFilter::VoiceFilter()
    : size(std::min(VoiceSettings::Rate / 100, VoiceSettings::Instance().SamplesInFrame())),
      noise(speex_preprocess_state_init(size, VoiceSettings::Rate), speex_preprocess_state_destroy),
      converter(SoundFile::Rate, VoiceSettings::Rate)
{
    const VoiceSettings &settings = VoiceSettings::Instance();
    const auto set = [this](int what, int value) { speex_preprocess_ctl(noise.get(), what, &value); };
    set(SPEEX_PREPROCESS_SET_DENOISE, settings.NoiseSuppression != NoiseSuppressionLevels::Disabled);
    set(SPEEX_PREPROCESS_SET_NOISE_SUPPRESS, -8 * int(settings.NoiseSuppression)); // decibels
    if (settings.EchoSuppression == EchoSuppressionLevels::Disabled)
        return;
    echo.reset(speex_echo_state_init(size, MaxEchoLength), speex_echo_state_destroy);
    int rate = VoiceSettings::Rate;
    speex_echo_ctl(echo.get(), SPEEX_ECHO_SET_SAMPLING_RATE, &rate);
    speex_preprocess_ctl(noise.get(), SPEEX_PREPROCESS_SET_ECHO_STATE, echo.get());
    set(SPEEX_PREPROCESS_SET_ECHO_SUPPRESS, -20 * int(settings.EchoSuppression));
    set(SPEEX_PREPROCESS_SET_ECHO_SUPPRESS_ACTIVE, -5 * int(settings.EchoSuppression)); // while he speaks
}

std::vector<float> VoiceFilter::Next(std::span<const float> samples)
{
    said.insert(said.end(), samples.begin(), samples.end());
    const auto now = converter.Next(loudspeaker.Take());
    played.insert(played.end(), now.begin(), now.end());
    std::vector<float> clean;
    std::vector<qint16> piece(static_cast<size_t>(size));
    auto next = said.begin();
    for (; said.end() - next >= size; next += size) {
        std::transform(next, next + size, piece.begin(), Whole);
        Clean(piece);
        std::ranges::transform(piece, std::back_inserter(clean),
                               [](qint16 sample) { return float(sample) / 32768; });
    }
    said.erase(said.begin(), next);
    if (played.size() > MaxPlayed) // the microphone has delivered nothing for a while
        played.erase(played.begin(), played.end() - size);
    return clean;
}

// `played` always has the samples that the microphone could hear, because the loudspeaker gets them first.
void VoiceFilter::Clean(std::span<qint16> piece)
{
    if (echo) {
        std::vector<qint16> far(piece.size());
        const auto count = std::min(piece.size(), played.size());
        std::transform(played.begin(), played.begin() + ptrdiff_t(count), far.begin(), Whole);
        played.erase(played.begin(), played.begin() + ptrdiff_t(count));
        const std::vector<qint16> near(piece.begin(), piece.end());
        speex_echo_cancellation(echo.get(), near.data(), far.data(), piece.data());
    }
    speex_preprocess_run(noise.get(), piece.data());
}
