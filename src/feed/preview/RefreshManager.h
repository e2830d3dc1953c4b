#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class ScrollView;

// Reloads the page when it is pulled down far enough and released.
class RefreshManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(ScrollView, scrollRect)
    SCENE_VALUE(float, pulled, 0) // share of maxValue

public:
    using SceneObject::SceneObject;
    static constexpr float maxValue = 100; // full distance

protected:
    void Created() override;
};
