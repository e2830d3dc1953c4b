#pragma once

#include "platform/ui/Touchable.h"

// An object that the player can turn around its vertical axis with horizontal drags. It slows down after
// release.
class RotateRenderTextureHelper : public Touchable {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(float, turn, 0) // degrees

public:
    using Touchable::Touchable;

protected:
    void TouchBegan(const TouchEvent &) override { isInertiaActive = false; }
    bool DragBegan(const TouchEvent &event) override;
    void Dragged(const TouchEvent &event) override;
    void DragEnded(const TouchEvent &) override { isInertiaActive = true; }
    void Update(float seconds) override;

private:
    static constexpr float rotationSpeed = 0.2f; // degrees per dragged unit
    static constexpr float inertiaDamp = 5;      // share of the speed that is lost per second, at first

    float currentRotationVelocity = 0; // degrees per frame
    bool isInertiaActive = false;
};
