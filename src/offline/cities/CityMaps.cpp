#include "Cities.h"

#include "CityPage.h"
#include "OfflineGameMode.h"
#include "OfflineGameModeInfo.h"
#include "ads/AdsManager.h"
#include "ads/NativeBanner.h"
#include "core/config/Authored.h"
#include "core/config/StepReader.h"
#include "core/util/EnumeratorUtil.h"
#include "core/util/EventUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "offline/OfflineHokmHelper.h"
#include "platform/services/Preferences.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "shop/VipManager.h"
#include "stage/Later.h"
#include "stage/audio/AudioManager.h"
#include "stage/content/AssetBundleManager.h"
#include "stage/kit/Carousels.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

void ReadIncludeChances(const QString &text, OfflineGameModeInfo &map)
{
    map.vip |= map.vipm;
    const QStringList chances = text.split(u'-', Qt::SkipEmptyParts);
    if (chances.empty())
        return; // without any no hand could be dealt
    map.includeChances.clear();
    for (const QString &chance : chances)
        map.includeChances.push_back(chance.toInt());
}

constexpr float VipEntrance = 3; // seconds

QString IdOf(const ChallengeStep &step)
{
    return step.name.section(u'_', 0, 0);
}

void ReadMap(const ChallengeStep &step, OfflineGameModeInfo &map)
{
    const StepReader from(step);
    map.id = IdOf(step);
    if (const auto price = StringExtensionsUtil::ToInt(step.price); price && *price >= 0)
        map.pay = *price;
    else
        qWarning("the map %s keeps its fee: \"%s\" is none", qPrintable(map.id), qPrintable(step.price));
    from.Reward("coin", map.reward);
    from.Reward("cup", map.cupReward);
    from.Reward("xp", map.expReward);
    from.Take("active", map.active);
    from.Take("lvlUnlock", map.lvlNeed);
    from.Take("randomDef", map.randomDef);
    from.Take("randomAi", map.randomAi);
    from.Take("chanceToDef", map.chanceToDef);
    from.Take("winCondition", map.winCondition);
    from.Take("vip", map.vip);
    from.Take("vip_m", map.vipm);
    from.Take("enable", map.isEnable);
    from.Take("first_in_list", map.firstInList);
    from.Take("category_type", map.mapType);
    from.Take("players_count", map.playersCount);
    from.Take("min_cap", map.minCap);
    from.Take("max_cap", map.maxCap);
    from.Take("xp_reward_multiplier", map.xpRewardMultiplier);
    from.Take("ad_count", map.adCount);
    map.nameEn = from.Text("name_en").value_or(map.nameEn);
    if (const auto name = from.Text("name_fa"))
        map.nameFa = *name;
    map.disEn = from.Text("about_en").value_or(map.disEn);
    map.disFa = from.Text("about_fa").value_or(map.disFa);
    if (const auto icon = from.Text("map_icon"))
        map.image = AssetBundleManager::mapIcons.Find(*icon);
    if (const auto background = from.Text("map_bg"))
        map.background = AssetBundleManager::mapBackgrounds.Find(*background);
    map.particle = from.Text("map_particle").value_or(map.particle);
    if (const QColor colour(from.Text("map_color").value_or(QString())); colour.isValid())
        map.bgColor = colour;
    if (const auto chances = from.Text("include_chances"))
        ReadIncludeChances(*chances, map);
}

const ChallengeStep *FindMap(const Challenge &maps, const QString &id)
{
    const auto found = std::ranges::find_if(maps.steps, [&](const ChallengeStep &step) {
        return IdOf(step).compare(id, Qt::CaseInsensitive) == 0;
    });
    return found == maps.steps.end() ? nullptr : &*found;
}

// The game's own maps, as the configuration orders and changes them.
std::vector<std::shared_ptr<OfflineGameModeInfo>> ReadMaps(const std::vector<Challenge> &gameData)
{
    const auto authored = Challenge::ReadAll(Authored(u"game_data"_s));
    const Challenge &own = *Challenge::Find(authored, u"offline_maps_data");
    const Challenge *configured = Challenge::Find(gameData, u"offline_maps_data");
    if (!configured)
        qWarning("offline_maps_data Key Not Found In Events");
    std::vector<std::shared_ptr<OfflineGameModeInfo>> maps;
    for (const ChallengeStep &step : configured ? configured->steps : own.steps) {
        const ChallengeStep *known = FindMap(own, IdOf(step));
        if (!known) {
            qWarning("Step With Name %s Key Not Found", qPrintable(IdOf(step)));
            continue;
        }
        const auto map = std::make_shared<OfflineGameModeInfo>();
        ReadMap(*known, *map);
        ReadMap(step, *map);
        map->index = int(maps.size());
        maps.push_back(map);
    }
    return maps;
}

}

void Cities::ReadMaps()
{
    Guarded("Reading the cities", [&] { offlineGameModeInfo = ::ReadMaps(OwnPlayer::instance->GameData); });
    Guarded("Showing the cities", [&] { SetOfflineGameMode(); });
}

void Cities::Open()
{
    const auto player = OwnPlayer::instance;
    player->gameMode = GameMode::Offline;
    emit Opens();
    OwnPlayer::CanOpenMap = true; // whatever went wrong with the last start
    player->MapActivate();
    PlayerPanels::instance->OpenPanel(PlayerPanels::instance->gameMode);
    if (!AdsManager::Instance->ShowsNativeBanner(NativeBanner::EndGame)) // which has the same place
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
                       !VipManager::VIP() && OwnPlayer::instance->Level > 20;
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
    if ((VipManager::VIP() && map->vip) || (VipManager::VIPm() && map->vipm)) {
        AudioManager::instance->PlayAudioEffect(AudioManager::vipEnter);
        StartTask(EnumeratorUtil::RunAfter(VipEntrance, [this, index] { StartGame(index); }));
        return;
    }
    AudioManager::instance->PlayAudioEffect(AudioManager::vipError);
    OwnPlayer::CanOpenMap = true;
    const QString needed = map->vipm ? u"VIP"_s : u"VIP+"_s;
    Panels::instance->OpenErrorPanel({ u"You Don't Have %1 Account"_s.arg(needed),
                                       u"برای ورود به این میز نیاز به اشتراک %1 دارید"_s.arg(needed) });
}
