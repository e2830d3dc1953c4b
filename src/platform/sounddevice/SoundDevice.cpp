#include "SoundDevice.h"

#include <QAudioDevice>
#include <QAudioSink>
#include <QMediaDevices>
#include <QTimer>

#include <vector>

namespace {

constexpr int Rate = 44100;
constexpr qsizetype FrameBytes = 2 * sizeof(qint16);
constexpr qsizetype Buffered = Rate / 12 * FrameBytes; // short, so that a click is heard without delay
constexpr int FillEvery = 15;                          // milliseconds

QAudioFormat Format()
{
    QAudioFormat format;
    format.setSampleRate(Rate);
    format.setChannelCount(2);
    format.setSampleFormat(QAudioFormat::Int16);
    return format;
}

// Keeps the device's buffer completely full. If Qt fetches the samples itself, it leaves a gap, for which
// some devices wait forever.
class Loudspeaker : public SoundDevice {
public:
    Loudspeaker(const QAudioDevice &device, const Mix &mix) : mix(mix), sink(device, Format())
    {
        sink.setBufferSize(Buffered);
        timer.setTimerType(Qt::PreciseTimer);
        QObject::connect(&timer, &QTimer::timeout, &sink, [this] { Fill(); });
        Resume();
    }

    void Resume() override
    {
        if (timer.isActive())
            return;
        input = sink.start();
        timer.start(FillEvery);
        Fill();
    }

    void Pause() override
    {
        timer.stop();
        sink.stop();
    }

private:
    void Fill()
    {
        const qsizetype frames = sink.bytesFree() / FrameBytes;
        if (!input || frames <= 0)
            return;
        samples.resize(size_t(frames) * 2);
        mix(samples);
        input->write(reinterpret_cast<const char *>(samples.data()), frames * FrameBytes);
    }

    Mix mix;
    std::vector<qint16> samples;
    QAudioSink sink;
    QIODevice *input = nullptr;
    QTimer timer;
};

}

SoundDevice *OpenSoundDevice(const SoundDevice::Mix &mix)
{
    const QAudioDevice device = QMediaDevices::defaultAudioOutput();
    return device.isNull() ? nullptr : new Loudspeaker(device, mix);
}
