#pragma once

#include "platform/ui/Touchable.h"

#include <QEasingCurve>

// Converts drags anywhere on it to a value from 0 to 1 for each axis, which returns to the default after a
// while.
class InvisibleSlider : public Touchable {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QVector2D, speedModifer, QVector2D(0.002f, -0.005f)) // change of the value per dragged unit
    SCENE_VALUE(float, minDragDelta, 1.5f)
    SCENE_VALUE(float, returnToDefaultSpeedModifier, 3)
    SCENE_VALUE(float, returnToDefaultDuration, 1) // seconds until it returns
    SCENE_VALUE(QEasingCurve, defaultCurve, QEasingCurve(QEasingCurve::InOutQuad))
    SCENE_VALUE(QVector2D, defaultDragLerpValue, QVector2D(-1, -1))

public:
    using Touchable::Touchable;

    void InitializeSlider(QVector2D value);
    bool IsDragging() const { return isDragging; }
    void SetDragging(bool dragging);

signals:
    void Moved(QVector2D value); // y comes first
    void ReturnedToDefault();

protected:
    bool DragBegan(const TouchEvent &event) override;
    void Dragged(const TouchEvent &event) override;
    void DragEnded(const TouchEvent &) override { SetDragging(false); }

private:
    void MoveTo(QVector2D value);
    Task GoBack();

    QVector2D startDragPos;
    QVector2D currentLerpValue;
    bool isDragging = false;
    TaskHandle endDragCor;
};
