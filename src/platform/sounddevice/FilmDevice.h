#pragma once

#include <QByteArray>
#include <QImage>

#include <functional>

// Decodes and plays a video. It is part of the sound device's library, which is loaded only when it is
// needed. Used on one thread, which also gets its events.
class FilmDevice {
public:
    struct Events {
        std::function<void(float seconds, bool hasSound)> prepared;
        std::function<void(const QImage &picture, float second)> pictured;
        std::function<void()> ended; // after each repetition
        std::function<void(const QString &why)> failed;
    };

    virtual ~FilmDevice() = default;
    virtual void Play() = 0;
    virtual void Pause() = 0;
    virtual void Seek(float second) = 0;
    virtual void SetSpeed(float speed) = 0;
    virtual void SetVolume(float volume) = 0;
    virtual void SetLooping(bool loops) = 0;
};

// `content` is the content of a video file. If it is invalid, `failed` is called.
extern "C" Q_DECL_EXPORT FilmDevice *OpenFilmDevice(const QByteArray &content,
                                                    const FilmDevice::Events &events);
