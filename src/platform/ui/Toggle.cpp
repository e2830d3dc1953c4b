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

#include "moc_Toggle.cpp"
