#include "AnimationEventHelper.h"

#include "AudioManager.h"

void AnimationEventHelper::PlayAudioEffect(const QString &audioClip)
{
    Guarded(this, [&] {
        if (ActiveInScene() && AudioManager::instance) // a scene that ends moves, too
            AudioManager::instance->PlayAudioEffect(audioClip);
    });
}

#include "moc_AnimationEventHelper.cpp"
