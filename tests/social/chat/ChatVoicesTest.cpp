/*
 * Takes voice messages from a scripted microphone through recording, sending and delivery to a
 * second player, then through download and playback. The fixture prepares the account, storage
 * address and microphone before each test, and its destructor resets the static state that would
 * outlive it. Record drives the shared recorder from which the chat also sends, and SaraHears
 * waits for what reaches the other player. Wave and Likeness reduce waveform pictures to eight
 * heights and compare their shapes, so two pictures can match without being equal pixel for pixel.
 */
#include "ChatFixture.h"
#include "WindowTest.h"

#include "core/text/LanguageManager.h"
#include "platform/Random.h"
#include "platform/services/Device.h"
#include "platform/services/Microphone.h"
#include "platform/services/Sounds.h"
#include "platform/ui/Sprite.h"
#include "server/storage/FileStorageUtil.h"
#include "social/chat/voice/MicrophoneRecorder.h"
#include "social/chat/voice/VoiceMessage.h"
#include "stage/audio/AudioManager.h"
#include "stage/popup/PopupManager.h"

using VNRPlexoConnection::ChannelMessage;
using VNRPlexoConnection::PrivateMessage;

class ChatVoicesTest : public ChatFixture {
protected:
    ChatVoicesTest()
    {
        Preferences::SetText(u"VNFS_URL"_s, server.Address());
        // Adding an account yields the device value the server keeps for this device. The local
        // copy outlives the removal, so the player's own account can take that value over without
        // a second account holding it.
        const Server::Account here = Server::Accounts::Add(Device::Id()); // only it may store his files
        Server::Accounts::Remove(here.id);
        ChangeMine([&](Server::Account &mine) { mine.device = here.device; });
        Preferences::SetInt(u"microphone"_s, 1); // the permission has been given
        Preferences::SetInt(u"VERIFICATION_DURATION"_s, 30);
        Preferences::SetInt(u"VERIFICATION_TYPE"_s, int(VerificationType::Gold));
        chats->CheckGates();
        Microphone::Script(Speech(), Rate);
    }
    ~ChatVoicesTest() override
    {
        // An empty script stands for a missing microphone. This and the storage state are static,
        // so they must be reset here or the next test would start with them.
        Microphone::Script({}, 0);
        FileStorageUtil::FileStorageInitialized = false;
        VexaNetworkFileStorage::Dispose();
    }

    static constexpr int Rate = 48000;

    // Speech-like sound with changing loudness.
    static std::vector<float> Speech()
    {
        // Five seconds of sound, 240000 samples, which is longer than any recording made here.
        std::vector<float> samples(Rate * 5);
        float sound = 0;
        for (size_t i = 0; i < samples.size(); ++i) {
            const float time = float(i) / Rate;
            if (i % 24 ==
                0) // a hoarse voice: the wave shows single samples, which a pure tone would hit evenly
                sound = Random::Float(-1, 1);
            // The loudness swings between 0.1 and 0.9 about once a second, so a recording of 2.6
            // seconds has swells that Likeness can recognise. It never reaches 0, because the
            // waveform skips silent samples.
            samples[i] = (0.1f + 0.8f * std::abs(std::sin(time * 3))) * sound;
        }
        return samples;
    }

    // The first tap starts and the second one ends the recording; the steps after it let the
    // recorder finish. If a recording is already there, the first tap discards it.
    void Record(float seconds)
    {
        recorder->OnPointerClick();
        Pass(seconds);
        recorder->OnPointerClick();
        Step(3);
    }

    // The height of the wave in each eighth of the picture.
    static std::vector<float> Wave(const QString &picture)
    {
        const QImage image = Sprite(picture).Image();
        std::vector<float> heights(8);
        for (int x = 0; x < image.width(); ++x) {
            int filled = 0;
            for (int y = 0; y < image.height(); ++y)
                filled += image.pixel(x, y) == MicrophoneRecorder::colorSpectrum;
            // Each column adds its share to one of eight sums, so an eighth ends up with its
            // average height. With a width of 80, columns 0 to 9 go to the first and each adds its
            // filled pixels divided by 10.
            heights[size_t(x * 8 / image.width())] += float(filled * 8) / float(image.width());
        }
        return heights;
    }

    // Returns 1 for the same shape, regardless of its height.
    static double Likeness(const std::vector<float> &one, const std::vector<float> &other)
    {
        // This is the correlation of the two lists, which must be equally long. For 1, 2, 3 and 2,
        // 4, 6 it gives (28 - 6 * 12 / 3) / sqrt(2 * 8) = 4 / 4 = 1. A flat list has no shape and
        // gives 0 / 0, which passes no comparison.
        const double count = double(one.size());
        double sumOne = 0, sumOther = 0, squaresOne = 0, squaresOther = 0, products = 0;
        for (size_t i = 0; i < one.size(); ++i) {
            sumOne += one[i];
            sumOther += other[i];
            squaresOne += one[i] * one[i];
            squaresOther += other[i] * other[i];
            products += one[i] * other[i];
        }
        return (products - sumOne * sumOther / count) /
               std::sqrt((squaresOne - sumOne * sumOne / count) *
                         (squaresOther - sumOther * sumOther / count));
    }

    template <class Message>
    Message SaraHears(OutgoingPacketActions action)
    {
        // ASSERT_TRUE can't be used here, as it returns nothing from a function that must return a
        // message.
        EXPECT_TRUE(WaitUntil([&] { return !sara->All<Message>(action).empty(); }));
        return *sara->Last<Message>(action);
    }

    Ref<MicrophoneRecorder> recorder = MicrophoneRecorder::Instance;
};

TEST_F(ChatVoicesTest, AVoiceMessageIsRecordedSentAndPlayed)
{
    Open();
    AudioManager::instance->OffOnMusic();
    chat->inputText = u"half a sentence"_s;
    chat->StartRecording();
    EXPECT_EQ(Sounds::GroupVolume(u"music"_s), -80);
    Record(2.6f);
    // Whole seconds are shown and sent, rounded down: 2.6 becomes 2.
    EXPECT_EQ(recorder->recordingTimeText.value(), MicrophoneRecorder::TimeText(2));
    ASSERT_TRUE(recorder->readyToSend);
    const std::vector<float> spoken = Wave(recorder->voiceSpectrum);
    chat->SendRecording();
    EXPECT_FALSE(chat->isRecorderOpen);
    EXPECT_EQ(Sounds::GroupVolume(u"music"_s), -15);
    EXPECT_EQ(chat->inputText.value(), u"half a sentence"_s);

    const auto heard = SaraHears<ChannelMessage>(OutgoingPacketActions::PublishMessage);
    EXPECT_EQ(heard.Message, u"Message Not Supported"_s);
    EXPECT_EQ(heard.Properties->at(u"voice_duration"_s), u"2"_s);
    EXPECT_EQ(heard.Properties->at(u"voice_bucket"_s), u"voice-messages"_s);

    // Two views of one message: a download by one is used by both.
    const QString id = heard.Properties->at(u"voice_id"_s);
    const auto first = Add<VoiceMessage>(), second = Add<VoiceMessage>();
    for (const auto &voice : { first, second })
        voice->InitVoice(id, u"voice-messages"_s, 2);
    EXPECT_FALSE(first->isDownloaded);
    first->Tap();
    Step();
    // The tap was on the first view, so progress here shows that both follow one download. A
    // negative value would mean that none is running or that it failed.
    EXPECT_GE(second->progress, 0);
    ASSERT_TRUE(WaitUntil([&] { return second->isDownloaded.value(); }));
    const std::vector<float> fetched = Wave(second->spectrum);
    EXPECT_GT(Likeness(fetched, spoken), 0.9);

    // Once downloaded, a tap plays or stops the voice instead of fetching it.
    first->Tap();
    Pass(1.1);
    EXPECT_TRUE(second->isPlaying);
    EXPECT_EQ(second->time.value(), MicrophoneRecorder::TimeText(1));
    EXPECT_EQ(Sounds::TakePlayed().last(), u"voice"_s);
    second->Tap();
    Step();
    EXPECT_FALSE(first->isPlaying);
    first->Tap();
    // Longer than the whole recording, so playback has ended whether it resumed or began again.
    Pass(3.5);
    EXPECT_FALSE(first->isPlaying);
}

TEST_F(ChatVoicesTest, TheSpaceBarRecordsIfThatIsShown)
{
    TestWindow window;
    // The recorder isn't shown yet, so the key must do nothing.
    QTest::keyClick(&window, Qt::Key_Space);
    EXPECT_FALSE(recorder->isRecording);
    Open();
    chat->StartRecording();
    Step(5);
    QTest::keyClick(&window, Qt::Key_Space);
    EXPECT_TRUE(recorder->isRecording);
    Pass(1);
    QTest::keyClick(&window, Qt::Key_Space);
    Step(3);
    EXPECT_TRUE(recorder->readyToSend);
}

TEST_F(ChatVoicesTest, ARecordingEndsAfterItsLimitOrWithoutAMicrophone)
{
    recorder->timeToRecord = 2;
    recorder->OnPointerClick();
    Pass(2.5);
    EXPECT_FALSE(recorder->isRecording);
    EXPECT_TRUE(recorder->readyToSend);
    // Rounding to tenths accepts 1.95 to just under 2.05 seconds, since recording stops on a step
    // and not exactly at the limit.
    EXPECT_FLOAT_EQ(std::round(recorder->RecordingTime() * 10), 20);

    recorder->OnPointerClick(); // deletes the first recording
    EXPECT_FALSE(recorder->readyToSend);
    Pass(1);
    // What was recorded up to this moment is kept and can still be sent.
    Microphone::Stop(); // unplugged
    Pass(0.1);
    EXPECT_FALSE(recorder->isRecording);
    EXPECT_TRUE(recorder->readyToSend);
    recorder->Reset();
    EXPECT_FALSE(recorder->readyToSend);
}

TEST_F(ChatVoicesTest, RecordingNeedsPermissionAndAMicrophone)
{
    Preferences::Remove(u"microphone"_s);
    recorder->OnPointerClick();
    EXPECT_FALSE(recorder->isRecording);
    EXPECT_TRUE(PopupManager::instance->IsOpen());
    // Accepting the popup grants the permission but doesn't start a recording by itself.
    PopupManager::instance->OnSubmit(true);
    EXPECT_FALSE(recorder->isRecording); // the next tap records
    Record(1);
    EXPECT_TRUE(recorder->readyToSend);

    Microphone::Script({}, 0);
    recorder->OnPointerClick();
    EXPECT_FALSE(recorder->isRecording);
    EXPECT_EQ(TakeLog(), QStringList(u"Microphone not connected!"_s));
    EXPECT_EQ(MicrophoneRecorder::TimeText(65), LanguageManager::Choose(u"01:05"_s, u"۰۱:۰۵"_s));
}

TEST_F(ChatVoicesTest, APrivateVoiceMessageReachesItsReceiver)
{
    Open();
    SaraSays(u"Who is in?"_s);
    ExpectTexts(u"Who is in?"_s);
    chat->Reply(chat->ListOnShow().At(0), true);
    chat->StartRecording();
    Record(1);
    chat->SendRecording();
    // Cancelling the reply and changing the tab right after sending must not redirect the message:
    // its receiver is settled when it is sent.
    chat->ReplyCancel();
    chat->OpenTab(Chat::Level);
    const auto heard = SaraHears<PrivateMessage>(OutgoingPacketActions::SendPrivateMessage);
    EXPECT_EQ(heard.Properties->at(u"reply"_s), u"False"_s);
    EXPECT_FALSE(heard.Properties->at(u"voice_id"_s).isEmpty());
    EXPECT_FALSE(chat->privateFlag);
}

TEST_F(ChatVoicesTest, AFailedVoiceMessageCanBeRetried)
{
    const auto voice = Add<VoiceMessage>();
    voice->InitVoice(u"lost"_s, u"voice-messages"_s, 3);
    voice->Tap();
    Step();
    // The request is still under way after one step; the failure arrives later and turns progress
    // negative.
    EXPECT_EQ(voice->progress, 0);
    EXPECT_TRUE(WaitUntil([&] { return voice->progress < 0; }));
    EXPECT_FALSE(voice->isDownloaded);
    EXPECT_TRUE(TakeLog().last().startsWith(u"DownloadVoice Err: GetObjectFile"_s));

    // The same view can be set up again after a failure. This time the error is there after a
    // single step, and the log holds only it because TakeLog emptied the earlier one.
    voice->InitVoice(u"made up"_s, u""_s, 3);
    voice->Tap();
    Step();
    EXPECT_LT(voice->progress, 0);
    EXPECT_EQ(TakeLog().size(), 1);
}

TEST_F(ChatVoicesTest, AWaveformIsCentred)
{
    const auto draw = [](const std::vector<float> &samples) {
        const QImage image =
            MicrophoneRecorder::PaintWaveformSpectrum(samples, 4, 9, QColor(Qt::white), QColor(Qt::black));
        std::string heights;
        for (int x = 0; x < 4; ++x) {
            int filled = 0;
            // Nine rows leave one in the middle, so a column has an odd height: the middle row
            // plus equal parts above and below.
            for (int y = 0; y < 9; ++y)
                filled += image.pixelColor(x, y) == Qt::black;
            heights += std::to_string(filled);
        }
        return heights;
    };
    // Columns without a sample still show the middle row.
    EXPECT_EQ(draw({}), "1111");
    // Without the zeros, 0.5 and -0.2 fill the first two columns. The sign is ignored, giving
    // three rows on either side for 0.5 and one for -0.2.
    EXPECT_EQ(draw({ 0, 0.5f, 0, -0.2f }), "7311"); // silent parts are skipped
    // Values beyond 1 are cut off at the edges of the picture.
    EXPECT_EQ(draw({ 1, 2, -5 }), "9991");
    // Eight samples don't fit four columns, so those at 0, 3 and 6 are drawn, all 1, and the last
    // column stays empty.
    EXPECT_EQ(draw({ 1, 0.1f, 0.1f, 1, 0.1f, 0.1f, 1, 0.1f }), "9991"); // draws every third
}
