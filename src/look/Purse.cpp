#include "Purse.h"

#include "Label.h"

Ref<Purse> Purse::InSight()
{
    std::erase(shown, nullptr); // those of scenes that are gone
    return shown.empty() ? nullptr : shown.back();
}

#include "moc_Purse.cpp"
