#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Button;
class Toggle;

// The player's settings: music, sounds, the language, and the way to the makers.
class SettingsHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Toggle, music)
    SCENE_REF(Toggle, effects)
    SCENE_OPTIONAL(Button, language)
    SCENE_OPTIONAL(Button, instagram) // these two only where the server has set a link
    SCENE_OPTIONAL(Button, contact)

public:
    using SceneObject::SceneObject;

protected:
    void Created() override;
    void Enabled() override;
};
