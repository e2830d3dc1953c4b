#include "Cities.h"

#include "CityPage.h"
#include "OfflineGameModeInfo.h"
#include "core/config/AppData.h"
#include "core/config/Authored.h"
#include "core/config/StepReader.h"
#include "core/util/StringExtensionsUtil.h"
#include "look/Words.h"
#include "platform/services/Preferences.h"
#include "player/OwnPlayer.h"
#include "player/achievements/AchievementManager.h"
#include "stage/LazyScreen.h"
#include "stage/content/AssetBundleManager.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

void ReadIncludeChances(const QString &text, OfflineGameModeInfo &map)
{
    const QStringList chances = text.split(u'-', Qt::SkipEmptyParts);
    if (chances.empty())
        return; // keeps the default, because a deal needs some
    map.includeChances.clear();
    for (const QString &chance : chances)
        map.includeChances.push_back(chance.toInt());
}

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
        qWarning("the map %s keeps its default fee, because \"%s\" is invalid", qPrintable(map.id),
                 qPrintable(step.price));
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
    map.nameFa = from.Text("name_fa").value_or(map.nameFa);
    map.disEn = from.Text("about_en").value_or(map.disEn);
    map.disFa = from.Text("about_fa").value_or(map.disFa);
    if (const auto icon = from.Text("map_icon"))
        map.image = AssetBundleManager::mapIcons.Find(*icon);
    if (const auto background = from.Text("map_bg"))
        map.background = AssetBundleManager::mapBackgrounds.Find(*background);
    map.particle = from.Text("map_particle").value_or(map.particle);
    if (const QColor colour(from.Text("map_color").value_or(QString())); colour.isValid())
        map.bgColor = colour;
    if (const auto chances = from.Text("include_chances")) {
        ReadIncludeChances(*chances, map);
        map.vip |= map.vipm; // VIP+ includes VIP; steps without chances set both flags themselves
    }
}

const ChallengeStep *FindMap(const Challenge &maps, const QString &id)
{
    const auto found = std::ranges::find_if(maps.steps, [&](const ChallengeStep &step) {
        return IdOf(step).compare(id, Qt::CaseInsensitive) == 0;
    });
    return found == maps.steps.end() ? nullptr : &*found;
}

// The game's own maps, in the order and with the changes of the server's configuration.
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

void Cities::SetOfflineGameMode()
{
    InitUnlockMaps();
    BackendMapActive();
    currentOfflineGameModeInfo.clear();
    for (const auto &map : offlineGameModeInfo) {
        if (!map->isEnable || map->reward < 0 || map->mapType != MapType::Zize)
            continue; // other types are only played online
        currentOfflineGameModeInfo.push_back(map);
        AchievementManager::instance->DescribeMap(map->id, { map->nameEn, map->nameFa });
    }
    if (const auto built = page->Screen<CityPage>())
        built->ShowCities();
}

// Unlocked by level, by the server or by an older version's save.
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
