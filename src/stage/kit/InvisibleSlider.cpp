#include "InvisibleSlider.h"

#include <algorithm>

void InvisibleSlider::InitializeSlider(QVector2D value)
{
    defaultDragLerpValue = value;
    MoveTo(value);
}

void InvisibleSlider::MoveTo(QVector2D value)
{
    currentLerpValue = { std::clamp(value.x(), 0.0f, 1.0f), std::clamp(value.y(), 0.0f, 1.0f) };
    emit Moved({ currentLerpValue.y(), currentLerpValue.x() });
}

void InvisibleSlider::SetDragging(bool dragging)
{
    StopTask(endDragCor);
    isDragging = dragging;
    if (!dragging)
        StartTask(endDragCor, GoBack());
}

bool InvisibleSlider::DragBegan(const TouchEvent &event)
{
    startDragPos = event.position - event.moved;
    SetDragging(false);
    return true;
}

void InvisibleSlider::Dragged(const TouchEvent &event)
{
    if (isDragging)
        MoveTo(currentLerpValue + event.moved * speedModifer.value());
    else if ((event.position - startDragPos).length() > minDragDelta)
        SetDragging(true);
}

Task InvisibleSlider::GoBack()
{
    co_await Seconds(returnToDefaultDuration);
    const QVector2D start = currentLerpValue, end = defaultDragLerpValue;
    const QEasingCurve curve = defaultCurve;
    for (float passed = 0; passed < 1;) {
        const float before = passed;
        passed += GameTime::FrameSeconds() * returnToDefaultSpeedModifier;
        const float share = std::clamp(float(curve.valueForProgress(std::min(1.0f, passed))), 0.0f, 1.0f);
        MoveTo(start + (end - start) * share);
        if (before <= 0.97f && passed > 0.97f)
            emit ReturnedToDefault();
        co_await EndOfFrame();
    }
    MoveTo(end);
}

#include "moc_InvisibleSlider.cpp"
