#include "AnimationEventHelper.h"

#include "AudioManager.h"

void AnimationEventHelper::PlayAudioEffect(const QString &audioClip)
{
    Guarded(this, [&] {
        if (ActiveInScene() && AudioManager::instance) // animations also run when a scene is destroyed
            AudioManager::instance->PlayAudioEffect(audioClip);
    });
}

#include "moc_AnimationEventHelper.cpp"
