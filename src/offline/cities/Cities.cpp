#include "Cities.h"

#include "CityPage.h"
#include "OfflineGameMode.h"
#include "OfflineGameModeInfo.h"
#include "ads/AdsManager.h"
#include "ads/NativeBanner.h"
#include "core/util/EnumeratorUtil.h"
#include "core/util/EventUtil.h"
#include "offline/OfflineHokmHelper.h"
#include "offline/OfflineUIHelper.h"
#include "platform/services/Preferences.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "player/UnlockMapHelper.h"
#include "player/VipStatus.h"
#include "stage/LazyScreen.h"
#include "stage/StartStep.h"
#include "stage/audio/AudioManager.h"
#include "stage/kit/Carousels.h"

using namespace Qt::StringLiterals;

namespace {

constexpr float VipEntrance = 3; // seconds for the welcome

const StartStep start(StartAt::Menu, [] { Cities::instance->FollowPlayer(); });
// Runs after the online maps, because the announcement leads to the city that was added last.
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

void Cities::Open()
{
    const auto player = OwnPlayer::instance;
    player->gameMode = GameMode::Offline;
    emit Opens();
    OwnPlayer::CanOpenMap = true; // in case the last start has failed
    player->MapActivate();
    PlayerPanels::instance->OpenPanel(PlayerPanels::instance->gameMode);
    if (!AdsManager::Instance->ShowsNativeBanner(NativeBanner::EndGame)) // both use the same place
        AdsManager::Instance->NativeBannerAd(u"select_game"_s, NativeBanner::SelectGame);
    if (!player->isLucky)
        player->SelectLucky();
}

void Cities::ShowOpenCity()
{
    Carousels::instance->GotoFristMap();
}

void Cities::ShowMiddle()
{
    page->Screen<CityPage>()->ShowMiddle();
}

void Cities::StartGame(int index)
{
    if (Preferences::Int(u"firstgame"_s) == 0) {
        EventUtil::SendEvent(u"First_Offline_Game_Started"_s);
        Preferences::SetInt(u"firstgame"_s, 1);
    }
    const auto begin = [index] {
        const auto game = OfflineHokmHelper::Instance;
        game->StartTask(game->StartNewGameCoroutine(index));
    };
    const bool shows = AdsManager::Instance->available && AdsManager::ShowAdsLuckyCounter % 3 != 0 &&
                       !VipStatus::VIP() && OwnPlayer::instance->Level > 20;
    AdsManager::ShowAdsLuckyCounter += 1;
    AdsManager::Instance->HideNativeBanner(NativeBanner::EndGame);
    if (shows)
        AdsManager::RequestInterstitialAd({ u"offline_start_game"_s }, begin);
    else
        begin();
}

void Cities::StartVipGame(int index)
{
    const auto map = offlineGameModeInfo.at(index);
    if ((VipStatus::VIP() && map->vip) || (VipStatus::VIPm() && map->vipm)) {
        AudioManager::instance->PlayAudioEffect(AudioManager::vipEnter);
        StartTask(EnumeratorUtil::RunAfter(VipEntrance, [this, index] { StartGame(index); }));
        return;
    }
    AudioManager::instance->PlayAudioEffect(AudioManager::vipError);
    OwnPlayer::CanOpenMap = true;
    const QString needed = map->vipm ? u"VIP"_s : u"VIP+"_s;
    Panels::instance->OpenErrorPanel(
        { u"You need %1 for this city"_s.arg(needed), u"برای این شهر اشتراک %1 لازم داری"_s.arg(needed) });
}

#include "moc_Cities.cpp"
