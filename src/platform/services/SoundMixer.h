#pragma once

#include "SoundFile.h"

#include <QHash>
#include <QString>

#include <functional>
#include <span>
#include <vector>

// Mixes all sounds. Changes of volume are gradual, because a jump would click.
class SoundMixer {
public:
    // Fills in the next mono samples. Returns false when the sound has ended.
    using Live = std::function<bool(std::span<float> samples)>;
    struct Sound {
        quint64 id = 0;
        QByteArray content = {};
        QString group = {};
        float volume = 1;
        bool loops = false;
        Live live = {}; // used instead of `content`
    };

    void Play(const Sound &sound);
    void SetVolume(quint64 id, float volume);
    void Stop(quint64 id);
    void Pause(quint64 id, bool pauses); // resumes at the same position
    void SetGroupVolume(const QString &group, float decibels);

    // Muted loops are paused until they can be heard.
    bool IsAudible() const;
    void Mix(std::span<qint16> samples); // stereo
    void DropShortSounds();              // if there is no sound device

    // The loudness of the music in one of 64 frequency bands, from low to high; at most 1. Can be called on
    // any thread.
    static float MusicBand(int band);

private:
    struct Playing {
        Sound sound;
        std::unique_ptr<SoundFile> file = nullptr;
        float gain = 0;
        bool stopped = false;
        bool paused = false;
    };
    float TargetOf(const Playing &each) const;
    bool GoesOn(Playing &each);
    bool AddLive(Playing &each, float target);

    std::vector<Playing> playing;
    QHash<QString, float> groups; // volume factors
    std::vector<float> sum, music, said;
};
