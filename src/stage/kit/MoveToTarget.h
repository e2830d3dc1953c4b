#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Moves to its target while slowing down, rotates and scales on the way, and destroys itself there.
class MoveToTarget : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_OPTIONAL(SceneObject, target)
    SCENE_VALUE(float, rot, 0)      // the angle at the target
    SCENE_VALUE(float, goal, 1)     // the scale at the target
    SCENE_VALUE(float, speed, 4)    // share of the remaining distance per second
    SCENE_VALUE(float, waitTime, 0) // seconds before it starts
    SCENE_VALUE(float, reach, 20)   // the distance that counts as arrived

public:
    using SceneObject::SceneObject;

    bool isMove = false;

protected:
    void Started() override { StartTask(SetOff()); }
    void Update(float seconds) override;

private:
    Task SetOff();
};
