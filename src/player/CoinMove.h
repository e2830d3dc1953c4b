#pragma once

#include "platform/SceneObject.h"

// A coin that waits for a target, then flies to it, and ends there with a sound and a sparkle.
class CoinMove : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    static constexpr float speed = 1400; // units per second

    Ref<SceneObject> target;

protected:
    void Update(float seconds) override;

private:
    void Arrive();
};
