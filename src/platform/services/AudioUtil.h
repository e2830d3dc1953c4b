#pragma once

#include <QByteArray>
#include <QString>

#include <span>
#include <vector>

// Creates sound files from samples between -1 and 1, with interleaved channels. Errors are logged, and the
// result is then empty.
class AudioUtil {
public:
    static constexpr int HeaderSize = 44; // of a WAV file
    static constexpr int Quality = 48;    // of an MP3, in kbit/s

    static QByteArray WriteSamples(std::span<const float> samples); // 16-bit samples; louder ones are clipped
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

// Converts one channel to another sample rate, piece by piece.
class RateConverter {
public:
    RateConverter(int from, int to) : step(double(from) / to) {}
    std::vector<float> Next(std::span<const float> samples);

private:
    double step = 1, place = 0; // position of the next sample in the coming piece
    float last = 0;
};
