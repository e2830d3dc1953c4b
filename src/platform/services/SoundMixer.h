#pragma once

#include "SoundFile.h"

#include <QHash>
#include <QString>

#include <span>
#include <vector>

// Puts together what sounds at a time. Whatever becomes louder, quieter or ends early glides there: a jump
// would click.
class SoundMixer {
public:
    struct Sound {
        quint64 id = 0;
        QByteArray content = {};
        QString group = {};
        float volume = 1;
        bool loops = false;
    };

    void Play(const Sound &sound);
    void Stop(quint64 id);
    void SetGroupVolume(const QString &group, float decibels);

    // A loop that is muted waits and goes on when it can be heard.
    bool IsAudible() const;
    void Mix(std::span<qint16> samples); // two a frame
    void DropShortSounds();              // nobody could hear them

private:
    struct Playing {
        Sound sound;
        std::unique_ptr<SoundFile> file = nullptr;
        float gain = 0;
        bool stopped = false;
    };
    float TargetOf(const Playing &each) const;
    bool GoesOn(Playing &each);

    std::vector<Playing> playing;
    QHash<QString, float> groups; // as factors
    std::vector<float> sum;
};
