#include "SoundFile.h"

#include "AudioUtil.h"
#include "MemoryReader.h"

#include <QtEndian>

#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <vector>

namespace {

constexpr int SampleBytes = 2;

bool IsWav(const QByteArray &content)
{
    return content.startsWith("RIFF") && content.size() >= AudioUtil::HeaderSize;
}

}

struct SoundFile::Decoder {
    MemoryReader source;
    OggVorbis_File file{};
    bool open = false;
    std::vector<float> samples = {}; // for a WAV file

    int ReadWav(int most)
    {
        auto &[content, position] = source;
        const qsizetype left = (content.size() - position) / SampleBytes;
        samples.resize(size_t(std::min<qsizetype>({ most, left, SoundFile::Rate })));
        for (float &sample : samples) {
            sample = float(qFromLittleEndian<qint16>(content.constData() + position)) / 32768;
            position += SampleBytes;
        }
        return int(samples.size());
    }

    static size_t Read(void *to, size_t size, size_t count, void *self)
    {
        return size_t(static_cast<Decoder *>(self)->source.Read(to, size * count)) / size;
    }

    static int Seek(void *self, ogg_int64_t offset, int from)
    {
        return static_cast<Decoder *>(self)->source.Seek(offset, from) < 0 ? -1 : 0;
    }

    static long Tell(void *self) { return long(static_cast<Decoder *>(self)->source.position); }
};

SoundFile::SoundFile(const QByteArray &content) : decoder(std::make_unique<Decoder>())
{
    decoder->source.content = content;
    if (IsWav(content)) {
        decoder->source.position = AudioUtil::HeaderSize;
        return;
    }
    const ov_callbacks calls{ Decoder::Read, Decoder::Seek, nullptr, Decoder::Tell };
    decoder->open = ov_open_callbacks(decoder.get(), &decoder->file, nullptr, 0, calls) == 0;
}

SoundFile::~SoundFile()
{
    if (decoder->open)
        ov_clear(&decoder->file);
}

SoundFile::Piece SoundFile::Read(int frames, bool loops)
{
    if (!decoder->open) {
        const int count = IsWav(decoder->source.content) ? decoder->ReadWav(frames) : 0;
        return { decoder->samples.data(), decoder->samples.data(), count };
    }
    float **channels = nullptr;
    int part = 0;
    long read = ov_read_float(&decoder->file, &channels, frames, &part);
    if (read == 0 && loops && ov_pcm_seek(&decoder->file, 0) == 0)
        read = ov_read_float(&decoder->file, &channels, frames, &part);
    if (read <= 0)
        return {};
    const bool mono = ov_info(&decoder->file, part)->channels == 1;
    return { channels[0], channels[mono ? 0 : 1], int(read) };
}

// The header of the last page contains the total number of frames.
float SoundFile::Seconds(const QByteArray &content)
{
    if (IsWav(content))
        return float(content.size() - AudioUtil::HeaderSize) / SampleBytes / Rate;
    constexpr int FramesAt = 6, PageHead = 27;
    const qsizetype page = content.lastIndexOf("OggS");
    if (page < 0 || page + PageHead > content.size())
        return 0;
    return float(qFromLittleEndian<qint64>(content.constData() + page + FramesAt)) / Rate;
}
