#pragma once

#include "JitterBuffer.h"
#include "VoiceCodec.h"

#include "platform/services/AudioUtil.h"

#include <atomic>
#include <functional>
#include <mutex>
#include <span>

// One player's voice between the network, which puts in what comes, and the loudspeaker, which takes out what
// is to be heard now: each on a thread of its own.
class VoiceStream {
public:
    VoiceStream();

    // Hears on the loudspeaker's thread what that is given.
    using Heard = std::function<void(std::span<const float> samples)>;
    void SetOnHeard(Heard heard);

    // False for a frame that is too late, doubled or none at all.
    bool Put(quint16 number, bool isLast, const QByteArray &frame);
    // Whether nobody has taken anything out since the last one; while there is no loudspeaker, now and then.
    bool IsUnheard() { return unheard++ % 50 == 0; }
    // Fills in the next samples, SoundFile::Rate a second. False when silence follows.
    bool Give(std::span<float> samples);
    float Loudness() const { return loudness; }

private:
    bool Decode();

    std::mutex guard;
    Heard onHeard;
    JitterBuffer frames;
    VoiceDecoder decoder;
    RateConverter converter;
    std::vector<float> ready; // to be heard next
    bool isSpeaking = false;
    std::atomic<quint32> unheard = 0; // frames
    std::atomic<float> loudness = 0;
};
