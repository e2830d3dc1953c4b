#pragma once

#include <QByteArray>
#include <QImage>

#include <functional>

// Decodes one film and plays it as time passes. It stands in the library of the loudspeaker, for the same
// reason. It is used, and tells its events, on the thread that opens it.
class FilmDevice {
public:
    struct Events {
        std::function<void(float seconds, bool hasSound)> prepared;
        std::function<void(const QImage &picture, float second)> pictured;
        std::function<void()> ended; // after each round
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

// The film is the content of a file. Whether it is one is told by the events.
extern "C" Q_DECL_EXPORT FilmDevice *OpenFilmDevice(const QByteArray &content,
                                                    const FilmDevice::Events &events);
