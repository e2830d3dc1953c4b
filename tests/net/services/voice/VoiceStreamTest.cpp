#include "Sentence.h"

#include "net/services/voice/kelvari/BroadcastTrigger.h"
#include "net/services/voice/kelvari/CommsPacket.h"
#include "net/services/voice/kelvari/JitterBuffer.h"
#include "net/services/voice/kelvari/VoiceFilter.h"
#include "net/services/voice/kelvari/VoiceSettings.h"
#include "net/services/voice/kelvari/VoiceStream.h"
#include "platform/services/AudioUtil.h"
#include "platform/services/SoundFile.h"

#include <gtest/gtest.h>

#include <random>

namespace {

constexpr int Frame = VoiceSettings::Rate / 50;

std::vector<QByteArray> Encoded(const std::vector<float> &samples)
{
    VoiceEncoder encoder;
    std::vector<QByteArray> frames;
    for (size_t i = 0; i + Frame <= samples.size(); i += Frame)
        frames.push_back(encoder.Encode(std::span(samples).subspan(i, Frame)));
    return frames;
}

// Delivers frame after frame, and returns what the loudspeaker plays, in steps of 20 ms.
std::vector<float> Heard(const std::vector<QByteArray> &frames, const auto &deliver)
{
    VoiceStream stream;
    std::vector<float> heard;
    for (size_t i = 0; i < frames.size() + 10; ++i) {
        if (i < frames.size())
            deliver(stream, quint16(i + 65530), i + 1 == frames.size(), frames[i]); // the numbers wrap around
        std::vector<float> piece(SoundFile::Rate / 50);
        stream.Give(piece);
        heard.insert(heard.end(), piece.begin(), piece.end());
    }
    return heard;
}

float GreatestJump(const std::vector<float> &samples)
{
    float jump = 0;
    for (size_t i = 1; i < samples.size(); ++i)
        jump = std::max(jump, std::abs(samples[i] - samples[i - 1]));
    return jump;
}

// The frames as they are played: "-" for a lost one, "." for silence.
QString Played(const std::vector<std::vector<int>> &arriving)
{
    JitterBuffer buffer;
    QString played;
    for (const auto &frames : arriving) {
        for (const int number : frames)
            buffer.Put(quint16(number), number == 9, QByteArray::number(number));
        const auto next = buffer.Take();
        played += next.kind == JitterBuffer::Next::Frame  ? QString::fromLatin1(next.content)
                  : next.kind == JitterBuffer::Next::Lost ? "-"
                                                          : ".";
    }
    return played;
}

}

TEST(JitterBufferTest, FramesArePlayedInOrderAndOnce)
{
    const struct {
        const char *what;
        std::vector<std::vector<int>> arriving;
        QString played;
    } cases[] = {
        { "in time", { { 1 }, { 2 }, { 3 }, { 4 }, {}, {} }, ".1234-" },
        { "one is late, but not too late", { { 1 }, { 2 }, {}, { 3, 4 }, { 5 } }, ".1234" },
        { "two have changed places", { { 2 }, { 1 }, { 3 }, { 4 } }, ".123" },
        { "doubled and old", { { 1 }, { 2, 2 }, { 1, 3 }, { 1, 4 } }, ".123" },
        { "one is lost", { { 1 }, { 2 }, { 4 }, { 5 }, { 6 } }, ".12-4" },
        { "a burst is cut to what is new", { { 1, 2, 3, 4, 5, 6, 7, 8 }, {} }, "45" },
        { "the end is known", { { 7 }, { 8 }, { 9 }, {}, {} }, ".789." },
        { "a short word", { { 9 }, {} }, "9." },
    };
    for (const auto &[what, arriving, played] : cases)
        EXPECT_EQ(Played(arriving), played) << what;
}

TEST(VoiceStreamTest, AVoiceIsTransmitted)
{
    const auto said = Sentence(VoiceSettings::Rate, 140);
    const auto frames = Encoded(said);
    for (const QByteArray &frame : frames)
        EXPECT_LT(frame.size(), 1000);
    const auto expected = RateConverter(VoiceSettings::Rate, SoundFile::Rate).Next(said);
    const auto heard =
        Heard(frames, [](VoiceStream &stream, quint16 number, bool isLast, const QByteArray &frame) {
            EXPECT_TRUE(stream.Put(number, isLast, frame));
        });
    EXPECT_GT(Likeness(expected, heard), 0.85);
    const auto holed =
        Heard(frames, [](VoiceStream &stream, quint16 number, bool isLast, const QByteArray &frame) {
            if (number % 10)
                stream.Put(number, isLast, frame);
        });
    EXPECT_GT(Likeness(expected, holed), 0.7);
}

TEST(VoiceStreamTest, DamagedPacketsCauseNoClicks)
{
    std::mt19937 random(1);
    const auto frames = Encoded(Sentence(VoiceSettings::Rate, 140, 1));
    const auto clean = Heard(frames, [](VoiceStream &stream, quint16 number, bool isLast,
                                        const QByteArray &frame) { stream.Put(number, isLast, frame); });
    const auto damaged = Heard(frames, [&](VoiceStream &stream, quint16 number, bool isLast,
                                           const QByteArray &frame) {
        QByteArray packet =
            CommsPacket{ .type = CommsPacket::Voice, .number = number, .isLast = isLast, .content = frame }
                .Write();
        const auto put = [&](const QByteArray &bytes) {
            if (const auto read = CommsPacket::Read(bytes))
                stream.Put(read->number, read->isLast, read->content);
        };
        put(packet.first(packet.size() / 2));
        put(packet);
        put(packet);
        packet[int(random() % packet.size())] ^= 0x40;
        put(packet);
        for (char &byte : packet)
            byte = char(random());
        put(packet);
        stream.Put(quint16(number - 3), false, frame);
        EXPECT_FALSE(stream.Put(number, false, QByteArray(2000, 'x')));
        EXPECT_FALSE(stream.Put(number, false, {}));
    });
    EXPECT_GT(GreatestJump(clean), 0.01f);
    EXPECT_LT(GreatestJump(damaged), 1.1f * GreatestJump(clean));
}

TEST(BroadcastTriggerTest, SilenceIsNotSent)
{
    const auto voice = Sentence(VoiceSettings::Rate, 140, 1);
    const struct {
        const char *what;
        CommActivationMode mode;
        bool isPushed;
        float volume, others;
        bool passes;
    } cases[] = {
        { "speaking", CommActivationMode::Open, false, 1, 0, true },
        { "whispering", CommActivationMode::Open, false, 0.1f, 0, true },
        { "silence", CommActivationMode::Open, false, 0, 0, false },
        { "the others' echo", CommActivationMode::Open, false, 0.05f, 0.2f, false },
        { "speaking over the others", CommActivationMode::Open, false, 1, 0.2f, true },
        { "a closed microphone", CommActivationMode::None, false, 1, 0, false },
        { "the key isn't pressed", CommActivationMode::PushToTalk, false, 1, 0, false },
        { "the key is pressed", CommActivationMode::PushToTalk, true, 1, 0, true },
        { "too low to count as speaking", CommActivationMode::VoiceActivation, false, 0.03f, 0, false },
    };
    for (const auto &[what, mode, isPushed, volume, others, passes] : cases) {
        BroadcastTrigger trigger;
        trigger.Mode = mode;
        trigger.IsPushed = isPushed;
        for (size_t i = 0; i + Frame <= voice.size(); i += Frame) {
            std::vector<float> frame(voice.begin() + i, voice.begin() + i + Frame);
            for (float &sample : frame)
                sample *= volume;
            trigger.Passes(frame, others);
        }
        EXPECT_EQ(trigger.IsUserActivated(), passes) << what;
    }
}

// A room with a loudspeaker and a fan: what other players hear while the player is silent and while he
// speaks.
TEST(VoiceFilterTest, EchoAndNoiseAreRemoved)
{
    constexpr int Rate = VoiceSettings::Rate, Seconds = 6;
    const auto others = Sentence(Rate, 210, Seconds), own = Sentence(Rate, 120, 2);
    std::mt19937 random(1);
    std::uniform_real_distribution<float> fan(-0.02f, 0.02f);
    const struct {
        const char *what;
        float echo, noise;
        bool speaks;
        float least, most; // loudness relative to the input
        float likeness;
    } cases[] = {
        { "a voice alone", 0, 0, true, 0.7f, 1.3f, 0.9f },
        { "an echo", 0.5f, 0, false, 0, 0.1f, 0 },
        { "a fan", 0, 1, false, 0, 0.4f, 0 },
        { "a voice over both", 0.3f, 1, true, 0.3f, 1.2f, 0.7f },
    };
    for (const auto &[what, echo, noise, speaks, least, most, likeness] : cases) {
        VoiceFilter filter;
        std::vector<float> before, after;
        constexpr size_t Piece = Rate / 50, Late = Rate / 25, Begins = Rate * (Seconds - 2);
        for (size_t at = 0; at + Piece <= others.size(); at += Piece) {
            std::vector<float> heard(Piece);
            std::vector<qint16> played(SoundFile::Rate / 50 * 2);
            for (size_t i = 0; i < played.size(); ++i) // both channels
                played[i] = qint16(others[at + i / 2 * Piece / (played.size() / 2)] * (echo > 0 ? 32767 : 0));
            for (size_t i = 0; i < Piece; ++i) {
                const size_t now = at + i;
                heard[i] = (now >= Late ? echo * others[now - Late] : 0) + noise * fan(random) +
                           (speaks && now >= Begins ? own[now - Begins] : 0);
            }
            SoundEcho::Add(played);
            const auto clean = filter.Next(heard);
            if (at < Begins) // the filter needs time to adapt
                continue;
            before.insert(before.end(), heard.begin(), heard.end());
            after.insert(after.end(), clean.begin(), clean.end());
        }
        const float left = Loudness(after) / Loudness(before);
        EXPECT_GE(left, least) << what;
        EXPECT_LE(left, most) << what;
        if (speaks)
            EXPECT_GT(Likeness(own, after), likeness) << what;
    }
}
