#include "AudioUtil.h"

#include <QFile>
#include <QtEndian>

#include <lame/lame.h>

#include <algorithm>
#include <cmath>
#include <memory>
#include <stdexcept>

namespace {

constexpr int SampleBytes = 2;
constexpr int Piece = 16 * 1152; // samples per channel that are encoded at once

struct Format {
    int channels = 0, rate = 0;
};

Format FormatOf(const QByteArray &wav)
{
    const auto number = [&](int at) { return qFromLittleEndian<quint16>(wav.constData() + at); };
    if (wav.size() < AudioUtil::HeaderSize || !wav.startsWith("RIFF") || number(34) != 8 * SampleBytes)
        throw std::invalid_argument("not a 16-bit WAV sound");
    const Format format{ number(22), int(qFromLittleEndian<quint32>(wav.constData() + 24)) };
    if (format.channels < 1 || format.channels > 2 || format.rate <= 0)
        throw std::invalid_argument("neither mono nor stereo");
    return format;
}

class Encoder {
public:
    Encoder(Format format, int quality) : channels(format.channels)
    {
        lame_set_in_samplerate(lame.get(), format.rate);
        lame_set_num_channels(lame.get(), channels);
        if (channels == 1)
            lame_set_mode(lame.get(), MONO);
        lame_set_preset(lame.get(), quality);
        if (lame_init_params(lame.get()) < 0)
            throw std::runtime_error("unsupported quality");
    }

    // Adds up to `Piece` samples per channel. An empty span completes the sound.
    void Add(std::span<const qint16> samples)
    {
        const int count = int(samples.size()) / channels;
        if (count == 0)
            return Keep(lame_encode_flush(lame.get(), room.data(), int(room.size())));
        auto *first = const_cast<qint16 *>(samples.data()); // LAME doesn't change it
        Keep(channels == 1
                 ? lame_encode_buffer(lame.get(), first, first, count, room.data(), int(room.size()))
                 : lame_encode_buffer_interleaved(lame.get(), first, count, room.data(), int(room.size())));
    }

    QByteArray mp3;

private:
    void Keep(int bytes)
    {
        if (bytes < 0)
            throw std::runtime_error("the sound can't be encoded");
        mp3.append(reinterpret_cast<const char *>(room.data()), bytes);
    }

    int channels;
    std::unique_ptr<lame_global_flags, decltype(&lame_close)> lame{ lame_init(), lame_close };
    std::vector<unsigned char> room = std::vector<unsigned char>(Piece * 5 / 4 + 7200); // required by LAME
};

bool WriteFile(const QByteArray &content, const QString &path)
{
    QFile file(path);
    return !content.isNull() && file.open(QFile::WriteOnly) && file.write(content) == content.size() &&
           file.flush();
}

}

QByteArray AudioUtil::WriteSamples(std::span<const float> samples)
{
    QByteArray pcm(qsizetype(samples.size()) * SampleBytes, Qt::Uninitialized);
    char *to = pcm.data();
    for (const float sample : samples) {
        const float bounded = std::isnan(sample) ? 0 : std::clamp(sample, -1.0f, 1.0f);
        qToLittleEndian(qint16(bounded * 32767), to);
        to += SampleBytes;
    }
    return pcm;
}

QByteArray AudioUtil::ToWavFile(const QByteArray &pcm, int channels, int samplingRate)
{
    QByteArray wav(HeaderSize, Qt::Uninitialized);
    char *to = wav.data();
    const auto word = [&](const char *text) { to = std::copy_n(text, 4, to); };
    const auto number = [&](auto value) {
        qToLittleEndian(value, to);
        to += sizeof(value);
    };
    word("RIFF");
    number(quint32(pcm.size() + HeaderSize - 8));
    word("WAVE");
    word("fmt ");
    number(quint32(16));
    number(quint16(1));
    number(quint16(channels));
    number(quint32(samplingRate));
    number(quint32(samplingRate * channels * SampleBytes));
    number(quint16(channels * SampleBytes));
    number(quint16(8 * SampleBytes));
    word("data");
    number(quint32(pcm.size()));
    return wav + pcm;
}

QByteArray AudioUtil::FromWavToMp3(const QByteArray &wav, int quality)
{
    try {
        const Format format = FormatOf(wav);
        std::vector<qint16> samples(size_t(wav.size() - HeaderSize) / SampleBytes);
        qFromLittleEndian<qint16>(wav.constData() + HeaderSize, qsizetype(samples.size()), samples.data());
        Encoder encoder(format, quality);
        const size_t piece = size_t(Piece * format.channels);
        for (size_t at = 0; at < samples.size(); at += piece)
            encoder.Add(std::span(samples).subspan(at, std::min(piece, samples.size() - at)));
        encoder.Add({});
        return encoder.mp3;
    } catch (const std::exception &failure) {
        qWarning("FromWavToMp3 Err:  %s", failure.what());
        return {};
    }
}

QByteArray AudioUtil::ToWavData(std::span<const float> samples, int channels, int samplingRate)
{
    return ToWavFile(WriteSamples(samples), channels, samplingRate);
}

QByteArray AudioUtil::ToMp3Data(std::span<const float> samples, int channels, int samplingRate, int quality)
{
    return FromWavToMp3(ToWavData(samples, channels, samplingRate), quality);
}

bool AudioUtil::WriteWavFile(std::span<const float> samples, int channels, int samplingRate,
                             const QString &filePath)
{
    return WriteFile(ToWavData(samples, channels, samplingRate), filePath);
}

bool AudioUtil::WriteMp3File(std::span<const float> samples, int channels, int samplingRate, int quality,
                             const QString &filePath)
{
    return WriteFile(ToMp3Data(samples, channels, samplingRate, quality), filePath);
}

std::vector<float> AudioUtil::TrimSilence(std::span<const float> samples, float threshold)
{
    std::vector<float> heard;
    std::ranges::copy_if(samples, std::back_inserter(heard),
                         [=](float sample) { return std::abs(sample) > threshold; });
    return heard;
}

std::vector<float> RateConverter::Next(std::span<const float> samples)
{
    if (step == 1 || samples.empty())
        return { samples.begin(), samples.end() };
    std::vector<float> converted;
    const auto sample = [&](qint64 index) { return index < 0 ? last : samples[size_t(index)]; };
    for (; place <= double(samples.size() - 1); place += step) {
        const double before = std::floor(place);
        const float share = float(place - before), first = sample(qint64(before));
        converted.push_back(share == 0 ? first : first + share * (sample(qint64(before) + 1) - first));
    }
    place -= double(samples.size());
    last = samples.back();
    return converted;
}
