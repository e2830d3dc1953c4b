#include "Slider.h"

#include <cmath>

void Slider::SetValue(float newValue)
{
    const float before = value;
    SetQuietly(newValue);
    if (value != before)
        emit Moved(value);
}

void Slider::SetQuietly(float newValue)
{
    newValue = std::clamp(whole ? std::round(newValue) : newValue, std::min<float>(from, to),
                          std::max<float>(from, to));
    if (std::exchange(value, newValue) != newValue)
        emit ValueChanged();
}

void Slider::MoveTo(const TouchEvent &event)
{
    if (usable && width() > 0)
        SetValue(from + (to - from) * (event.position.x() / float(width()) + 0.5f));
}

void Slider::TouchBegan(const TouchEvent &event)
{
    MoveTo(event);
}

bool Slider::DragBegan(const TouchEvent &event)
{
    MoveTo(event);
    return usable;
}

void Slider::Dragged(const TouchEvent &event)
{
    MoveTo(event);
}

#include "moc_Slider.cpp"
