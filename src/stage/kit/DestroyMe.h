#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Destroys itself after some time.
class DestroyMe : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(float, timeForDead, 1) // seconds

public:
    using SceneObject::SceneObject;

protected:
    void Started() override { StartTask(Die()); }

private:
    Task Die();
};
