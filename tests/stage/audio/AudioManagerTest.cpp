#include "GameTest.h"

#include "platform/services/Preferences.h"
#include "platform/services/Sounds.h"
#include "platform/ui/Button.h"
#include "stage/audio/AudioManager.h"
#include "stage/audio/OnClickAudioHelper.h"
#include "stage/audio/TableAudioHelper.h"

class AudioManagerTest : public GameTest {
protected:
    AudioManagerTest()
    {
        Sounds::TakePlayed();
        audio = Add<AudioManager>();
        Step();
    }

    void ExpectMuted(bool music, bool effects)
    {
        EXPECT_EQ(Sounds::GroupVolume("music"), music ? -80 : -15);
        EXPECT_EQ(Sounds::GroupVolume("effects"), effects ? -80 : 0);
        EXPECT_EQ(Preferences::Int("music", 5), music);
        EXPECT_EQ(Preferences::Int("effects", 5), effects);
    }

    Ref<AudioManager> audio;
};

TEST_F(AudioManagerTest, ANewPlayerHearsEffectsButNoMusic)
{
    ExpectMuted(true, false);
    audio->OffOnMusic();
    audio->OffOnEffects();
    ExpectMuted(false, true);
    audio->OffOnEffects();
    ExpectMuted(false, false);
}

TEST_F(AudioManagerTest, AnOpenMicrophoneMutesSounds)
{
    audio->OffOnMusic();
    const float music = Sounds::GroupVolume("music");
    for (int i = 0; i < 2; ++i) {
        audio->SetMixerForLocalVoice(false);
        EXPECT_EQ(Sounds::GroupVolume("music"), -80);
        EXPECT_EQ(Sounds::GroupVolume("effects"), -80);
        EXPECT_EQ(Preferences::Int("music"), 0); // the stored setting isn't changed
    }
    audio->SetMixerForLocalVoice(true);
    EXPECT_EQ(Sounds::GroupVolume("music"), music);
    ExpectMuted(false, false);
}

TEST_F(AudioManagerTest, CardSoundsDontRepeatInARound)
{
    const auto clips = AudioManager::cardPlayAudios;
    Sounds::TakePlayed();
    for (int round = 0; round < 3; ++round) {
        for (int i = 0; i < clips.size(); ++i)
            audio->PlayCard();
        QStringList played = Sounds::TakePlayed();
        played.sort();
        EXPECT_EQ(played, clips);
    }
    // All groups share one list of recent numbers. Whatever it contains, a draw must end.
    for (int i = 0; i < 50; ++i)
        EXPECT_LT(audio->UniqueRandomInt(i % 3, 3 + i % 4), 3 + i % 4);
}

TEST_F(AudioManagerTest, OnlyBackSoundsDontOverlap)
{
    Sounds::TakePlayed();
    for (int i = 0; i < 2; ++i) {
        audio->PlayBackAudioEffect(AudioManager::back);
        audio->PlayAudioEffect(AudioManager::snap);
    }
    EXPECT_EQ(Sounds::TakePlayed(), QStringList({ "back", "snap", "snap" }));
    Pass(1);
    audio->PlayBackAudioEffect(AudioManager::back);
    EXPECT_EQ(Sounds::TakePlayed(), QStringList("back"));
}

TEST_F(AudioManagerTest, EverySoundExists) // missing sounds would be logged
{
    QStringList all = AudioManager::notif + AudioManager::cardPlayAudios + AudioManager::cardStartAudios +
                      AudioManager::hokmAudios + AudioManager::takeCardsAudios;
#define CLIP(name) all.append(AudioManager::name);
    EACH_CLIP(CLIP)
#undef CLIP
    for (const QString &clip : all)
        audio->PlayAudioEffect(clip);
}

TEST_F(AudioManagerTest, TheMusicFollowsTheTable)
{
    EXPECT_EQ(Sounds::TakePlayed(), QStringList("defaultMainMusic"));
    const auto table = Add<TableAudioHelper>();
    table->SetActive(false);
    EXPECT_EQ(Sounds::TakePlayed(), QStringList({ "inGameMusic", "defaultMainMusic" }));
}

TEST_F(AudioManagerTest, AButtonCanHaveItsOwnSound)
{
    const auto button = Add<Button>();
    const auto helper = SceneObject::Create<OnClickAudioHelper>(button);
    helper->clip = "snap";
    SceneObject::Create<OnClickAudioHelper>(Add<SceneObject>())->clip = "snap";
    Step();
    Sounds::TakePlayed();
    button->Press();
    EXPECT_EQ(Sounds::TakePlayed(), QStringList("snap"));
    SceneObject::Destroy(helper);
    button->Press();
    EXPECT_EQ(Sounds::TakePlayed(), QStringList());
}
