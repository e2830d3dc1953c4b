#pragma once

#include <QByteArray>

#include <vector>

enum class AudioType { Mpeg = 13, OggVorbis = 14, Wav = 20 };

// A downloaded sound: compressed to save memory, or decoded to be played at once.
struct AudioClip {
    QByteArray compressed;
    std::vector<float> samples; // stereo, SoundFile::Rate frames per second
    float seconds = 0;

    // Throws if the content isn't a valid sound of this type. Only Ogg Vorbis is supported.
    static AudioClip Open(const QByteArray &content, AudioType type, bool isCompressed);
};
