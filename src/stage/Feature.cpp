#include "Feature.h"

#include "Panels.h"

Panels *Feature::Ui()
{
    return Panels::instance.OrNull();
}

SceneObject *Feature::Manager()
{
    return player.OrNull();
}

void Feature::Created()
{
    for (const auto &button : shortcuts)
        button->SetParentObject(Panels::instance->shortcuts, KeepLocal);
    for (const auto &button : passingShortcuts)
        button->SetParentObject(Panels::instance->passingShortcuts, KeepLocal);
}

#include "moc_Feature.cpp"
