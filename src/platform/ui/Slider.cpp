#include "Slider.h"

#include <cmath>

Slider::Slider(QQuickItem *parent) : Touchable(parent)
{
    limits[0] = from.addNotifier([this] { emit ValueChanged(); });
    limits[1] = to.addNotifier([this] { emit ValueChanged(); });
}

float Slider::Value() const
{
    return std::clamp(whole ? std::round(wished) : wished, std::min<float>(from, to),
                      std::max<float>(from, to));
}

void Slider::SetValue(float newValue)
{
    const float before = Value();
    SetQuietly(newValue);
    if (Value() != before)
        emit Moved(Value());
}

void Slider::SetQuietly(float newValue)
{
    const float before = Value();
    wished = newValue;
    if (Value() != before)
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
