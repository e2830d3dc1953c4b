#include "Tween.h"

void Tween::PlayForward(std::function<void()> whenDone)
{
    direction = 1;
    onDone = std::move(whenDone);
}

void Tween::PlayBackward(std::function<void()> whenDone)
{
    direction = -1;
    onDone = std::move(whenDone);
}

void Tween::ResetToStart()
{
    direction = 0;
    way = 0;
    amount = 0;
    onDone = nullptr;
}

void Tween::Update(float passed)
{
    if (!direction)
        return;
    way = seconds > 0 ? std::clamp(way + direction * passed / seconds, 0.0f, 1.0f) : direction > 0;
    amount = float(easing.value().valueForProgress(way));
    if (way == (direction > 0 ? 1 : 0)) {
        direction = 0;
        if (const auto done = std::exchange(onDone, nullptr))
            done();
    }
}

#include "moc_Tween.cpp"
