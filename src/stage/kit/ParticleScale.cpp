#include "ParticleScale.h"

#include "platform/ui/Particles.h"

namespace {

void PlayLarge(const RefList<Particles> &effects, qreal least)
{
    for (const auto &effect : effects) {
        const qreal size = effect->ParentObject()->scale();
        size > least &&size < 1.2 ? effect->Play() : effect->Stop();
    }
}

void ShineInTheMiddle(const RefList<SceneObject> &lights)
{
    for (const auto &light : lights) {
        const qreal size = light->ParentObject()->scale();
        light->setScale(size >= 0.9 && size <= 1 ? 1 : 0.1 * size);
    }
}

}

void ParticleScale::Update(float)
{
    PlayLarge(particleSystems, 0.9);
    PlayLarge(particleSystemsOnline, 0.8);
    ShineInTheMiddle(shine);
    ShineInTheMiddle(shineOnline);
}

#include "moc_ParticleScale.cpp"
