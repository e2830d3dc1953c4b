#include "net/services/voice/Sentence.h"
#include "net/services/voice/kelvari/BroadcastTrigger.h"
#include "net/services/voice/kelvari/CommsPacket.h"
#include "net/services/voice/kelvari/VoiceFilter.h"
#include "net/services/voice/kelvari/VoiceSettings.h"
#include "net/services/voice/kelvari/VoiceStream.h"
#include "platform/services/SoundFile.h"

#include <benchmark/benchmark.h>

namespace {

constexpr int Frames = 50; // per second
constexpr int Frame = VoiceSettings::Rate / Frames;

std::vector<QByteArray> Said()
{
    static const auto voice = Sentence(VoiceSettings::Rate, 140, 1);
    VoiceFilter filter;
    VoiceEncoder encoder;
    BroadcastTrigger trigger;
    std::vector<QByteArray> packets;
    for (int i = 0; i < Frames; ++i) {
        auto frame = filter.Next(std::span(voice).subspan(size_t(i * Frame), Frame));
        frame.resize(size_t(Frame)); // the first one is shorter
        if (trigger.Passes(frame, 0))
            packets.push_back(CommsPacket{
                .type = CommsPacket::Voice, .number = quint16(i), .content = encoder.Encode(frame) }
                                  .Write());
    }
    return packets;
}

// From the microphone to packets, and from packets to the loudspeaker. 10 ms mean one percent of a processor
// core.
void SecondOfSpeaking(benchmark::State &state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(Said());
}

void SecondOfHearing(benchmark::State &state)
{
    const auto packets = Said();
    std::vector<float> heard(SoundFile::Rate / Frames);
    for (auto _ : state) {
        VoiceStream stream;
        for (const QByteArray &bytes : packets) {
            const auto packet = CommsPacket::Read(bytes);
            stream.Put(packet->number, false, packet->content);
            stream.Give(heard);
        }
    }
}

}

BENCHMARK(SecondOfSpeaking)->Unit(benchmark::kMillisecond);
BENCHMARK(SecondOfHearing)->Unit(benchmark::kMillisecond);
