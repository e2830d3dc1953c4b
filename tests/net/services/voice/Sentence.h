#pragma once

#include <QtGlobal>

#include <cmath>
#include <numbers>
#include <span>
#include <vector>

// Speech-like sound: syllables with a changing pitch.
inline std::vector<float> Sentence(int rate, float pitch, float seconds = 2)
{
    std::vector<float> samples(size_t(seconds * float(rate)));
    double phase = 0;
    for (size_t i = 0; i < samples.size(); ++i) {
        const double time = double(i) / rate;
        phase +=
            2 * std::numbers::pi * pitch * (1 + 0.25 * std::sin(5 * time) + 0.1 * std::sin(17 * time)) / rate;
        const double formant = 5 + 3 * std::sin(11 * time);
        double sample = 0;
        for (int harmonic = 1; harmonic <= 12; ++harmonic)
            sample += std::sin(harmonic * phase) / (1 + std::abs(harmonic - formant));
        const double syllable = 0.55 + 0.45 * std::sin(2 * std::numbers::pi * 4 * time);
        samples[i] = float(0.12 * syllable * sample);
    }
    return samples;
}

struct Comparison {
    float likeness = 0;     // 1 for the same sound, 0 for an unrelated one
    qint64 samplesLate = 0; // where the likeness is highest
};

// Compares what was heard with what was said.
inline Comparison Compare(std::span<const float> said, std::span<const float> heard)
{
    constexpr size_t Step = 8;
    const auto thin = [](std::span<const float> samples) {
        std::vector<float> few(samples.size() / Step);
        for (size_t i = 0; i < few.size(); ++i) {
            for (size_t j = 0; j < Step; ++j)
                few[i] += samples[i * Step + j];
        }
        return few;
    };
    const auto one = thin(said), other = thin(heard);
    const size_t length = one.size() / 2, begin = one.size() / 4; // the middle half
    Comparison best;
    for (size_t lag = 0; lag + length <= other.size(); ++lag) {
        double product = 0, a = 1e-9, b = 1e-9;
        for (size_t i = 0; i < length; ++i) {
            product += one[begin + i] * other[lag + i];
            a += one[begin + i] * one[begin + i];
            b += other[lag + i] * other[lag + i];
        }
        if (const auto likeness = float(product / std::sqrt(a * b)); likeness > best.likeness)
            best = { likeness, (qint64(lag) - qint64(begin)) * qint64(Step) };
    }
    return best;
}

inline float Likeness(std::span<const float> said, std::span<const float> heard)
{
    return Compare(said, heard).likeness;
}
