#include "AudioManager.h"

#include "core/util/EnumerableUtil.h"
#include "platform/services/Preferences.h"
#include "stage/StartStep.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

constexpr float Silent = -80, MusicLevel = -15, EffectsLevel = 0;

const QString Music = u"music"_s, Effects = u"effects"_s;

// By default, effects are on and music is off.
bool IsMuted(const QString &group)
{
    return Preferences::Int(group, group == Music) == 1;
}

void SetGroup(const QString &group, bool mute)
{
    Sounds::SetGroupVolume(group, mute ? Silent : group == Music ? MusicLevel : EffectsLevel);
    Preferences::SetInt(group, mute);
}

const StartStep start(StartAt::MenuSound,
                      [] { AudioManager::instance->PlayAudioEffect(AudioManager::mainMenu); });
}

const QStringList AudioManager::notif{ u"notif0"_s, u"notif1"_s, u"notif2"_s, u"notif3"_s, u"notif4"_s };
const QStringList AudioManager::cardPlayAudios{ u"card0"_s, u"card1"_s, u"card2"_s, u"card3"_s, u"card4"_s };
const QStringList AudioManager::cardStartAudios{ u"deal0"_s, u"deal1"_s, u"deal2"_s, u"deal3"_s };
const QStringList AudioManager::hokmAudios{ u"hokm0"_s, u"hokm1"_s, u"hokm2"_s };
const QStringList AudioManager::takeCardsAudios{ u"take0"_s, u"take1"_s, u"take2"_s };

void AudioManager::Created()
{
    instance = this;
}

void AudioManager::RestoreVolumes()
{
    for (const QString &group : { Music, Effects })
        SetGroup(group, IsMuted(group));
}

void AudioManager::Started()
{
    RestoreVolumes();
    if (!mainMusicAudioSource.IsPlaying()) // the table's music may be playing already
        ChangeMainMusic(defaultMainMusic, 0.8f);
}

void AudioManager::PlayAudioEffect(const QString &audioClip)
{
    fxAudioSource.PlayOnce(audioClip);
}

void AudioManager::PlayScrollAudioEffect(const QString &audioClip)
{
    fxAudioSource.PlayOnce(audioClip);
}

void AudioManager::PlayAudioEffectPanel(const QString &audioClip)
{
    fxPanelAudioSource.PlayOnce(audioClip);
}

void AudioManager::PlayBackAudioEffect(const QString &audioClip)
{
    if (!fxBackAudioSource.IsPlaying())
        fxBackAudioSource.PlayOnce(audioClip);
}

void AudioManager::PlayCard()
{
    PlayUnique(cardPlayAudios);
}

void AudioManager::PlayRandomDistAudio()
{
    PlayUnique(cardStartAudios);
}

void AudioManager::PlayRandomHokmAudio()
{
    PlayUnique(hokmAudios);
}

void AudioManager::PlayRandomTakeCards()
{
    cardAudioSource.PlayOnce(EnumerableUtil::PickRandom(takeCardsAudios));
}

void AudioManager::PlayBoooor()
{
    cardAudioSource.PlayOnce(booorAudio);
}

void AudioManager::PlayUnique(const QStringList &family)
{
    cardAudioSource.PlayOnce(family.at(UniqueRandomInt(0, int(family.size()))));
}

int AudioManager::UniqueRandomInt(int min, int max)
{
    if (int(usedValues.size()) >= max)
        usedValues.clear();
    std::vector<int> left;
    for (int index = min; index < max; ++index) {
        if (std::ranges::find(usedValues, index) == usedValues.end())
            left.push_back(index);
    }
    const int drawn = left.empty() ? Random::Int(min, max) : left.at(Random::Int(0, int(left.size())));
    usedValues.push_back(drawn);
    return drawn;
}

void AudioManager::ChangeMainMusic(const QString &audioClip, float vol)
{
    mainMusicAudioSource.Stop();
    mainMusicAudioSource.SetClip(audioClip, vol, true);
    mainMusicAudioSource.Play();
}

void AudioManager::PlayTimerAlarm()
{
    if (timerAlarmAudioSource.IsPlaying())
        return;
    timerAlarmAudioSource.SetClip(timerAlarm, 1, true);
    timerAlarmAudioSource.Play();
}

void AudioManager::StopAlarm()
{
    timerAlarmAudioSource.Stop();
}

void AudioManager::OffOnMusic()
{
    SetGroup(Music, !IsMuted(Music));
}

void AudioManager::OffOnEffects()
{
    SetGroup(Effects, !IsMuted(Effects));
}

void AudioManager::SetMixerForLocalVoice(bool isEnable)
{
    if (isEnable)
        return RestoreVolumes();
    Sounds::SetGroupVolume(Music, Silent);
    Sounds::SetGroupVolume(Effects, Silent);
}

#include "moc_AudioManager.cpp"
