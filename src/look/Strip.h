#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Puts the scene objects that are shown in it into a row or a column, and is as large as they need.
class Strip : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(float, spacing, 12)
    SCENE_VALUE(float, margin, 0) // before the first and after the last
    SCENE_VALUE(bool, upright, false)

public:
    using SceneObject::SceneObject;

    void Arrange();

protected:
    void LateUpdate() override { Arrange(); }
};
