#pragma once

#include "platform/Ref.h"
#include "platform/Task.h"

#include <QEasingCurve>

#include <functional>

class SceneObject;
class ScrollView;

class ScrollRectUtil {
public:
    // Glides until the target stands in the middle, or as near to it as the view can go.
    static Task IEVerticalScrollToTransformTarget(Ref<ScrollView> scrollRect, Ref<SceneObject> target,
                                                  float scrollDuration, QEasingCurve animationCurve,
                                                  float firstWaitValue,
                                                  std::function<void()> onDone = nullptr);
};
