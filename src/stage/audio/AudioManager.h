#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/services/Sounds.h"

// The sounds that features play by name: AudioManager::instance->PlayAudioEffect(AudioManager::buttonClick).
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

// The sound of the main scene: its music, the features' effects, and what the player has muted.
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
    static const QStringList hokmAudios;      // trumps are called
    static const QStringList takeCardsAudios; // a trick is taken

    // As the player has left them: what sounds before the main scene is there keeps to them, too.
    static void RestoreVolumes();

    void PlayAudioEffect(const QString &audioClip);
    void PlayScrollAudioEffect(const QString &audioClip);
    void PlayAudioEffectPanel(const QString &audioClip);
    void PlayBackAudioEffect(const QString &audioClip); // not over the one before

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
    // Called with the microphone's muted state: while it is open, nothing sounds into it.
    void SetMixerForLocalVoice(bool isEnable);
    void SetMixerForLocalVoiceRecorder(bool isEnable) { SetMixerForLocalVoice(isEnable); }

    // An index from `min` up to, but without, `max` that hasn't come in this round.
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

    std::vector<int> usedValues; // of all families, in this round
};
