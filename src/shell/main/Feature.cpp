#include "Feature.h"

#include "UIManager.h"
#include "player/GameManager.h"

UIManager *Feature::Ui()
{
    return UIManager::instance.OrNull();
}

GameManager *Feature::Manager()
{
    return GameManager::instance.OrNull();
}

void Feature::Created()
{
    for (const auto &button : shortcuts)
        button->SetParentObject(UIManager::instance->shortcuts, KeepLocal);
}

#include "moc_Feature.cpp"
