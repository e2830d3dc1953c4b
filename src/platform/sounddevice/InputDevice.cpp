#include "InputDevice.h"

#include <QAudioDevice>
#include <QAudioSource>
#include <QMediaDevices>

#include <algorithm>
#include <vector>

namespace {

constexpr int Blocks = 50; // callbacks per second

QAudioFormat FormatFor(const QAudioDevice &device, int rate)
{
    QAudioFormat format;
    format.setSampleRate(rate);
    format.setChannelCount(1);
    format.setSampleFormat(QAudioFormat::Int16);
    return device.isFormatSupported(format) ? format : device.preferredFormat();
}

class MicrophoneInput : public InputDevice, private QIODevice {
public:
    MicrophoneInput(const QAudioDevice &device, int rate, const Hear &hear)
        : hear(hear), format(FormatFor(device, rate)), source(device, format)
    {
        open(WriteOnly);
        source.setBufferSize(format.bytesForDuration(4 * 1'000'000 / Blocks));
        source.start(this);
    }
    ~MicrophoneInput() override { source.stop(); }

    int Rate() const override { return format.sampleRate(); }
    bool IsOpen() const override
    {
        return source.state() != QAudio::StoppedState && source.error() == QAudio::NoError;
    }

private:
    qint64 readData(char *, qint64) override { return -1; }

    // A frame may be split between two calls.
    qint64 writeData(const char *data, qint64 size) override
    {
        rest.append(data, size);
        const int bytes = format.bytesPerFrame(), each = format.bytesPerSample();
        const int channels = format.channelCount();
        const qsizetype frames = rest.size() / bytes;
        samples.assign(size_t(frames), 0);
        for (qsizetype frame = 0; frame < frames; ++frame) {
            for (int channel = 0; channel < channels; ++channel)
                samples[size_t(frame)] +=
                    format.normalizedSampleValue(rest.constData() + frame * bytes + channel * each) /
                    float(channels);
        }
        rest.remove(0, frames * bytes);
        if (!samples.empty())
            hear(samples);
        return size;
    }

    Hear hear;
    QAudioFormat format;
    QByteArray rest;
    std::vector<float> samples;
    QAudioSource source;
};

}

bool HasInputDevice()
{
    return !QMediaDevices::defaultAudioInput().isNull();
}

int LowestInputRate()
{
    return HasInputDevice() ? QMediaDevices::defaultAudioInput().minimumSampleRate() : 0;
}

InputDevice *OpenInputDevice(int rate, const InputDevice::Hear &hear)
{
    const QAudioDevice device = QMediaDevices::defaultAudioInput();
    return device.isNull() ? nullptr : new MicrophoneInput(device, rate, hear);
}
