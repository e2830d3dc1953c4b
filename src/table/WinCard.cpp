#include "WinCard.h"

#include "platform/Random.h"

void WinCard::GlideTo(QVector2D place, float angle, float size)
{
    target = place;
    rot = angle;
    goal = size;
    isMove = true;
}

void WinCard::Rest()
{
    isMove = false;
    SetPosition({});
    setScale(1);
}

void WinCard::SetRotation()
{
    SetAngle(float(Random::Int(-20, 20)));
}

void WinCard::Update(float seconds)
{
    if (!isMove || seconds <= 0)
        return;
    const float x = 2 / speed, left = (1 + x) / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    SetPosition(target + (Position() - target) * left);
    SetAngle(Angle() + (rot - Angle()) * std::min(1.0f, 2 * speed * seconds));
    setScale(scale() + (goal - scale()) * std::min(1.0f, speed * seconds));
}

#include "moc_WinCard.cpp"
