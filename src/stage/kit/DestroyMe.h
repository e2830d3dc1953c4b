#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Lives for a while only.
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
