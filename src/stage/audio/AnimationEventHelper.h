#pragma once

#include "platform/SceneObject.h"

// Plays sounds from an animation: ScriptAction { script: sounds.PlayAudioEffect("snap") }
class AnimationEventHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Q_INVOKABLE void PlayAudioEffect(const QString &audioClip);
};
