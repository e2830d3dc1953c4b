#include "SnapScrollManager.h"

#include "SnapScrollHelper.h"
#include "offline/cities/OfflineGameMode.h"
#include "offline/cities/OfflineGameModeInfo.h"
#include "online/play/lobby/CategoryManager.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameMode.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "player/GameManager.h"
#include "player/UIManager.h"
#include "player/VipManager.h"
#include "stage/audio/AudioManager.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

bool HasPlace(int category)
{
    return category >= 0 && category < SnapScrollManager::Categories;
}

bool MayEnterNow(const OfflineGameModeInfo &map)
{
    const auto manager = GameManager::instance;
    const bool vip = !map.vip || VipManager::VIP() || (map.vipm && VipManager::VIPm());
    return manager->Level >= map.lvlNeed && map.active != 0 && vip && manager->Coin >= map.pay;
}

bool MayEnterNow(const OnlineGameModeInfo &map)
{
    const auto manager = GameManager::instance;
    const bool vip = !map.VIP || map.ignoreVip || VipManager::VIP() || (map.VIPm && VipManager::VIPm());
    const int owned = map.CoinFee ? manager->Coin : manager->Ticket;
    return manager->Level >= map.lvlNeed && map.active != 0 && vip && owned >= map.pay;
}

// A table of one's own isn't proposed: there, one sits alone until others are invited.
bool MayEnterNow(const SceneObject *card)
{
    if (const auto *city = qobject_cast<const OfflineGameMode *>(card))
        return city->info && MayEnterNow(*city->info);
    const auto *map = qobject_cast<const OnlineGameMode *>(card);
    return map && map->info && !map->info->isCustom && !map->IsCovered() && MayEnterNow(*map->info);
}

}

int SnapScrollManager::LastActiveIndex(int category)
{
    return Instance && HasPlace(category) ? Instance->lastActiveIndexes.at(category) : 0;
}

void SnapScrollManager::SetLastActiveIndex(int category, int card)
{
    if (Instance && HasPlace(category))
        Instance->lastActiveIndexes.at(category) = card;
}

void SnapScrollManager::SetCarousel(int carousel, const Ref<SnapScrollHelper> &view)
{
    if (carousel >= int(snapScrollHelper.size()))
        snapScrollHelper.resize(carousel + 1);
    snapScrollHelper[carousel] = view;
    On(view, &SnapScrollHelper::Snapped,
       [] { AudioManager::instance->PlayScrollAudioEffect(AudioManager::snap); });
}

const RefList<SceneObject> &SnapScrollManager::GetChildren(int carousel) const
{
    return snapScrollHelper.at(carousel)->children;
}

void SnapScrollManager::GoToFirstMapInCategory(int gameModeIndex, int category)
{
    if (HasPlace(category) && !std::exchange(shown.at(gameModeIndex).at(category), true))
        StartTask(ShowFirstMap(gameModeIndex));
}

Task SnapScrollManager::ShowFirstMap(int carousel)
{
    co_await NextFrame();
    if (going)
        co_return;
    const RefList<SceneObject> cards = GetChildren(carousel);
    for (size_t i = cards.size(); i-- > 0;) {
        if (MayEnterNow(cards.at(i).OrNull())) {
            GotoMap(carousel, int(i));
            co_return;
        }
    }
}

void SnapScrollManager::GotoFristMap()
{
    StartTask(ShowFirstMap(0));
}

void SnapScrollManager::GotoMap(int carousel, int card)
{
    StartTask(going, ShowMap(carousel, card));
}

Task SnapScrollManager::ShowMap(int carousel, int card)
{
    const Ref<SnapScrollHelper> view = snapScrollHelper.at(carousel);
    co_await Until([view] { return view->ActiveInScene(); });
    co_await NextFrame();
    if (view->ActiveInScene()) // not left again
        view->GoToMap(card, true);
}

void SnapScrollManager::GoToFirstMap(int carousel)
{
    if (carousel == 0)
        return UIManager::instance->OpenPanel(UIManager::instance->gameMode);
    const auto lobby = CategoryManager::Instance;
    isOneCategoryMode = lobby->EnabledCategories() == 1;
    if (!isOneCategoryMode)
        return lobby->ShowCategory(true);
    GoToCategory(*std::ranges::find_if(lobby->categories, &CategoryModel::isEnable));
}

void SnapScrollManager::GoToCategory(const CategoryModel &category)
{
    const auto &maps = OnlineUIManager::Instance->currentGameModesInfo;
    if (std::ranges::any_of(maps, [&](const auto &map) { return map->mapType == category.categoryType; }))
        CategoryManager::Instance->GotoMap(category.categoryType, -1, nullptr);
}

void SnapScrollManager::GotoDuelMap(const QString &map)
{
    const QStringList names =
        map == u"Duel"_s ? QStringList{ map, u"GlobalDuel"_s, u"PrivateDuel"_s } : QStringList{ map };
    const auto &maps = OnlineUIManager::Instance->currentGameModesInfo;
    const auto found = std::ranges::find_if(maps, [&](const auto &each) { return names.contains(each->id); });
    StartTask(goingToDuel, GoToDuel(found == maps.end() ? -1 : (*found)->index));
}

Task SnapScrollManager::GoToDuel(int map)
{
    OnlineGameManager::Instance->ConnectToServer();
    co_await Until([] { return OnlineGameManager::Instance->IsOnlinePanelOpen(); });
    CategoryManager::Instance->GotoMap(MapType::Duel, map, [] {
        for (const auto &card : OnlineUIManager::Instance->gameModes) {
            if (card->info->mapType != MapType::Duel)
                continue;
            card->coolsDown = false;
            return card->OnClickStartMap();
        }
    });
}

#include "moc_SnapScrollManager.cpp"
