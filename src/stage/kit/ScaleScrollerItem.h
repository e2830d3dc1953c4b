#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Makes the items of a scroller the smaller the further they are from the middle.
class ScaleScrollerItem : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    enum ScaleType { None, Vertical, Horizontal };
    Q_ENUM(ScaleType)

    SCENE_VALUE(ScaleType, scaleType, None)
    SCENE_VALUE(float, size, 1) // in the middle
    SCENE_REF(SceneObject, middleObj)
    SCENE_VALUE(float, maxDistance, 40) // where nothing is left of an item
    SCENE_REF(SceneObject, scroller)

public:
    using SceneObject::SceneObject;

protected:
    void Enabled() override;
    void LateUpdate() override;

private:
    RefList<SceneObject> scrollItems;
};
