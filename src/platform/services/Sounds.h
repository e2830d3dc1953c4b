#pragma once

#include <QString>

#include <functional>
#include <memory>
#include <span>

// One thing that makes sounds: a long one, and any number of short ones over it. A sound is known by the name
// of its file. A machine without a sound device is silent, and no failure.
class SoundSource {
public:
    explicit SoundSource(const QString &group); // "music" or "effects"
    ~SoundSource();                             // ends the long sound; short ones ring out

    void SetClip(const QString &clip, float volume = 1, bool loops = false);
    // One that was made at run time: a channel of 44100 samples a second, by AudioUtil::ToWavData.
    void SetRecording(const QString &name, const QByteArray &wav);
    void Play(); // the clip, from its beginning or from where it was paused
    void Pause();
    void Stop(); // everything
    void PlayOnce(const QString &clip, float volume = 1);
    bool IsPlaying() const; // one of its own, long or short
    float Seconds() const;  // since the clip began
    float Position() const; // in it, as a share

private:
    struct Voice;
    std::unique_ptr<Voice> voice;
};

// A sound that comes about while it is heard, such as a voice.
class LiveSound {
public:
    // Fills in the next samples, SoundFile::Rate a second, for as long as it is true. It runs on a thread of
    // its own, and may outlive this by a moment.
    using Give = std::function<bool(std::span<float> samples)>;

    LiveSound(const QString &group, Give give);
    ~LiveSound();
    LiveSound(const LiveSound &) = delete;

    void Play(); // again whenever there may be something to hear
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
    static inline bool silent = false;                                // plays nothing aloud, for tests
    static inline SoundMixer *listener = nullptr;                     // which then hear it by this
    static void SetGroupVolume(const QString &group, float decibels); // -80 is silence
    static float GroupVolume(const QString &group);
    static float MusicBand(int band); // see SoundMixer
    // The last sounds that were started, heard or not, for tests.
    static QStringList TakePlayed();
};
