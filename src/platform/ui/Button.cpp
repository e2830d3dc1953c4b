#include "Button.h"

void Button::Press()
{
    if (!usable || !listens || !ActiveInScene())
        return;
    const auto due = actions; // a copy, because an action may set others or destroy the button
    const Ref<Button> self = this;
    Guarded(this, [&] { Pressing(); });
    emit clicked();
    for (const Action &action : due) {
        if (self)
            Guarded(this, action);
    }
}

#include "moc_Button.cpp"
