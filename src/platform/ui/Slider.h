#pragma once

#include "Touchable.h"

// Its value goes from `from` to `to`, in whole numbers when `whole`.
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

    float Value() const;                       // always within its limits, in whichever order they were set
    Q_INVOKABLE void SetValue(float newValue); // raises Moved when it changes
    void SetQuietly(float newValue);           // doesn't

signals:
    void ValueChanged();     // for screens: always
    void Moved(float value); // for the game

protected:
    void TouchBegan(const TouchEvent &event) override;
    bool DragBegan(const TouchEvent &event) override;
    void Dragged(const TouchEvent &event) override;

private:
    void MoveTo(const TouchEvent &event);

    float wished = 0;
    QPropertyNotifier limits[2];
};
