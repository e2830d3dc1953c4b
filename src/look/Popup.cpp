#include "Popup.h"

#include <algorithm>

void Popup::Enabled()
{
    const auto place =
        covers ? open.end()
               : std::ranges::find_if(open, [](const Ref<Popup> &each) { return each && each->covers; });
    open.emplace(place, this);
}

bool Popup::IsOpen()
{
    Forget({});
    return !open.empty();
}

bool Popup::GoBack()
{
    if (!IsOpen())
        return false;
    emit open.back()->backAsked();
    return true;
}

void Popup::CloseAll()
{
    const std::vector<Ref<Popup>> all(open.rbegin(), open.rend()); // a copy, with the topmost first
    for (const Ref<Popup> &each : all) {
        if (each && each->ActiveSelf())
            emit each->backAsked();
    }
}

std::vector<Ref<Popup>> Popup::FromHereUp()
{
    Forget({});
    const auto place = std::ranges::find(open, Ref(this));
    return place == open.end() ? std::vector{ Ref(this) } : std::vector(place, open.end());
}

// Also removes destroyed ones.
void Popup::Forget(const Ref<Popup> &popup)
{
    std::erase_if(open, [&](const Ref<Popup> &each) { return !each || each == popup; });
}

#include "moc_Popup.cpp"
