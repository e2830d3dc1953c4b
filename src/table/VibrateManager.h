#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Toggle;

// The phone buzzes when it is the player's turn, unless he has switched that off. A desktop can't.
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
