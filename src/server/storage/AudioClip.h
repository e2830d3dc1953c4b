#pragma once

#include <QByteArray>

#include <vector>

enum class AudioType { Mpeg = 13, OggVorbis = 14, Wav = 20 };

// A sound that came from elsewhere. Kept compressed it is small; decoded it can be played at once.
struct AudioClip {
    QByteArray compressed;
    std::vector<float> samples; // two a frame, SoundFile::Rate frames a second
    float seconds = 0;

    // Throws when it isn't a sound of this type, or one that the game can't decode: it knows Ogg Vorbis.
    static AudioClip Open(const QByteArray &content, AudioType type, bool isCompressed);
};
