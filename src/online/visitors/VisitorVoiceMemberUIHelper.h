#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// A member of the spectators' voice chat: whether he can be heard, is muted or speaks.
class VisitorVoiceMemberUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, playerId, "")
    SCENE_VALUE(bool, isMe, false) // has no menu
    SCENE_VALUE(bool, speakerOn, false)
    SCENE_VALUE(bool, muted, false)
    SCENE_VALUE(bool, speaking, false)

public:
    using SceneObject::SceneObject;

    void Init(const QString &player);
    void SetPlayerSpeaking(bool isSpeaking);
    void SetOtherVoiceUI(bool isSpeakerOn, bool mute);
    Q_INVOKABLE void MuteOtherPlayer();                  // or unmutes him
    Q_INVOKABLE void OnClickAvatarInVisitorVoicePanel(); // opens his menu
    void OnClickVoiceReport();

protected:
    void Created() override;
};
