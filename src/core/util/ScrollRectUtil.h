#pragma once

#include "platform/Ref.h"
#include "platform/Task.h"

#include <QEasingCurve>
#include <QVector2D>

#include <functional>

class SceneObject;
class ScrollView;

// Scrolls a part of the content to the middle of its view, or level with another object, `center`, as far as
// the view can scroll.
class ScrollRectUtil {
public:
    using Action = std::function<void()>;

    // The scroll position for that. Points are measured from the content's lower left corner.
    static QVector2D CalculateFocusedScrollPosition(const ScrollView &scrollRect, QVector2D focusPoint);
    static QVector2D CalculateFocusedScrollPosition(const ScrollView &scrollRect, const SceneObject &item,
                                                    const SceneObject *center = nullptr);

    // Without animation.
    static void FocusAtPoint(ScrollView &scrollRect, QVector2D focusPoint);
    static void FocusOnItem(ScrollView &scrollRect, const SceneObject &item,
                            const SceneObject *center = nullptr);

    // Slowing down, in 1 / speed seconds.
    static Task LerpToScrollPositionCoroutine(Ref<ScrollView> scrollRect, QVector2D target, float speed);
    static Task FocusAtPointCoroutine(Ref<ScrollView> scrollRect, QVector2D focusPoint, float speed);
    static Task FocusOnItemCoroutine(Ref<ScrollView> scrollRect, Ref<SceneObject> item, float speed);

    // Animated along the curve.
    static Task IEVerticalScrollToTransformTarget(Ref<ScrollView> scrollRect, Ref<SceneObject> target,
                                                  float scrollDuration, QEasingCurve animationCurve,
                                                  float firstWaitValue, Action onDone = nullptr);
    static Task IEHorizontalScrollToTransformTarget(Ref<ScrollView> scrollRect, Ref<SceneObject> target,
                                                    Ref<SceneObject> scrollerCenter, float scrollDuration,
                                                    QEasingCurve animationCurve, Action onDone = nullptr);
};
