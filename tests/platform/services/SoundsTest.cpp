#include "GameTest.h"

#include "platform/services/SoundMixer.h"
#include "platform/services/Sounds.h"

#include <QResource>

class SoundsTest : public GameTest {
protected:
    SoundsTest() { Sounds::TakePlayed(); }

    static QByteArray Content(const QString &clip)
    {
        return QResource(":/assets/sounds/" + clip + ".ogg").uncompressedData();
    }

    // The loudest sample and the largest jump between two in the next piece.
    std::pair<int, int> Hear(float seconds)
    {
        std::vector<qint16> samples(size_t(seconds * SoundFile::Rate) * 2);
        mixer.Mix(samples);
        int loudest = 0, jump = 0;
        for (size_t i = 0; i < samples.size(); ++i) {
            loudest = std::max(loudest, std::abs(samples[i]));
            jump = std::max(jump, std::abs(samples[i] - (i < 2 ? last.at(i) : samples[i - 2])));
        }
        last = { samples.end()[-2], samples.end()[-1] };
        return { loudest, jump };
    }

    SoundMixer mixer;
    std::array<qint16, 2> last{};
};

TEST_F(SoundsTest, ASourceKnowsIfItIsPlaying)
{
    SoundSource source("effects");
    source.PlayOnce("snap");
    EXPECT_TRUE(source.IsPlaying());
    Pass(0.2);
    EXPECT_FALSE(source.IsPlaying());
    source.SetClip("timerAlarm", 1, true);
    source.Play();
    Pass(60);
    EXPECT_TRUE(source.IsPlaying());
    source.Stop();
    EXPECT_FALSE(source.IsPlaying());
    const QString lost = "../secret" + folder.path(); // missing files are logged once per run
    source.PlayOnce(lost);
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_EQ(TakeLog(), QStringList("unknown sound \"" + lost + '"'));
    EXPECT_EQ(Sounds::TakePlayed(), QStringList({ "snap", "timerAlarm", lost }));
}

TEST_F(SoundsTest, ALoopRepeatsAndEndsWithoutAClick)
{
    const QByteArray music = Content("inGameMusic");
    mixer.Play({ .id = 1, .content = music, .loops = true });
    Hear(SoundFile::Seconds(music) - 1);
    EXPECT_GT(Hear(2).first, 3000);
    mixer.Stop(1);
    EXPECT_LT(Hear(0.2f).second, 6000);
    EXPECT_FALSE(mixer.IsAudible());
    EXPECT_EQ(Hear(0.1f).first, 0);
}

TEST_F(SoundsTest, AMutedGroupIsSilentAndItsMusicPauses)
{
    mixer.SetGroupVolume("music", -80);
    mixer.Play({ .id = 1, .content = Content("inGameMusic"), .group = "music", .loops = true });
    EXPECT_FALSE(mixer.IsAudible());
    mixer.Play({ .id = 2, .content = Content("card0"), .group = "effects" });
    EXPECT_GT(Hear(0.5f).first, 1000);
    EXPECT_FALSE(mixer.IsAudible());
    mixer.SetGroupVolume("music", -15);
    EXPECT_GT(Hear(1).first, 300);
}

TEST_F(SoundsTest, ManySoundsAtOnceArentClipped)
{
    for (quint64 i = 0; i < 100; ++i)
        mixer.Play({ .id = i, .content = Content("breake") });
    mixer.Play({ .content = Content("breake").first(5000) });
    mixer.Play({ .content = "no sound at all" });
    EXPECT_GT(Hear(0.3f).first, 30000);
    Hear(1);
    EXPECT_FALSE(mixer.IsAudible());
}
