#pragma once

#include <QByteArray>
#include <QString>

#include <span>
#include <vector>

// Makes sound files of samples, which are as loud as 1: one for each channel, then the next. What fails is
// logged, and gives nothing.
class AudioUtil {
public:
    static constexpr int HeaderSize = 44; // of a WAV file
    static constexpr int Quality = 48;    // of an MP3: thousands of bits a second

    static QByteArray WriteSamples(std::span<const float> samples); // in 16 bits; louder ones are cut off
    static QByteArray ToWavFile(const QByteArray &pcm, int channels, int samplingRate);
    static QByteArray FromWavToMp3(const QByteArray &wav, int quality = Quality);
    static QByteArray ToWavData(std::span<const float> samples, int channels, int samplingRate);
    static QByteArray ToMp3Data(std::span<const float> samples, int channels, int samplingRate,
                                int quality = Quality);
    static bool WriteWavFile(std::span<const float> samples, int channels, int samplingRate,
                             const QString &filePath);
    static bool WriteMp3File(std::span<const float> samples, int channels, int samplingRate, int quality,
                             const QString &filePath);

    static std::vector<float> TrimSilence(std::span<const float> samples, float threshold);
};

// Brings samples of one channel to another rate, piece by piece.
class RateConverter {
public:
    RateConverter(int from, int to) : step(double(from) / to) {}
    std::vector<float> Next(std::span<const float> samples);

private:
    double step = 1, place = 0; // of the next one, counted from the first of the coming piece
    float last = 0;
};
