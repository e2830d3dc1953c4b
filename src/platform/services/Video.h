#pragma once

#include "Web.h"

#include <QImage>

#include <functional>
#include <memory>

class FilmDevice;
struct FilmShowing;

// Plays one film, picture by picture, for whoever shows them: Qt's own video output needs a graphics card. It
// is fetched whole and decoded on a thread of its own. Nothing is told, fetched or heard any more once this
// is closed or gone.
class Video {
public:
    struct Events {
        std::function<void()> prepared;
        std::function<void(const QImage &picture)> pictured;
        std::function<void()> ended; // after each round
        std::function<void(const QString &why)> failed;
    };

    explicit Video(Events events);
    ~Video();

    void Open(const QUrl &url);        // in place of the one before
    void Open(const QByteArray &film); // that is here already
    void Close();
    void Play();
    void Pause();
    void Seek(float second);
    void SetSpeed(float newSpeed);
    void SetVolume(float newVolume);
    void SetLooping(bool newLoops);

    bool IsOpen() const { return bool(showing); }
    bool IsPrepared() const { return isPrepared; }
    bool IsPlaying() const { return isPlaying; }
    bool HasSound() const { return hasSound; }
    float Seconds() const { return seconds; } // the whole; 0 before it is prepared
    float Time() const { return time; }

    // Where its decoder stands, if not beside the program.
    static inline QString library;

private:
    void Begin();
    void Take(const WebAnswer &answer);
    void Decode(const QByteArray &film);
    void Tell(const std::function<void(FilmDevice &)> &wish);
    void Ended();

    const Events events;
    std::shared_ptr<FilmShowing> showing;
    std::shared_ptr<const void> audience; // gone with the film: nobody hears what it still says
    Web::Call download;
    bool isPrepared = false, isPlaying = false, hasSound = false, loops = false;
    float seconds = 0, time = 0, speed = 1, volume = 1;
};
