#include "GameTest.h"

#include "platform/services/Microphone.h"

#include <numbers>

class MicrophoneTest : public GameTest {
protected:
    ~MicrophoneTest() override
    {
        Microphone::question = nullptr;
        Microphone::Script({}, 0);
    }

    static void Answer(bool yes)
    {
        Microphone::question = [yes](const std::function<void(bool)> &answered) { answered(yes); };
    }

    static std::vector<float> Tone(int rate, float seconds, float pitch = 440)
    {
        std::vector<float> samples(size_t(float(rate) * seconds));
        for (size_t i = 0; i < samples.size(); ++i)
            samples[i] = 0.5f * std::sin(float(i) * pitch * 2 * std::numbers::pi_v<float> / float(rate));
        return samples;
    }

    bool Listen(int rate)
    {
        listening = Microphone::Listen(rate, [this](std::span<const float> samples) {
            heard.insert(heard.end(), samples.begin(), samples.end());
        });
        return listening != nullptr;
    }

    std::vector<float> heard;
    Microphone::Listening listening;
};

TEST_F(MicrophoneTest, NothingIsRecordedWithoutPermission)
{
    Microphone::Script(Tone(48000, 1), 48000);
    std::vector<bool> answers;
    const auto ask = [&] { Microphone::AskToAllow([&](bool yes) { answers.push_back(yes); }); };
    ask(); // there is no way to ask yet
    Answer(false);
    ask();
    EXPECT_FALSE(Listen(48000));
    Answer(true);
    ask();
    Answer(false); // he isn't asked again
    ask();
    EXPECT_EQ(answers, std::vector<bool>({ false, false, true, true }));
    EXPECT_TRUE(Listen(48000));
    Pass(0.5);
    EXPECT_EQ(heard.size(), 24000u);
    Microphone::Stop();
    EXPECT_FALSE(Microphone::IsOpen());
    Pass(0.5);
    EXPECT_EQ(heard.size(), 24000u);
}

TEST_F(MicrophoneTest, AnySampleRateIsConverted)
{
    Answer(true);
    Microphone::AskToAllow([](bool) {});
    for (const auto &[said, wanted] : { std::pair(48000, 48000), { 44100, 48000 }, { 48000, 16000 } }) {
        listening = nullptr;
        heard.clear();
        Microphone::Script(Tone(said, 0.5), said);
        ASSERT_TRUE(Listen(wanted));
        Pass(1);
        const std::vector<float> expected = Tone(wanted, 0.5);
        ASSERT_NEAR(double(heard.size()), wanted, 2);
        float worst = 0;
        for (size_t i = 0; i < expected.size() - 3; ++i)
            worst = std::max(worst, std::abs(heard[i] - expected[i]));
        EXPECT_LT(worst, 0.01f) << said << " to " << wanted;
        EXPECT_EQ(heard.back(), 0);
    }
}

TEST_F(MicrophoneTest, TwoCanListenAndItClosesWithTheLast)
{
    Answer(true);
    Microphone::AskToAllow([](bool) {});
    Microphone::Script(Tone(48000, 2), 48000);
    ASSERT_TRUE(Listen(48000));
    Pass(0.5);
    size_t others = 0;
    Microphone::Listening other;
    other = Microphone::Listen(16000, [&](std::span<const float> samples) {
        others += samples.size();
        if (others >= 4000)
            other = nullptr; // from within its own callback
    });
    Pass(0.5);
    EXPECT_NEAR(double(others), 4000, 300);
    EXPECT_EQ(heard.size(), 48000u);
    EXPECT_TRUE(Microphone::IsOpen());
    listening = nullptr;
    EXPECT_FALSE(Microphone::IsOpen());
}

TEST_F(MicrophoneTest, AMissingMicrophoneIsReported)
{
    Answer(true);
    Microphone::AskToAllow([](bool) {});
    Microphone::Script({}, 0);
    EXPECT_FALSE(Microphone::Exists());
    EXPECT_FALSE(Listen(48000));
    EXPECT_FALSE(Microphone::IsOpen());
}
