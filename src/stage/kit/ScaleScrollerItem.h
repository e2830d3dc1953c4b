#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Shrinks the items of a scroll view with their distance from the middle.
class ScaleScrollerItem : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    enum ScaleType { None, Vertical, Horizontal };
    Q_ENUM(ScaleType)

    SCENE_VALUE(ScaleType, scaleType, None)
    SCENE_VALUE(float, size, 1) // scale in the middle
    SCENE_REF(SceneObject, middleObj)
    SCENE_VALUE(float, maxDistance, 40) // the distance at which an item disappears
    SCENE_REF(SceneObject, scroller)

public:
    using SceneObject::SceneObject;

protected:
    void Enabled() override;
    void LateUpdate() override;

private:
    RefList<SceneObject> scrollItems;
};
