#include "CoinMove.h"

#include "player/PlayerPanels.h"
#include "stage/audio/AudioManager.h"

#include <algorithm>

void CoinMove::Update(float seconds)
{
    if (!target)
        return;
    const QVector2D way = target->ScenePosition() - ScenePosition();
    const float step = speed * seconds;
    if (way.length() <= step)
        return Arrive();
    SetScenePosition(ScenePosition() + way.normalized() * step);
    setScale(scale() * (1 - std::min(1.0f, seconds)));
}

void CoinMove::Arrive()
{
    AudioManager::instance->PlayAudioEffect(AudioManager::collectCoin);
    if (const auto sparkle = PlayerPanels::instance->coinParticle)
        Instantiate<SceneObject>(sparkle, target);
    Destroy(this);
}

#include "moc_CoinMove.cpp"
