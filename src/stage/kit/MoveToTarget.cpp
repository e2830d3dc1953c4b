#include "MoveToTarget.h"

#include <algorithm>

Task MoveToTarget::SetOff()
{
    co_await Seconds(waitTime);
    isMove = true;
}

void MoveToTarget::Update(float seconds)
{
    if (!target || !isMove)
        return;
    const float share = std::min(1.0f, speed * seconds);
    const QVector2D way = target->ScenePosition() - ScenePosition();
    SetScenePosition(ScenePosition() + way * share);
    SetAngle(Angle() + (rot - Angle()) * std::min(1.0f, 2 * share));
    setScale(scale() + (goal - scale()) * share);
    if (way.length() * (1 - share) < reach)
        Destroy(this);
}

#include "moc_MoveToTarget.cpp"
