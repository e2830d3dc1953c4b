#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class LazyScreen;
class VisitorVoiceMemberUIHelper;

// The menu of a member of the spectators' voice chat, above his portrait.
class VisitorVoiceProfileOptionHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panel)
    SCENE_VALUE(QVector2D, anchor, QVector2D()) // of the portrait, from the middle of the lower edge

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
    QString playerId; // the cell may show another member by now
};
