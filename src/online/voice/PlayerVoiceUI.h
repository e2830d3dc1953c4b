#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// The voice controls of one seat: the player's own microphone, or whether another player speaks and can be
// heard.
class PlayerVoiceUI : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, seat, 0)
    SCENE_OPTIONAL(SceneObject, microphone) // at the player's own seat
    SCENE_VALUE(bool, microphoneOn, false)
    SCENE_OPTIONAL(SceneObject, voiceObj) // at the other seats
    SCENE_VALUE(bool, muted, false)
    SCENE_VALUE(bool, speaks, false)
    SCENE_VALUE(bool, canReport, false) // after he has spoken

public:
    using SceneObject::SceneObject;

    Q_INVOKABLE void EnableDisableLocalVoice(bool forceMute);
    Q_INVOKABLE void MuteOtherPlayer();
    Q_INVOKABLE void OnclickVoiceReport();

    void SetPlayerSpeaking(bool speaks);
    void SetLocalVoiceUI(bool on);
    void SetOtherVoiceUI(bool on, bool mute);
    void SetLocalPlayerStartSpeaking() { speaks = true; }
    void SetLocalPlayerStopSpeaking() { speaks = false; }
    void ResetVoiceUI();

protected:
    void Created() override;

private:
    static bool CanTalk();
};
