#pragma once

#include "JitterBuffer.h"
#include "VoiceCodec.h"

#include "platform/services/AudioUtil.h"

#include <atomic>
#include <functional>
#include <mutex>
#include <span>

// The voice of one player between the network's thread, which adds frames, and the loudspeaker's thread,
// which takes samples.
class VoiceStream {
public:
    VoiceStream();

    // Called on the loudspeaker's thread with the samples that it gets.
    using Heard = std::function<void(std::span<const float> samples)>;
    void SetOnHeard(Heard heard);

    // Returns false if the frame is late, a duplicate or invalid.
    bool Put(quint16 number, bool isLast, const QByteArray &frame);
    // Whether the loudspeaker has stopped taking samples, and playback must be started. Without a
    // loudspeaker, true only for every 50th frame.
    bool IsUnheard() { return unheard++ % 50 == 0; }
    // Fills in the next samples, at SoundFile::Rate per second. Returns false if silence follows.
    bool Give(std::span<float> samples);
    float Loudness() const { return loudness; }

private:
    bool Decode();

    std::mutex guard;
    Heard onHeard;
    JitterBuffer frames;
    VoiceDecoder decoder;
    RateConverter converter;
    std::vector<float> ready; // decoded samples
    bool isSpeaking = false;
    std::atomic<quint32> unheard = 0; // frames
    std::atomic<float> loudness = 0;
};
