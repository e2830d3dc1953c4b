#include "Popup.h"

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

// Also those that are gone.
void Popup::Forget(const Ref<Popup> &popup)
{
    std::erase_if(open, [&](const Ref<Popup> &each) { return !each || each == popup; });
}

#include "moc_Popup.cpp"
