#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// A picture that pulses with one frequency band of the music.
class TargetIcon : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_OPTIONAL(SceneObject, iconObject)
    SCENE_VALUE(int, frequencyBand, 1) // of 64, starting with the lowest
    SCENE_VALUE(float, sensitivity, 2)
    SCENE_VALUE(float, smoothSpeed, 5) // per second

public:
    using SceneObject::SceneObject;
    static constexpr float scaleMultiplier = 0.5f;

    void Follow(float loudness, float seconds);

private:
    qreal initialScale = 0;
    float pulse = 1; // current size, relative to `initialScale`
};

// Lets pictures pulse with the current music.
class BeatScalerHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_LIST(TargetIcon, icons)

public:
    using SceneObject::SceneObject;

protected:
    void Update(float seconds) override;
};
