#include "SoundDevice.h"

#include <QAudioDevice>
#include <QAudioSink>
#include <QIODevice>
#include <QMediaDevices>

namespace {

constexpr int FrameBytes = 2 * sizeof(qint16);
constexpr int BufferedFrames = 2048; // 46 ms: a click is heard when it is seen

QAudioFormat Format()
{
    QAudioFormat format;
    format.setSampleRate(44100);
    format.setChannelCount(2);
    format.setSampleFormat(QAudioFormat::Int16);
    return format;
}

class Samples : public QIODevice {
public:
    explicit Samples(const SoundDevice::Mix &mix) : mix(mix) { open(ReadOnly); }

protected:
    qint64 readData(char *data, qint64 size) override
    {
        const size_t frames = size_t(size) / FrameBytes;
        mix({ reinterpret_cast<qint16 *>(data), 2 * frames });
        return qint64(frames * FrameBytes);
    }
    qint64 writeData(const char *, qint64) override { return -1; }
    qint64 bytesAvailable() const override { return BufferedFrames * FrameBytes; }
    bool isSequential() const override { return true; }

private:
    SoundDevice::Mix mix;
};

class Loudspeaker : public SoundDevice {
public:
    Loudspeaker(const QAudioDevice &device, const Mix &mix) : samples(mix), sink(device, Format())
    {
        sink.setBufferSize(BufferedFrames * FrameBytes);
        sink.start(&samples);
    }
    ~Loudspeaker() override { sink.stop(); }

    void Resume() override { sink.resume(); }
    void Pause() override { sink.suspend(); }

private:
    Samples samples;
    QAudioSink sink;
};

}

SoundDevice *OpenSoundDevice(const SoundDevice::Mix &mix)
{
    const QAudioDevice device = QMediaDevices::defaultAudioOutput();
    return device.isNull() ? nullptr : new Loudspeaker(device, mix);
}
