#include "SoundMixer.h"

#include "SoundEcho.h"

#include <algorithm>
#include <array>
#include <atomic>
#include <cmath>
#include <complex>
#include <numbers>

namespace {

constexpr float Silence = -80; // decibels
constexpr float Inaudible = 0.0001f;
constexpr float Glide = 1 / (0.015f * SoundFile::Rate); // inaudible after a 15th of a second
constexpr size_t MaxSounds = 32;

// The latest samples of the music. Readers may see a mix of old and new ones, which doesn't matter for a
// display.
constexpr int Window = 128;
std::array<std::atomic<float>, Window> latest;

// Compresses loud samples instead of clipping them.
float Limited(float sample)
{
    constexpr float Free = 0.7f;
    const float over = std::abs(sample) - Free;
    return over <= 0 ? sample : std::copysign(Free + (1 - Free) * std::tanh(over / (1 - Free)), sample);
}

}

float SoundMixer::TargetOf(const Playing &each) const
{
    return each.stopped || each.paused ? 0 : each.sound.volume * groups.value(each.sound.group, 1);
}

void SoundMixer::Play(const Sound &sound)
{
    Playing added{ sound };
    added.gain = TargetOf(added);
    if (sound.live) {
        if (std::ranges::none_of(playing, [&](const Playing &each) { return each.sound.id == sound.id; }))
            playing.push_back(std::move(added));
        return;
    }
    if (!sound.loops && (added.gain < Inaudible || playing.size() >= MaxSounds))
        return;
    added.file = std::make_unique<SoundFile>(sound.content);
    playing.push_back(std::move(added));
}

void SoundMixer::SetVolume(quint64 id, float volume)
{
    for (Playing &each : playing) {
        if (each.sound.id == id)
            each.sound.volume = volume;
    }
}

void SoundMixer::Stop(quint64 id)
{
    for (Playing &each : playing)
        each.stopped |= each.sound.id == id;
}

void SoundMixer::Pause(quint64 id, bool pauses)
{
    for (Playing &each : playing) {
        if (each.sound.id == id)
            each.paused = pauses;
    }
}

void SoundMixer::SetGroupVolume(const QString &group, float decibels)
{
    groups[group] = decibels <= Silence ? 0 : std::pow(10.0f, decibels / 20);
}

bool SoundMixer::IsAudible() const
{
    return std::ranges::any_of(playing, [this](const Playing &each) {
        return each.sound.live || std::max(each.gain, TargetOf(each)) >= Inaudible;
    });
}

void SoundMixer::DropShortSounds()
{
    std::erase_if(playing, [](const Playing &each) { return !each.sound.loops || each.stopped; });
}

void SoundMixer::Mix(std::span<qint16> samples)
{
    sum.assign(samples.size(), 0);
    music.assign(samples.size(), 0);
    std::erase_if(playing, [this](Playing &each) { return !GoesOn(each); });
    std::ranges::transform(sum, music, sum.begin(), std::plus());
    for (size_t i = 0; i < Window && 2 * i < music.size(); ++i)
        latest[Window - 1 - i] = music[music.size() - 2 * i - 2];
    std::ranges::transform(sum, samples.begin(),
                           [](float sample) { return qint16(std::lround(Limited(sample) * 32767)); });
    SoundEcho::Add(samples);
}

bool SoundMixer::GoesOn(Playing &each)
{
    const float target = TargetOf(each);
    if (each.sound.live)
        return AddLive(each, target);
    if (std::max(each.gain, target) < Inaudible)
        return (each.sound.loops || each.paused) && !each.stopped;
    const int frames = int(sum.size() / 2);
    std::vector<float> &to = each.sound.group == QLatin1StringView("music") ? music : sum;
    return each.file->AddTo(to.data(), frames, each.sound.loops,
                            [&] { return each.gain += (target - each.gain) * Glide; }) == frames;
}

// Also runs while it is muted, or it would be delayed afterwards.
bool SoundMixer::AddLive(Playing &each, float target)
{
    if (each.stopped && each.gain < Inaudible)
        return false;
    said.resize(sum.size() / 2);
    const bool goesOn = each.sound.live(said);
    for (size_t i = 0; i < said.size(); ++i) {
        each.gain += (target - each.gain) * Glide;
        sum[2 * i] += said[i] * each.gain;
        sum[2 * i + 1] += said[i] * each.gain;
    }
    return goesOn;
}

float SoundMixer::MusicBand(int band)
{
    using namespace std::numbers;
    std::complex<float> found;
    float all = 0;
    for (int i = 0; i < Window; ++i) {
        const float turn = 2 * pi_v<float> * float(i) / Window;
        const float weight = 0.42f - 0.5f * std::cos(turn) + 0.08f * std::cos(2 * turn); // Blackman's window
        found += latest[i] * weight * std::polar(1.0f, -turn * float(band));
        all += weight;
    }
    return 2 * std::abs(found) / all;
}
