#include "Cities.h"

#include "OfflineGameMode.h"
#include "OfflineGameModeInfo.h"
#include "UnlockMapHelper.h"
#include "look/Label.h"
#include "player/ExpManager.h"
#include "player/UIManager.h"

void Cities::SetOfflineGameMode()
{
    const auto ui = UIManager::instance;
    ExpManager::instance->InitUnlockMaps();
    ExpManager::instance->BackendMapActive();
    ui->currentOfflineGameModeInfo.clear();
    for (const auto &card : std::exchange(ui->offlineGameMode, {}))
        Destroy(card);
    for (const auto &map : ui->offlineGameModeInfo) {
        if (!map->isEnable || map->reward < 0 || map->mapType != MapType::Zize)
            continue; // the other kinds are played online
        const auto card = Instantiate<OfflineGameMode>(mapOffline, offlineGameParent);
        card->OfflineInit(map);
        ui->offlineGameMode.push_back(card);
        ui->currentOfflineGameModeInfo.push_back(map);
        if (map->firstInList)
            card->MoveToFirst();
    }
}

void Cities::ShowUnlockedMap(const OfflineGameModeInfo &map)
{
    UnlockMapHelper::Instance->Announce(map);
    for (const auto &card : UIManager::instance->offlineGameMode)
        card->ShowLevelGate();
}

#include "moc_Cities.cpp"
