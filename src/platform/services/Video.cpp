#include "Video.h"

#include "platform/MainThread.h"
#include "platform/sounddevice/FilmDevice.h"

#include <QCoreApplication>
#include <QLibrary>
#include <QThread>

#include <atomic>
#include <set>

using namespace Qt::StringLiterals;

namespace {

constexpr int Timeout = 30'000; // milliseconds without any progress

// Only real video files: with others, such as playlists, the decoder could be made to open local files.
bool IsFilm(const QByteArray &content)
{
    return content.mid(4, 4) == "ftyp" || content.startsWith("\x1A\x45\xDF\xA3");
}

decltype(&OpenFilmDevice) Opener()
{
    static const auto open = [] {
        const QString standard = QCoreApplication::applicationDirPath() + u"/sounddevice"_s;
        QLibrary found(Video::library.isEmpty() ? standard : Video::library);
        return reinterpret_cast<decltype(&OpenFilmDevice)>(found.resolve("OpenFilmDevice"));
    }();
    return open;
}

}

// Used on the video thread, except for atomic members.
struct FilmShowing {
    std::unique_ptr<FilmDevice> device;
    std::atomic<bool> isWaiting = false; // a frame hasn't been shown yet
};

namespace {

class FilmThread {
public:
    FilmThread()
    {
        worker.moveToThread(&thread);
        thread.setObjectName(u"film"_s);
        thread.start();
    }
    ~FilmThread()
    {
        const auto closeAll = [this] {
            for (const auto &each : open)
                each->device.reset();
        };
        QMetaObject::invokeMethod(&worker, closeAll, Qt::BlockingQueuedConnection);
        thread.quit();
        thread.wait();
    }

    void Open(const std::shared_ptr<FilmShowing> &showing, const QByteArray &content,
              const FilmDevice::Events &events)
    {
        Run([=, this] {
            const auto opener = Opener();
            if (!opener)
                return events.failed(u"there is no decoder"_s);
            showing->device.reset(opener(content, events));
            open.insert(showing);
        });
    }

    void Close(const std::shared_ptr<FilmShowing> &showing)
    {
        Run([=, this] {
            showing->device.reset();
            open.erase(showing);
        });
    }

    template <class Job>
    void Run(Job job)
    {
        QMetaObject::invokeMethod(&worker, std::move(job), Qt::QueuedConnection);
    }

private:
    QThread thread;
    QObject worker;
    std::set<std::shared_ptr<FilmShowing>> open;
};

std::unique_ptr<FilmThread> films;

FilmThread &Films()
{
    if (!films) {
        films = std::make_unique<FilmThread>();
        qAddPostRoutine([] { films.reset(); });
    }
    return *films;
}

}

Video::Video(Events events) : events(std::move(events)) {}

Video::~Video()
{
    Close();
}

void Video::Begin()
{
    Close();
    showing = std::make_shared<FilmShowing>();
    audience = std::make_shared<char>();
}

void Video::Open(const QByteArray &film)
{
    Begin();
    Decode(film);
}

void Video::Open(const QUrl &url)
{
    Begin();
    download = Web::Send({ .url = url, .responseTimeout = Timeout, .stallTimeout = Timeout },
                         [this, mine = std::weak_ptr(audience)](const WebResponse &answer) {
                             if (!mine.expired())
                                 Take(answer);
                         });
}

void Video::Close()
{
    download.Cancel();
    if (showing && films)
        films->Close(showing);
    showing.reset();
    audience.reset();
    isPrepared = isPlaying = hasSound = false;
    seconds = time = 0;
}

void Video::Take(const WebResponse &answer)
{
    if (answer.failure != WebFailure::None || answer.status != 200)
        return events.failed(answer.reason.isEmpty() ? QString::number(answer.status) : answer.reason);
    Decode(answer.body);
}

void Video::Decode(const QByteArray &film)
{
    if (!IsFilm(film))
        return events.failed(u"not a video"_s);

    // Forwards the device's events to the main thread, unless this video was closed.
    const auto passOn = [mine = std::weak_ptr(audience)](auto job) {
        MainThread::Post([mine, job] {
            if (!mine.expired())
                job();
        });
    };
    const FilmDevice::Events told{
        .prepared =
            [=, this](float length, bool sound) {
                passOn([=, this] {
                    isPrepared = true;
                    seconds = length;
                    hasSound = sound;
                    events.prepared();
                });
            },
        .pictured =
            [=, this, here = showing.get()](const QImage &picture, float second) {
                if (here->isWaiting.exchange(true)) // drops frames if the game is too slow
                    return;
                passOn([=, this] {
                    showing->isWaiting = false;
                    time = second;
                    events.pictured(picture);
                });
            },
        .ended = [=, this] { passOn([this] { Ended(); }); },
        .failed = [=, this](const QString &why) { passOn([=, this] { events.failed(why); }); }
    };
    Films().Open(showing, film, told);
    SetSpeed(speed);
    SetVolume(volume);
    SetLooping(loops);
}

void Video::Ended()
{
    isPlaying = loops;
    events.ended();
}

void Video::Tell(const std::function<void(FilmDevice &)> &wish)
{
    if (showing && films)
        films->Run([showing = showing, wish] {
            if (showing->device)
                wish(*showing->device);
        });
}

void Video::Play()
{
    isPlaying = isPrepared;
    Tell([](FilmDevice &device) { device.Play(); });
}

void Video::Pause()
{
    isPlaying = false;
    Tell([](FilmDevice &device) { device.Pause(); });
}

void Video::Seek(float second)
{
    time = second;
    Tell([=](FilmDevice &device) { device.Seek(second); });
}

void Video::SetSpeed(float newSpeed)
{
    speed = newSpeed;
    Tell([=](FilmDevice &device) { device.SetSpeed(newSpeed); });
}

void Video::SetVolume(float newVolume)
{
    volume = newVolume;
    Tell([=](FilmDevice &device) { device.SetVolume(newVolume); });
}

void Video::SetLooping(bool newLoops)
{
    loops = newLoops;
    Tell([=](FilmDevice &device) { device.SetLooping(newLoops); });
}
