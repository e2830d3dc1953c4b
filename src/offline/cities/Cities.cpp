#include "Cities.h"

#include "CityPage.h"
#include "OfflineGameMode.h"
#include "OfflineGameModeInfo.h"
#include "UnlockMapHelper.h"
#include "player/ExpManager.h"
#include "player/achievements/AchievementManager.h"
#include "stage/Later.h"

using namespace Qt::StringLiterals;

namespace {

// Wins in a city count for the achievement of its name.
void DescribeAchievement(const OfflineGameModeInfo &map)
{
    const auto type = EnumFrom<AchievementType>(map.id);
    if (Achievement *const achievement = type ? AchievementManager::instance->Find(*type) : nullptr) {
        achievement->descrptionEn = u"Win in %1 for many times"_s.arg(map.nameEn);
        achievement->descrptionFa = u"بعد از برد در %1 به دست می آید"_s.arg(map.nameFa);
    }
}

}

void Cities::SetOfflineGameMode()
{
    ExpManager::instance->InitUnlockMaps();
    ExpManager::instance->BackendMapActive();
    currentOfflineGameModeInfo.clear();
    for (const auto &map : offlineGameModeInfo) {
        if (!map->isEnable || map->reward < 0 || map->mapType != MapType::Zize)
            continue; // the other kinds are played online
        currentOfflineGameModeInfo.push_back(map);
        DescribeAchievement(*map);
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
