#include "Cities.h"

#include "CityPage.h"
#include "OfflineGameMode.h"
#include "OfflineGameModeInfo.h"
#include "UnlockMapHelper.h"
#include "look/Words.h"
#include "player/ExpManager.h"
#include "player/achievements/AchievementManager.h"
#include "stage/Later.h"

void Cities::SetOfflineGameMode()
{
    ExpManager::instance->InitUnlockMaps();
    ExpManager::instance->BackendMapActive();
    currentOfflineGameModeInfo.clear();
    for (const auto &map : offlineGameModeInfo) {
        if (!map->isEnable || map->reward < 0 || map->mapType != MapType::Zize)
            continue; // the other kinds are played online
        currentOfflineGameModeInfo.push_back(map);
        AchievementManager::instance->DescribeMap(map->id, { map->nameEn, map->nameFa });
    }
    if (const auto built = page->Screen<CityPage>())
        built->ShowCities();
}

void Cities::ShowUnlockedMap(const OfflineGameModeInfo &map)
{
    UnlockMapHelper::Instance->Announce(map);
    for (const auto &card : OfflineGameModes())
        card->ShowLevelGate();
}

RefList<OfflineGameMode> Cities::OfflineGameModes() const
{
    const auto built = page->Screen<CityPage>();
    return built ? built->offlineGameMode : RefList<OfflineGameMode>();
}

#include "moc_Cities.cpp"
