#include "Toggle.h"

void Toggle::SetOn(bool value)
{
    if (value == on)
        return;
    SetQuietly(value);
    emit Switched(on);
}

void Toggle::SetQuietly(bool value)
{
    if (std::exchange(on, value) != value)
        emit OnChanged();
}

void Toggle::Tapped(const TouchEvent &event)
{
    if (!usable || !listens)
        return;
    SetOn(!on);
    Button::Tapped(event);
}

#include "moc_Toggle.cpp"
