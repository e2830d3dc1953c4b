#include "CityPage.h"

#include "Cities.h"
#include "OfflineGameMode.h"
#include "OfflineGameModeInfo.h"
#include "player/OwnPlayer.h"
#include "stage/kit/Carousels.h"
#include "stage/kit/SnapScrollHelper.h"

void CityPage::Created()
{
    Carousels::instance->SetCarousel(0, carousel);
    On(carousel, &SnapScrollHelper::ClosestSnapPositionChanged, [this](int) { ShowMiddle(); });
    ShowCities();
}

void CityPage::ShowCities()
{
    for (const auto &card : std::exchange(offlineGameMode, {}))
        Destroy(card);
    for (const auto &map : Cities::instance->currentOfflineGameModeInfo) {
        const auto card = Instantiate<OfflineGameMode>(mapOffline, offlineGameParent);
        card->OfflineInit(map);
        offlineGameMode.push_back(card);
        if (map->firstInList)
            card->MoveToFirst();
    }
    mapComingSoon->MoveToLast();
}

// Plays the city's effect. If the city needs a higher level, shows the player's progress.
void CityPage::ShowMiddle()
{
    const auto &cards = carousel->children;
    const size_t middle = carousel->LastActiveIndex();
    auto *city = middle < cards.size() ? qobject_cast<OfflineGameMode *>(cards[middle].OrNull()) : nullptr;
    levelProgressTempObj->SetActive(city && OwnPlayer::instance->Level < city->info->lvlNeed);
    if (city)
        city->PlayEffect();
}

#include "moc_CityPage.cpp"
