#include "SnapScrollManager.h"

#include "SnapScrollHelper.h"
#include "offline/cities/OfflineGameMode.h"
#include "offline/cities/OfflineGameModeInfo.h"
#include "platform/Unbuilt.h"
#include "player/GameManager.h"
#include "player/VipManager.h"
#include "stage/audio/AudioManager.h"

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
    if (gameModeIndex == 1)
        UNBUILT("SnapScrollManager::GoToFirstMapInCategory"); // online
    if (gameModeIndex == 0 && HasPlace(category) && !std::exchange(offlineShown.at(category), true))
        StartTask(ShowFirstMap());
}

Task SnapScrollManager::ShowFirstMap()
{
    co_await NextFrame();
    if (going)
        co_return;
    const RefList<SceneObject> cards = GetChildren(0);
    for (size_t i = cards.size(); i-- > 0;) {
        const auto *city = qobject_cast<OfflineGameMode *>(cards.at(i).OrNull());
        if (city && city->info && MayEnterNow(*city->info)) {
            GotoMap(0, int(i));
            co_return;
        }
    }
}

void SnapScrollManager::GotoMap(int carousel, int card)
{
    StopTask(going);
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

void SnapScrollManager::GotoDuelMap(const QString &)
{
    UNBUILT("SnapScrollManager::GotoDuelMap"); // played online
}

#include "moc_SnapScrollManager.cpp"
