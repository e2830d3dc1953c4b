#pragma once

#include "Touchable.h"

// A value between `from` and `to`, rounded to an integer if `whole` is set.
class Slider : public Touchable {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float value READ Value WRITE SetQuietly NOTIFY ValueChanged)
    SCENE_VALUE(float, from, 0)
    SCENE_VALUE(float, to, 1)
    SCENE_VALUE(bool, whole, false)
    SCENE_VALUE(bool, usable, true)

public:
    explicit Slider(QQuickItem *parent = nullptr);

    float Value() const;                       // always within the limits
    Q_INVOKABLE void SetValue(float newValue); // emits Moved if it changes
    void SetQuietly(float newValue);           // doesn't emit Moved

signals:
    void ValueChanged();     // for QML, on every change
    void Moved(float value); // for the game, unless set by SetQuietly

protected:
    void TouchBegan(const TouchEvent &event) override;
    bool DragBegan(const TouchEvent &event) override;
    void Dragged(const TouchEvent &event) override;

private:
    void MoveTo(const TouchEvent &event);

    float wished = 0;
    QPropertyNotifier limits[2];
};
