#include "ScrollRectUtil.h"

#include "platform/GameTime.h"
#include "platform/ui/ScrollView.h"

#include <algorithm>

namespace {

// The scroll position at which so much of the content is hidden on the left and at the top.
QVector2D PositionAt(const ScrollView &view, QPointF hidden)
{
    QVector2D position = view.ScrollPosition();
    const qreal wide = view.content->width() - view.width(), high = view.content->height() - view.height();
    if (view.horizontal && wide > 0)
        position.setX(float(std::clamp(hidden.x() / wide, 0.0, 1.0)));
    if (view.vertical && high > 0)
        position.setY(float(1 - std::clamp(hidden.y() / high, 0.0, 1.0)));
    return position;
}

QPointF MiddleOf(const SceneObject &object, const SceneObject &within)
{
    return object.mapToItem(&within, object.boundingRect().center());
}

Task Glide(Ref<ScrollView> view, QVector2D end, float seconds, QEasingCurve curve)
{
    const QVector2D start = view->ScrollPosition();
    if (start == end)
        co_return;
    for (float elapsed = 0; elapsed < seconds;) {
        elapsed += GameTime::FrameSeconds();
        const float share = std::clamp(float(curve.valueForProgress(elapsed / seconds)), 0.0f, 1.0f);
        view->SetScrollPosition(start + (end - start) * share);
        co_await NextFrame();
    }
    view->SetScrollPosition(end);
}

}

QVector2D ScrollRectUtil::CalculateFocusedScrollPosition(const ScrollView &scrollRect, QVector2D focusPoint)
{
    return PositionAt(scrollRect,
                      { focusPoint.x() - scrollRect.width() / 2,
                        scrollRect.content->height() - focusPoint.y() - scrollRect.height() / 2 });
}

QVector2D ScrollRectUtil::CalculateFocusedScrollPosition(const ScrollView &scrollRect,
                                                         const SceneObject &item, const SceneObject *center)
{
    return PositionAt(scrollRect, MiddleOf(item, *scrollRect.content) -
                                      MiddleOf(center ? *center : scrollRect, scrollRect));
}

void ScrollRectUtil::FocusAtPoint(ScrollView &scrollRect, QVector2D focusPoint)
{
    scrollRect.SetScrollPosition(CalculateFocusedScrollPosition(scrollRect, focusPoint));
}

void ScrollRectUtil::FocusOnItem(ScrollView &scrollRect, const SceneObject &item, const SceneObject *center)
{
    scrollRect.SetScrollPosition(CalculateFocusedScrollPosition(scrollRect, item, center));
}

Task ScrollRectUtil::LerpToScrollPositionCoroutine(Ref<ScrollView> scrollRect, QVector2D target, float speed)
{
    co_await Run(Glide(scrollRect, target, 1 / speed, QEasingCurve::OutQuad));
}

Task ScrollRectUtil::FocusAtPointCoroutine(Ref<ScrollView> scrollRect, QVector2D focusPoint, float speed)
{
    co_await Run(LerpToScrollPositionCoroutine(
        scrollRect, CalculateFocusedScrollPosition(*scrollRect, focusPoint), speed));
}

Task ScrollRectUtil::FocusOnItemCoroutine(Ref<ScrollView> scrollRect, Ref<SceneObject> item, float speed)
{
    co_await Run(
        LerpToScrollPositionCoroutine(scrollRect, CalculateFocusedScrollPosition(*scrollRect, *item), speed));
}

Task ScrollRectUtil::IEVerticalScrollToTransformTarget(Ref<ScrollView> scrollRect, Ref<SceneObject> target,
                                                       float scrollDuration, QEasingCurve animationCurve,
                                                       float firstWaitValue, Action onDone)
{
    if (firstWaitValue > 0)
        co_await Seconds(firstWaitValue);
    co_await EndOfFrame();
    const QVector2D end(scrollRect->ScrollPosition().x(),
                        CalculateFocusedScrollPosition(*scrollRect, *target).y());
    co_await Run(Glide(scrollRect, end, scrollDuration, animationCurve));
    if (onDone)
        onDone();
}

Task ScrollRectUtil::IEHorizontalScrollToTransformTarget(Ref<ScrollView> scrollRect, Ref<SceneObject> target,
                                                         Ref<SceneObject> scrollerCenter,
                                                         float scrollDuration, QEasingCurve animationCurve,
                                                         Action onDone)
{
    const QVector2D end(CalculateFocusedScrollPosition(*scrollRect, *target, &*scrollerCenter).x(),
                        scrollRect->ScrollPosition().y());
    co_await Run(Glide(scrollRect, end, scrollDuration, animationCurve));
    if (onDone)
        onDone();
}
