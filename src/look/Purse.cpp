#include "Purse.h"

#include "Label.h"

Ref<Purse> Purse::InSight()
{
    std::erase(shown, nullptr); // from scenes that were destroyed
    return shown.empty() ? nullptr : shown.back();
}

#include "moc_Purse.cpp"
