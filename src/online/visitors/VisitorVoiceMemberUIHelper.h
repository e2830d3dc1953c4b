#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// What can be heard of somebody who talks among the spectators: whether his speaker is on, whether he speaks,
// and whether the player wants to hear him.
class VisitorVoiceMemberUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, playerId, "")
    SCENE_VALUE(bool, isMe, false) // nothing can be done about oneself
    SCENE_VALUE(bool, speakerOn, false)
    SCENE_VALUE(bool, muted, false)
    SCENE_VALUE(bool, speaking, false)

public:
    using SceneObject::SceneObject;

    void Init(const QString &player);
    void SetPlayerSpeaking(bool isSpeaking);
    void SetOtherVoiceUI(bool isSpeakerOn, bool mute);
    Q_INVOKABLE void MuteOtherPlayer();                  // or hear him again
    Q_INVOKABLE void OnClickAvatarInVisitorVoicePanel(); // what else can be done about him
    void OnClickVoiceReport();

protected:
    void Created() override;
};
