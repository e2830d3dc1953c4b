#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Toggle;

// Vibrates when it is the player's turn, unless he has switched that off. Only phones can.
class VibrateManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Toggle, toggle)
    SCENE_VALUE(bool, canVibrate, false)

public:
    using SceneObject::SceneObject;

    static bool VibrateOn();
    static void Vibrate();

protected:
    void Created() override;
    void Enabled() override;
};
