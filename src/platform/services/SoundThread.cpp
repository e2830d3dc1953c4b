#include "SoundThread.h"

#include "SoundLibrary.h"
#include "SoundMixer.h"
#include "platform/sounddevice/SoundDevice.h"

#include <QCoreApplication>
#include <QThread>

#include <optional>

using namespace Qt::StringLiterals;

namespace {

constexpr qint64 RestAfter = 3 * SoundFile::Rate; // frames of silence

class Studio : public QObject {
public:
    void Run(const std::function<void(SoundMixer &)> &job)
    {
        job(mixer);
        if (!mixer.IsAudible())
            return;
        silence = 0;
        if (!device)
            Open();
        if (device)
            device->Resume();
        else
            mixer.DropShortSounds();
    }

private:
    void Open()
    {
        if (const auto open = SoundLibrary::Find<decltype(OpenSoundDevice)>("OpenSoundDevice"))
            device.reset(open([this](std::span<qint16> samples) { Mix(samples); }));
    }

    void Mix(std::span<qint16> samples)
    {
        mixer.Mix(samples);
        silence = mixer.IsAudible() ? 0 : silence + qint64(samples.size()) / 2;
        if (silence > RestAfter)
            QMetaObject::invokeMethod(this, [this] { Rest(); }, Qt::QueuedConnection); // not in its callback
    }

    void Rest()
    {
        if (silence > RestAfter)
            device->Pause();
    }

    SoundMixer mixer;
    std::unique_ptr<SoundDevice> device;
    qint64 silence = 0;
};

struct Running {
    Running()
    {
        studio->moveToThread(&thread);
        QObject::connect(&thread, &QThread::finished, studio, &QObject::deleteLater);
        thread.setObjectName(u"sound"_s);
        thread.start(QThread::HighPriority);
    }
    ~Running()
    {
        thread.quit();
        thread.wait();
    }

    QThread thread;
    Studio *studio = new Studio;
};

std::optional<Running> running;

}

void SoundThread::Run(std::function<void(SoundMixer &)> job)
{
    if (!running) {
        running.emplace();
        qAddPostRoutine([] { running.reset(); });
    }
    QMetaObject::invokeMethod(
        running->studio, [studio = running->studio, job = std::move(job)] { studio->Run(job); },
        Qt::QueuedConnection);
}
