#pragma once

#include "platform/ui/Touchable.h"

// Something that the player turns round its upright axis by drags to the sides. Let go, it comes to rest.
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
    static constexpr float rotationSpeed = 0.2f; // degrees for each unit dragged
    static constexpr float inertiaDamp = 5;      // the share of its speed that is lost in a second, at first

    float currentRotationVelocity = 0; // degrees a frame
    bool isInertiaActive = false;
};
