#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// An object that goes from state to state on triggers; its screen says what each state looks like:
//     StateAnimator { triggers: ({ up: "raised", shake: "shaken" }); state: ...; transitions: [...] }
class StateAnimator : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QVariantMap, triggers, QVariantMap()) // trigger to state
    SCENE_VALUE(QString, initial, "")                 // entered whenever the object is shown

public:
    using SceneObject::SceneObject;

    // Enters the trigger's state, also when it is the present one. A hidden object forgets it.
    void Trigger(const QString &name);
    void Enter(const QString &state);

signals:
    void StateEntered(const QString &state); // also when the object is shown again

protected:
    void Enabled() override;
};
