#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Toggle;

// The switches for music and sounds.
class SoundSettings : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Toggle, music)
    SCENE_REF(Toggle, effects)

public:
    using SceneObject::SceneObject;

protected:
    void Created() override;
    void Enabled() override;
};
