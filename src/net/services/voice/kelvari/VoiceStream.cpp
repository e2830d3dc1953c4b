#include "VoiceStream.h"

#include "BroadcastTrigger.h"
#include "VoiceSettings.h"

#include "platform/services/SoundFile.h"

#include <algorithm>

namespace {

// When a loudspeaker opens, it asks for more samples than a new voice has.
constexpr size_t MaxBeginningLength = SoundFile::Rate / 40;
constexpr float Fades = 0.2f; // each further estimated frame is so much quieter

}

VoiceStream::VoiceStream() : converter(VoiceSettings::Rate, SoundFile::Rate) {}

void VoiceStream::SetOnHeard(Heard heard)
{
    const std::lock_guard lock(guard);
    onHeard = std::move(heard);
}

bool VoiceStream::Put(quint16 number, bool isLast, const QByteArray &frame)
{
    const std::lock_guard lock(guard);
    return VoiceDecoder::IsFrame(frame) && frames.Put(number, isLast, frame);
}

bool VoiceStream::Give(std::span<float> samples)
{
    const std::lock_guard lock(guard);
    bool goesOn = true;
    if (isSpeaking || samples.size() <= MaxBeginningLength) {
        while (goesOn && ready.size() < samples.size())
            goesOn = Decode();
    }
    const size_t count = std::min(ready.size(), samples.size());
    std::ranges::fill(std::ranges::copy_n(ready.begin(), count, samples.begin()).out, samples.end(), 0.f);
    ready.erase(ready.begin(), ready.begin() + count);
    loudness = ::Loudness(samples);
    if (onHeard)
        onHeard(samples);
    unheard = 0;
    return goesOn;
}

bool VoiceStream::Decode()
{
    const JitterBuffer::Next next = frames.Take();
    std::vector<float> frame;
    switch (next.kind) {
    case JitterBuffer::Next::Over:
        isSpeaking = false;
        decoder.Reset();
        return false;
    case JitterBuffer::Next::Early:
        frame.resize(VoiceSettings::Rate / 100);
        break;
    case JitterBuffer::Next::Frame:
        isSpeaking = true;
        frame = decoder.Decode(next.content);
        break;
    case JitterBuffer::Next::Lost:
        frame = decoder.Guess(next.content);
        const float volume = std::max(0.f, 1 - Fades * float(next.missing - 1));
        const float step = Fades / float(frame.size());
        for (size_t i = 0; i < frame.size(); ++i)
            frame[i] *= std::max(0.f, volume - step * float(i));
        break;
    }
    const auto heard = converter.Next(frame);
    ready.insert(ready.end(), heard.begin(), heard.end());
    return true;
}
