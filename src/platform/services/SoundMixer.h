#pragma once

#include "SoundFile.h"

#include <QHash>
#include <QString>

#include <functional>
#include <span>
#include <vector>

// Puts together what sounds at a time. Whatever becomes louder, quieter or ends early glides there: a jump
// would click.
class SoundMixer {
public:
    // Fills in the next samples, the same for both ears. False when there is nothing more.
    using Live = std::function<bool(std::span<float> samples)>;
    struct Sound {
        quint64 id = 0;
        QByteArray content = {};
        QString group = {};
        float volume = 1;
        bool loops = false;
        Live live = {}; // in place of a content
    };

    void Play(const Sound &sound);
    void SetVolume(quint64 id, float volume);
    void Stop(quint64 id);
    void Pause(quint64 id, bool pauses); // it waits and then goes on from there
    void SetGroupVolume(const QString &group, float decibels);

    // A loop that is muted waits and goes on when it can be heard.
    bool IsAudible() const;
    void Mix(std::span<qint16> samples); // two a frame
    void DropShortSounds();              // nobody could hear them

    // How loud the music is just now in one of 64 bands from the lowest notes to the highest, up to 1. It can
    // be asked on any thread.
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
    QHash<QString, float> groups; // as factors
    std::vector<float> sum, music, said;
};
