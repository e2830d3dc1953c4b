#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/services/Sounds.h"

// Sounds that features play by name: AudioManager::instance->PlayAudioEffect(AudioManager::buttonClick).
// clang-format off
#define EACH_CLIP(CLIP)                                                                                   \
    CLIP(buttonClick) CLIP(buttonClickUp) CLIP(buttonClickDown) CLIP(back) CLIP(uTurn) CLIP(snap)         \
    CLIP(uhakem) CLIP(dontPlay) CLIP(hokmChoise) CLIP(lucky) CLIP(buyItem) CLIP(selectItem) CLIP(exp)     \
    CLIP(lvlUp) CLIP(scoreUp) CLIP(breake) CLIP(zing) CLIP(magic) CLIP(mainMenu) CLIP(collect)            \
    CLIP(collectCoin) CLIP(collectCoins) CLIP(vipEnter) CLIP(vipError) CLIP(spin) CLIP(startGame)         \
    CLIP(changeBorder) CLIP(achivmentDone) CLIP(emojiVisitors) CLIP(bubble) CLIP(match) CLIP(goldenSpin)  \
    CLIP(spinWheelEnter) CLIP(friendPrivateChatReceived) CLIP(votingOpenPanel) CLIP(votingLike)           \
    CLIP(votingDisLike) CLIP(votingShowResult) CLIP(tutorial3DSign) CLIP(dicePress)                       \
    CLIP(losingLightClip) CLIP(autoDiceAudioClip) CLIP(booorAudio) CLIP(timerAlarm)                       \
    CLIP(defaultMainMusic) CLIP(inGameMusic) CLIP(cityMainMusic)
// clang-format on

// The main scene's music and effects, and the player's settings for them.
class AudioManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<AudioManager> instance;

#define CLIP(name) static constexpr QLatin1StringView name{ #name };
    EACH_CLIP(CLIP)
#undef CLIP
    static const QStringList notif;
    static const QStringList cardPlayAudios;  // a card is played
    static const QStringList cardStartAudios; // dealing
    static const QStringList hokmAudios;      // the hokm is announced
    static const QStringList takeCardsAudios; // a trick is taken

    // Applies the player's settings, also for sounds before the main scene.
    static void RestoreVolumes();

    void PlayAudioEffect(const QString &audioClip);
    void PlayScrollAudioEffect(const QString &audioClip);
    void PlayAudioEffectPanel(const QString &audioClip);
    void PlayBackAudioEffect(const QString &audioClip); // ignored while the last one is playing

    void PlayCard();
    void PlayRandomDistAudio();
    void PlayRandomHokmAudio();
    void PlayRandomTakeCards();
    void PlayBoooor();

    void ChangeMainMusic(const QString &audioClip, float vol);
    void PlayTimerAlarm();
    void StopAlarm();

    void OffOnMusic();
    void OffOnEffects();
    // `isEnable` is true if the microphone is muted. While it is on, all sounds are muted, so that it doesn't
    // record them.
    void SetMixerForLocalVoice(bool isEnable);
    void SetMixerForLocalVoiceRecorder(bool isEnable) { SetMixerForLocalVoice(isEnable); }

    // From `min` to `max` - 1, without repetition until all were returned.
    int UniqueRandomInt(int min, int max);

    SoundSource mainMusicAudioSource{ "music" };
    SoundSource cardAudioSource{ "effects" };
    SoundSource fxAudioSource{ "effects" };
    SoundSource fxPanelAudioSource{ "effects" };
    SoundSource fxBackAudioSource{ "effects" };
    SoundSource timerAlarmAudioSource{ "effects" };

protected:
    void Created() override;
    void Started() override;

private:
    void PlayUnique(const QStringList &family);

    std::vector<int> usedValues; // by all groups of sounds, since the last reset
};
