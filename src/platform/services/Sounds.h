#pragma once

#include <QString>

#include <functional>
#include <memory>
#include <span>

// Plays one long sound, and any number of short ones at the same time. Sounds are named after their files.
// Without a sound device, everything works silently.
class SoundSource {
public:
    explicit SoundSource(const QString &group); // "music" or "effects"
    ~SoundSource();                             // ends the long sound, but not the short ones

    void SetClip(const QString &clip, float volume = 1, bool loops = false);
    // Uses a sound made at run time: mono, 44100 Hz, from AudioUtil::ToWavData.
    void SetRecording(const QString &name, const QByteArray &wav);
    void Play(); // starts the clip, or resumes it
    void Pause();
    void Stop(); // all sounds
    void PlayOnce(const QString &clip);
    bool IsPlaying() const; // any of its sounds
    float Seconds() const;  // since the clip's start
    float Position() const; // in the clip, from 0 to 1

private:
    struct Voice;
    std::unique_ptr<Voice> voice;
};

// A sound that is generated while it plays, such as a voice.
class LiveSound {
public:
    // Fills in the next samples, at SoundFile::Rate, until it returns false. Called on another thread, where
    // it may run once more after this object was destroyed.
    using Give = std::function<bool(std::span<float> samples)>;

    LiveSound(const QString &group, Give give);
    ~LiveSound();
    LiveSound(const LiveSound &) = delete;

    void Play(); // call it again when there is something new to play
    void SetVolume(float volume);

private:
    const quint64 id;
    const QString group;
    const Give give;
    float volume = 1;
};

class SoundMixer;

class Sounds {
public:
    static inline bool silent = false;                                // for tests: uses no sound device
    static inline SoundMixer *listener = nullptr;                     // mixes the sounds instead
    static void SetGroupVolume(const QString &group, float decibels); // -80 means silence
    static float GroupVolume(const QString &group);
    static float MusicBand(int band); // see SoundMixer
    // For tests: the names of the last sounds that were started.
    static QStringList TakePlayed();
};
