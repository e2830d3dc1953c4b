#include "GameTest.h"

#include "city/music/BeatScalerHelper.h"
#include "platform/services/SoundMixer.h"
#include "platform/services/Sounds.h"

#include <QResource>

class BeatTest : public GameTest {
protected:
    static QByteArray Content(const QString &clip)
    {
        return QResource(":/assets/sounds/" + clip + ".ogg").uncompressedData();
    }
};

TEST_F(BeatTest, PicturesMoveToTheMusicAndStop)
{
    const auto icon = Add<SceneObject>();
    const auto target = Add<TargetIcon>();
    target->iconObject = &*icon;
    icon->setScale(2);
    target->Follow(0.4f, 0.5f); // after such a long frame, it has arrived
    EXPECT_FLOAT_EQ(float(icon->scale()), 2.8f);
    for (int i = 0; i < 200; ++i)
        target->Follow(0, 1 / 60.0f);
    EXPECT_NEAR(icon->scale(), 2, 0.01);
}

TEST_F(BeatTest, OnlyTheMusicIsMeasured)
{
    SoundMixer mixer;
    std::vector<qint16> samples(SoundFile::Rate * 2);
    const auto loudness = [&] {
        mixer.Mix(samples);
        float sum = 0;
        for (int band = 0; band < 8; ++band)
            sum += Sounds::MusicBand(band);
        return sum;
    };
    mixer.Play({ .id = 1, .content = Content("inGameMusic"), .group = "effects", .loops = true });
    EXPECT_EQ(loudness(), 0);
    mixer.Play({ .id = 2, .content = Content("inGameMusic"), .group = "music", .loops = true });
    EXPECT_GT(loudness(), 0.001f);
    mixer.Pause(2, true);
    loudness();
    EXPECT_LT(loudness(), 0.0001f);
    mixer.Pause(2, false);
    loudness();
    EXPECT_GT(loudness(), 0.001f);
}

TEST_F(BeatTest, APausedSoundResumesAtItsPosition)
{
    SoundSource source("music");
    Sounds::TakePlayed();
    source.SetClip("inGameMusic", 1, true);
    source.Play();
    Pass(1);
    const float position = source.Position();
    source.Pause();
    EXPECT_FALSE(source.IsPlaying());
    Pass(5);
    EXPECT_FLOAT_EQ(source.Position(), position);
    source.Play();
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_NEAR(source.Position(), position, 0.001);
    EXPECT_EQ(Sounds::TakePlayed().size(), 1);
}
