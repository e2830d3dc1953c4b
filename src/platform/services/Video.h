#pragma once

#include "Web.h"

#include <QImage>

#include <functional>
#include <memory>

class FilmDevice;
struct FilmShowing;

// Plays a video by delivering its frames as images, because Qt's video output needs a graphics card. The file
// is downloaded first, and decoded on another thread. After Close() or destruction, no event is raised any
// more.
class Video {
public:
    struct Events {
        std::function<void()> prepared;
        std::function<void(const QImage &picture)> pictured;
        std::function<void()> ended; // after each repetition
        std::function<void(const QString &why)> failed;
    };

    explicit Video(Events events);
    ~Video();

    void Open(const QUrl &url);        // replaces the previous video
    void Open(const QByteArray &film); // if it is already in memory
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
    float Seconds() const { return seconds; } // total length; 0 until it is prepared
    float Time() const { return time; }

    // The path of its decoder library, if it isn't beside the program.
    static inline QString library;

private:
    void Begin();
    void Take(const WebResponse &answer);
    void Decode(const QByteArray &film);
    void Tell(const std::function<void(FilmDevice &)> &wish);
    void Ended();

    const Events events;
    std::shared_ptr<FilmShowing> showing;
    std::shared_ptr<const void> audience; // expires when the video is closed, so that late events are dropped
    Web::Call download;
    bool isPrepared = false, isPlaying = false, hasSound = false, loops = false;
    float seconds = 0, time = 0, speed = 1, volume = 1;
};
