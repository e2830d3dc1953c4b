#include "GameTest.h"

#include "platform/services/AudioUtil.h"
#include "platform/services/Mp3Stream.h"

#include <QFile>

#include <numbers>

using namespace Qt::StringLiterals;

class AudioUtilTest : public GameTest {};

TEST_F(AudioUtilTest, AWavFileContains16BitSamples)
{
    const float samples[] = { 0, 0.5f, -1, 1, 1.5f, -7, std::nanf("") };
    const QByteArray wav = AudioUtil::ToWavData(samples, 1, 44100);
    // clang-format off
    EXPECT_EQ(wav.toHex(), "52494646" "32000000" "57415645" "666d7420" "10000000" "0100" "0100" "44ac0000"
                           "88580100" "0200" "1000" "64617461" "0e000000"
                           "0000" "ff3f" "0180" "ff7f" "ff7f" "0180" "0000");
    EXPECT_EQ(AudioUtil::ToWavFile("abcd", 2, 48000).mid(22, 12).toHex(), "0200" "80bb0000" "00ee0200" "0400");
    // clang-format on
}

TEST_F(AudioUtilTest, AnMp3SoundsLikeTheOriginal)
{
    for (const int channels : { 1, 2 }) {
        std::vector<float> samples(size_t(44100 * channels));
        for (size_t i = 0; i < samples.size(); ++i)
            samples[i] =
                0.5f * std::sin(float(int(i) / channels) * 440 * 2 * std::numbers::pi_v<float> / 44100);
        const QByteArray mp3 = AudioUtil::ToMp3Data(samples, channels, 44100);
        EXPECT_NEAR(double(mp3.size()), 5500, 1500); // at most 48 kbit/s

        Mp3Stream voice(mp3);
        EXPECT_EQ(voice.Channels(), channels);
        std::vector<float> heard(size_t(voice.Length()) / sizeof(float));
        ASSERT_EQ(voice.Read(heard), heard.size());
        EXPECT_NEAR(double(heard.size()) / channels / voice.Rate(), 1, 0.1);
        double power = 0;
        int waves = 0;
        const size_t each = size_t(channels), half = size_t(voice.Rate()) / 2 * each;
        for (size_t i = half / 2 / each * each; i < half * 3 / 2; i += each) { // the ends are faded
            power += double(heard[i]) * heard[i];
            waves += heard[i] > 0 && heard[i - each] <= 0;
        }
        EXPECT_NEAR(std::sqrt(power / (double(half) / channels)), 0.34, 0.03);
        EXPECT_NEAR(waves, 220, 1);
    }
}

TEST_F(AudioUtilTest, InvalidSoundsGiveNothing)
{
    for (const QByteArray &wav :
         { QByteArray(), QByteArray("RIFF"), QByteArray(100, 'x'), AudioUtil::ToWavFile("abcd", 0, 44100),
           AudioUtil::ToWavFile("abcd", 1, 0) }) {
        EXPECT_TRUE(AudioUtil::FromWavToMp3(wav).isNull());
        EXPECT_TRUE(TakeLog().value(0).startsWith("FromWavToMp3 Err:  "));
    }
}

TEST_F(AudioUtilTest, FilesAreWrittenUnchanged)
{
    const std::vector<float> samples(2000, 0.25f);
    const QString path = folder.filePath(u"voice"_s);
    const auto content = [&] {
        QFile file(path);
        return file.open(QFile::ReadOnly) ? file.readAll() : QByteArray();
    };
    EXPECT_TRUE(AudioUtil::WriteWavFile(samples, 1, 44100, path));
    EXPECT_EQ(content(), AudioUtil::ToWavData(samples, 1, 44100));
    EXPECT_TRUE(AudioUtil::WriteMp3File(samples, 1, 44100, 48, path));
    EXPECT_EQ(content(), AudioUtil::ToMp3Data(samples, 1, 44100));
    EXPECT_FALSE(AudioUtil::WriteWavFile(samples, 1, 44100, folder.filePath(u"none/voice"_s)));
}

TEST_F(AudioUtilTest, SilenceIsRemoved)
{
    const float samples[] = { 0, 0.1f, -0.2f, 0, 0.05f };
    EXPECT_EQ(AudioUtil::TrimSilence(samples, 0), std::vector<float>({ 0.1f, -0.2f, 0.05f }));
    EXPECT_EQ(AudioUtil::TrimSilence(samples, 0.1f), std::vector<float>({ -0.2f }));
}
