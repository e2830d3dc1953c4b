#include "Instruments.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr double Turn = 2 * std::numbers::pi / Rate;

size_t Frames(double seconds)
{
    return size_t(seconds * Rate);
}

// Normalised to 1, and faded out at the end.
Wave Leveled(Wave wave)
{
    float loudest = 0.001f;
    for (const float sample : wave)
        loudest = std::max(loudest, std::abs(sample));
    const float fade = 0.3f * float(wave.size());
    for (size_t i = 0; i < wave.size(); ++i)
        wave[i] *= std::min(1.0f, float(wave.size() - i) / fade) / loudest;
    return wave;
}

void Mix(Wave &wave, const Wave &other, float volume = 1)
{
    wave.resize(std::max(wave.size(), other.size()));
    for (size_t i = 0; i < other.size(); ++i)
        wave[i] += other[i] * volume;
}

}

float Instruments::Chance(float from, float to)
{
    return from + (to - from) * float(random() - random.min()) / float(random.max() - random.min());
}

// Karplus-Strong synthesis: a wave that travels along a string and loses its high frequencies.
Wave Instruments::String(double pitch, double seconds, float soft, float pluckedAt)
{
    constexpr float Wear = 0.25f;
    const double period = Rate / pitch - Wear;
    const size_t length = size_t(period);
    const float between = float(period - double(length)), tuning = (1 - between) / (1 + between);

    // The mallet's width determines how soft it sounds, and its position suppresses some overtones.
    Wave string(length);
    const size_t away = size_t(float(length) * pluckedAt);
    for (size_t i = 0; i < length; ++i) {
        const float bump = std::exp(-float(std::min(i, length - i)) / (1.5f + 7 * soft));
        string[i] += bump + Chance(-0.04f, 0.04f) * (1 - soft);
        string[(i + away) % length] -= bump;
    }

    const float kept = float(std::pow(0.001, period / (seconds * Rate)));
    Wave wave(Frames(seconds * 0.6));
    float before = 0, tunedIn = 0, tunedOut = 0;
    for (size_t i = 0; i < wave.size(); ++i) {
        float &place = string[i % length];
        wave[i] = place * std::min(1.0f, float(i) / 60);
        const float worn = kept * (place + Wear * (before - place));
        before = place;
        tunedOut = tuning * (worn - tunedOut) + tunedIn;
        tunedIn = worn;
        place = tunedOut;
    }
    return Leveled(std::move(wave));
}

Wave Instruments::Santur(double pitch, float soft)
{
    const double seconds = std::clamp(2200 / pitch, 2.0, 6.0);
    Wave wave = String(pitch * 0.9991, seconds, soft, 0.12f);
    Mix(wave, String(pitch * 1.0009, seconds, soft, 0.12f));
    Mix(wave, Wood(1900, 0.1f), 0.12f * (1 - soft)); // the mallet
    return wave;
}

Wave Instruments::Tar(double pitch, float soft)
{
    Wave wave = String(pitch, std::clamp(900 / pitch, 1.2, 4.0), soft, 0.2f);
    Mix(wave, String(pitch * 2.001, 0.8, soft, 0.2f), 0.2f);
    return wave;
}

Wave Instruments::Muted(double pitch)
{
    return String(pitch, 0.35, 0.85f, 0.3f);
}

Wave Instruments::Bow(double pitch, double seconds)
{
    Wave wave(Frames(seconds));
    double phase = 0;
    for (size_t i = 0; i < wave.size(); ++i) {
        const double part = double(i) / double(wave.size());
        phase += Turn * pitch * (1 + 0.002 * std::sin(Turn * 4.6 * double(i)));
        const double tone =
            std::sin(phase) + std::sin(2 * phase) / 3 + std::sin(3 * phase) / 7 + std::sin(4 * phase) / 12;
        wave[i] = float(tone * std::pow(std::sin(std::numbers::pi * part), 1.5) / 1.5);
    }
    return wave;
}

// A struck object: several tones, each with its own decay.
Wave Instruments::Modes(const std::vector<std::pair<double, double>> &pitchAndSeconds, double strike)
{
    double longest = 0;
    for (const auto &[pitch, seconds] : pitchAndSeconds)
        longest = std::max(longest, seconds);
    Wave wave(Frames(longest));
    float share = 1;
    for (const auto &[pitch, seconds] : pitchAndSeconds) {
        for (size_t i = 0; i < Frames(seconds); ++i) {
            const double now = double(i) / Rate;
            wave[i] += share * float(std::sin(Turn * pitch * double(i)) * std::exp(-6.9 * now / seconds));
        }
        share *= 0.6f;
    }
    float smooth = 0;
    for (size_t i = 0; i < std::min(Frames(0.004), wave.size()); ++i)
        wave[i] += float(strike) * (smooth += (Chance(-1, 1) - smooth) * 0.5f) *
                   (1 - float(i) / float(Frames(0.004)));
    for (size_t i = 0; i < std::min<size_t>(20, wave.size()); ++i)
        wave[i] *= float(i) / 20;
    return wave;
}

Wave Instruments::Wood(double pitch, float hollow)
{
    return Modes({ { pitch, 0.05 + 0.09 * hollow }, { pitch * 2.57, 0.04 }, { pitch * 4.1, 0.025 } }, 0.5);
}

Wave Instruments::Coin(double pitch)
{
    return Modes({ { pitch, 0.5 }, { pitch * 1.47, 0.4 }, { pitch * 2.09, 0.28 }, { pitch * 2.56, 0.2 } },
                 0.3);
}

Wave Instruments::Drop(double from, double to, double seconds)
{
    Wave wave(Frames(seconds));
    double phase = 0;
    for (size_t i = 0; i < wave.size(); ++i) {
        const double part = double(i) / double(wave.size());
        phase += Turn * (from + (to - from) * part * part);
        wave[i] = float(std::sin(phase) * std::sin(std::numbers::pi * std::sqrt(part)) * (1 - part));
    }
    return wave;
}

Wave Instruments::Dum(float depth)
{
    Wave wave(Frames(0.5));
    double phase = 0;
    for (size_t i = 0; i < wave.size(); ++i) {
        const double now = double(i) / Rate;
        phase += Turn * (78 + 45 * std::exp(-now * 40));
        wave[i] = float(std::sin(phase) * std::exp(-now * 11) * std::min(1.0, now * 400));
    }
    Mix(wave, Slide(0.06, 500, 200, 0.05f), 0.3f / depth);
    Mix(wave, Rings(0.25), 0.06f);
    return wave;
}

Wave Instruments::Tak()
{
    Wave wave = Slide(0.09, 2600, 1500, 0.02f);
    Mix(wave, Modes({ { 410, 0.12 }, { 655, 0.08 } }, 0.2), 0.4f);
    Mix(wave, Rings(0.2), 0.12f);
    return wave;
}

// The small rings inside the frame of a daf.
Wave Instruments::Rings(double seconds)
{
    Wave wave(Frames(seconds));
    for (double at = 0; at < seconds * 0.6; at += Chance(0.004f, 0.018f)) {
        const Wave ring = Modes({ { Chance(5200, 9000), 0.05 }, { Chance(6000, 11000), 0.04 } }, 0.2);
        const float volume = float(1 - at / seconds) * Chance(0.3f, 1);
        for (size_t i = 0, place = Frames(at); i < ring.size() && place < wave.size(); ++i, ++place)
            wave[place] += ring[i] * volume;
    }
    return wave;
}

Wave Instruments::Slide(double seconds, double from, double to, float attack)
{
    Wave wave(Frames(seconds));
    double low = 0, band = 0; // a state variable filter
    for (size_t i = 0; i < wave.size(); ++i) {
        const double part = double(i) / double(wave.size());
        const double tune = 2 * std::sin(Turn / 2 * (from * std::pow(to / from, part)));
        low += tune * band;
        band += tune * (double(Chance(-1, 1)) - low - 0.9 * band);
        const double shape = part < attack ? part / attack : std::pow((1 - part) / (1 - attack), 1.7);
        wave[i] = float(band * shape);
    }
    return Leveled(std::move(wave));
}
