#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Particles;

// Shows the effects of a carousel's cards only near its middle, where the cards are large.
class ParticleScale : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_LIST(Particles, particleSystems)
    SCENE_LIST(SceneObject, shine)
    SCENE_LIST(Particles, particleSystemsOnline)
    SCENE_LIST(SceneObject, shineOnline)

public:
    using SceneObject::SceneObject;

protected:
    void Update(float seconds) override;
};
