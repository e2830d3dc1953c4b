#include "Cities.h"

#include "CityPage.h"
#include "OfflineGameMode.h"
#include "OfflineGameModeInfo.h"
#include "core/config/AppData.h"
#include "look/Words.h"
#include "offline/OfflineUIHelper.h"
#include "platform/services/Preferences.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"
#include "player/UnlockMapHelper.h"
#include "player/achievements/AchievementManager.h"
#include "stage/Later.h"
#include "stage/StartStep.h"

using namespace Qt::StringLiterals;

namespace {

const StartStep start(StartAt::Menu, [] { Cities::instance->FollowPlayer(); });
// After the online maps: the player is led to what was announced last.
const StartStep withLevel(StartAt::Profile, [] {
    const auto cities = Cities::instance;
    cities->UnlockOfflineMaps();
    cities->On(ExpManager::instance, &ExpManager::LevelReached,
               [cities](int) { cities->UnlockOfflineMaps(); });
});

}

void Cities::FollowPlayer()
{
    const auto player = OwnPlayer::instance;
    On(player, &OwnPlayer::MeansChanged, [this, player] {
        for (const auto &card : OfflineGameModes())
            card->ShowWhetherAffordable(player->Coin);
    });
    On(player, &OwnPlayer::LuckyCardsChanged, [this, player] { lucky = player->Lucky; });
    On(player, &OwnPlayer::LuckChanged, [this](bool chosen) { luckyShine = chosen; });
}

void Cities::SetOfflineGameMode()
{
    InitUnlockMaps();
    BackendMapActive();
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

// By level, or because the server or an older save says so.
void Cities::InitUnlockMaps()
{
    for (const auto &map : offlineGameModeInfo)
        map->unLock = map->lvlNeed <= OwnPlayer::instance->Level || Preferences::Int(map->id) == 1;
}

void Cities::BackendMapActive()
{
    for (const auto &map : offlineGameModeInfo) {
        const std::string key = "offline_active" + std::to_string(map->index);
        if (!AppData::Has(key.c_str()))
            return;
        map->active = AppData::Flag(key.c_str());
    }
}

void Cities::UnlockOfflineMaps()
{
    for (const auto &map : currentOfflineGameModeInfo) {
        const QString told = u"Unlock_"_s + map->id;
        if (map->lvlNeed != OwnPlayer::instance->Level || Preferences::Int(told) == 1)
            continue;
        map->unLock = true;
        Preferences::SetInt(told, 1);
        ShowUnlockedMap(*map);
    }
}

void Cities::ShowUnlockedMap(const OfflineGameModeInfo &map)
{
    UnlockMapHelper::Instance->Announce(map.lvlNeed, { map.nameEn, map.nameFa }, map.image,
                                        [index = map.index] { OfflineUIHelper::Instance->GoToCity(index); });
    for (const auto &card : OfflineGameModes())
        card->ShowLevelGate();
}

RefList<OfflineGameMode> Cities::OfflineGameModes() const
{
    const auto built = page->Screen<CityPage>();
    return built ? built->offlineGameMode : RefList<OfflineGameMode>();
}

#include "moc_Cities.cpp"
