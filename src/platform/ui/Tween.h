#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <QEasingCurve>

// Glides a value between 0 and 1 back and forth; the screen binds places, sizes and colours to `amount`.
class Tween : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(float, seconds, 0.25f)
    SCENE_VALUE(QEasingCurve, easing, QEasingCurve(QEasingCurve::OutCubic))
    SCENE_VALUE(float, amount, 0)

public:
    using SceneObject::SceneObject;

    void PlayForward(std::function<void()> onDone = nullptr);
    void PlayBackward(std::function<void()> onDone = nullptr);
    void ResetToStart(); // stops at 0
    bool IsPlaying() const { return direction != 0; }

protected:
    void Update(float seconds) override;

private:
    float way = 0;
    int direction = 0;
    std::function<void()> onDone;
};
