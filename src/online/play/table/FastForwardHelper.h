#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Covers the table while it catches up with its room, and speeds up the game for that.
class FastForwardHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, arrows, 1) // one for each speed

public:
    using SceneObject::SceneObject;

    Q_INVOKABLE void SetFastForward(); // switches to the next speed; after the fastest, back to normal
    void ResetFastForward();

protected:
    void Enabled() override { SetFastForward(); }
    void Disabled() override;
    void Destroyed() override { ResetFastForward(); }
};
