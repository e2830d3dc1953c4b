#include "AudioClip.h"

#include "platform/services/SoundFile.h"

#include <stdexcept>

AudioClip AudioClip::Open(const QByteArray &content, AudioType type, bool isCompressed)
{
    constexpr int Piece = SoundFile::Rate / 10;
    constexpr auto asLoudAsItIs = [] { return 1.f; };
    if (type != AudioType::OggVorbis)
        throw std::runtime_error("the game can't decode this type of sound");
    SoundFile file(content);
    std::vector<float> samples(2 * Piece);
    int frames = file.AddTo(samples.data(), Piece, false, asLoudAsItIs);
    if (frames == 0)
        throw std::runtime_error("not a sound");
    if (isCompressed)
        return { content, {}, SoundFile::Seconds(content) };
    for (int more = frames; more > 0; frames += more) {
        samples.resize(2 * size_t(frames + Piece));
        more = file.AddTo(samples.data() + 2 * frames, Piece, false, asLoudAsItIs);
    }
    samples.resize(2 * size_t(frames));
    return { {}, std::move(samples), float(frames) / SoundFile::Rate };
}
