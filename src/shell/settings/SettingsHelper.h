#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Button;
class Toggle;

// The player's settings: music, sounds and the language.
class SettingsHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Toggle, music)
    SCENE_REF(Toggle, effects)
    SCENE_REF(Button, language)

public:
    using SceneObject::SceneObject;

protected:
    void Created() override;
    void Enabled() override;
};
