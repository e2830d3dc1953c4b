#include "Button.h"

int Button::AddClick(Action action)
{
    actions.emplace_back(++lastAdded, std::move(action));
    return lastAdded;
}

void Button::RemoveClick(int added)
{
    std::erase_if(actions, [=](const auto &action) { return action.first == added; });
}

void Button::SetClick(Action action)
{
    actions.clear();
    AddClick(std::move(action));
}

void Button::ClearClicks()
{
    actions.clear();
}

void Button::Press()
{
    if (!usable || !listens || !ActiveInScene())
        return;
    const auto due = actions; // one of them may add, remove or destroy
    const Ref<Button> self = this;
    Guarded(this, [&] { Pressing(); });
    emit clicked();
    for (const auto &[added, action] : due) {
        if (self)
            Guarded(this, action);
    }
}

#include "moc_Button.cpp"
