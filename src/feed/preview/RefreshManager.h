#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class ScrollView;

// Fetches the page anew when it is pulled down far enough and let go.
class RefreshManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(ScrollView, scrollRect)
    SCENE_VALUE(float, pulled, 0) // the share of maxValue

public:
    using SceneObject::SceneObject;
    static constexpr float maxValue = 100; // as far as it has to be pulled

protected:
    void Created() override;
};
