#pragma once

#include "platform/Ref.h"
#include "platform/Task.h"

#include <QEasingCurve>
#include <QVector2D>

#include <functional>

class SceneObject;
class ScrollView;

// Brings a part of a scroll view's content into its middle, or as near to it as the view can go; or level
// with another object that is named as the centre.
class ScrollRectUtil {
public:
    using Action = std::function<void()>;

    // Where the view then stands. Points count from the content's lower left corner.
    static QVector2D CalculateFocusedScrollPosition(const ScrollView &scrollRect, QVector2D focusPoint);
    static QVector2D CalculateFocusedScrollPosition(const ScrollView &scrollRect, const SceneObject &item,
                                                    const SceneObject *center = nullptr);

    // At once.
    static void FocusAtPoint(ScrollView &scrollRect, QVector2D focusPoint);
    static void FocusOnItem(ScrollView &scrollRect, const SceneObject &item,
                            const SceneObject *center = nullptr);

    // Slower and slower, in 1 / speed seconds.
    static Task LerpToScrollPositionCoroutine(Ref<ScrollView> scrollRect, QVector2D target, float speed);
    static Task FocusAtPointCoroutine(Ref<ScrollView> scrollRect, QVector2D focusPoint, float speed);
    static Task FocusOnItemCoroutine(Ref<ScrollView> scrollRect, Ref<SceneObject> item, float speed);

    // As the curve says.
    static Task IEVerticalScrollToTransformTarget(Ref<ScrollView> scrollRect, Ref<SceneObject> target,
                                                  float scrollDuration, QEasingCurve animationCurve,
                                                  float firstWaitValue, Action onDone = nullptr);
    static Task IEHorizontalScrollToTransformTarget(Ref<ScrollView> scrollRect, Ref<SceneObject> target,
                                                    Ref<SceneObject> scrollerCenter, float scrollDuration,
                                                    QEasingCurve animationCurve, Action onDone = nullptr);
};
