#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Later;
class VisitorVoiceMemberUIHelper;

// What can be done about somebody who talks among the spectators, beside his portrait.
class VisitorVoiceProfileOptionHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, panel)
    SCENE_VALUE(QVector2D, anchor, QVector2D()) // where the portrait stands, from the middle of the foot

public:
    static inline Ref<VisitorVoiceProfileOptionHelper> Instance;
    using SceneObject::SceneObject;

    void SetPanel(const Ref<VisitorVoiceMemberUIHelper> &newMember);
    Q_INVOKABLE void ShowProfile();
    Q_INVOKABLE void Mute();
    Q_INVOKABLE void Report();

protected:
    void Created() override { Instance = this; }

private:
    Ref<VisitorVoiceMemberUIHelper> member;
    QString playerId; // the member's cell may be another's by now
};
