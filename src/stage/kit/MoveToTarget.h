#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Glides to its target, ever slower, turns and grows on the way, and is gone when it arrives.
class MoveToTarget : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_OPTIONAL(SceneObject, target)
    SCENE_VALUE(float, rot, 0)      // its angle there
    SCENE_VALUE(float, goal, 1)     // its size there
    SCENE_VALUE(float, speed, 4)    // the share of the way, a second
    SCENE_VALUE(float, waitTime, 0) // seconds before it sets off
    SCENE_VALUE(float, reach, 20)   // how near it arrives

public:
    using SceneObject::SceneObject;

    bool isMove = false;

protected:
    void Started() override { StartTask(SetOff()); }
    void Update(float seconds) override;

private:
    Task SetOff();
};
