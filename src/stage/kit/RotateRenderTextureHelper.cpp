#include "RotateRenderTextureHelper.h"

#include <algorithm>
#include <cmath>

// Vertical drags scroll the page.
bool RotateRenderTextureHelper::DragBegan(const TouchEvent &event)
{
    currentRotationVelocity = 0;
    return std::abs(event.moved.x()) > std::abs(event.moved.y());
}

void RotateRenderTextureHelper::Dragged(const TouchEvent &event)
{
    currentRotationVelocity = event.moved.x() * rotationSpeed;
    turn = turn + currentRotationVelocity;
}

void RotateRenderTextureHelper::Update(float seconds)
{
    if (!isInertiaActive)
        return;
    currentRotationVelocity *= 1 - std::min(1.0f, seconds * inertiaDamp);
    isInertiaActive = std::abs(currentRotationVelocity) > 0.01f;
    if (isInertiaActive)
        turn = turn + currentRotationVelocity;
}

#include "moc_RotateRenderTextureHelper.cpp"
