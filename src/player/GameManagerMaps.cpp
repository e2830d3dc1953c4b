#include "GameManager.h"

#include "VipManager.h"
#include "ads/AdsManager.h"
#include "ads/NativeBanner.h"
#include "core/config/AppData.h"
#include "core/config/Authored.h"
#include "core/config/StepReader.h"
#include "core/util/EnumeratorUtil.h"
#include "core/util/EventUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "guide/tutorial/ToturialManager.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "offline/OfflineHokmHelper.h"
#include "offline/cities/Cities.h"
#include "offline/cities/CityPage.h"
#include "offline/cities/OfflineGameMode.h"
#include "offline/cities/OfflineGameModeInfo.h"
#include "online/play/lobby/CategoryManager.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/room/OnlineCoreManager.h"
#include "platform/Random.h"
#include "platform/services/AppEvents.h"
#include "platform/services/Preferences.h"
#include "player/UIManager.h"
#include "player/achievements/AchievementManager.h"
#include "stage/Later.h"
#include "stage/audio/AudioManager.h"
#include "stage/content/AssetBundleManager.h"
#include "table/HokmGameManger.h"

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

void GameManager::GameInit()
{
    Guarded("GameInit", [&] {
        Cities::instance->offlineGameModeInfo = ReadMaps(GameData);
        CategoryManager::Instance->InitOfflineCategories(
            OnlineCatalogue::Categories(GameData, u"offline_maps_categories"));
        ForceVideo = AppData::Int("force_video", 3);
    });
    Guarded("GameInit", [] { Cities::instance->SetOfflineGameMode(); });
    AchievementManager::instance->Init(false, true);
}

void GameManager::MapActivate()
{
    for (const auto &card : Cities::instance->OfflineGameModes())
        card->ShowWhetherAffordable(Coin);
    OnlineUIManager::Instance->ShowWhetherAffordable();
}

void GameManager::GotoOnlineMode(bool isPlayWithFriend, Action onDone)
{
    OnlineGameManager::Instance->ConnectToServer(isPlayWithFriend, std::move(onDone));
}

void GameManager::MapActive()
{
    Cities::instance->page->Screen<CityPage>()->ShowMiddle();
}

void GameManager::StartNewGAme(int value)
{
    if (Preferences::Int(u"firstgame"_s) == 0) {
        EventUtil::SendEvent(u"First_Offline_Game_Started"_s);
        Preferences::SetInt(u"firstgame"_s, 1);
    }
    const auto begin = [value] {
        const auto game = OfflineHokmHelper::Instance;
        game->StartTask(game->StartNewGameCoroutine(value));
    };
    const bool shows = AdsManager::Instance->available && AdsManager::ShowAdsLuckyCounter % 3 != 0 &&
                       !VipManager::VIP() && Level > 20;
    AdsManager::ShowAdsLuckyCounter += 1;
    AdsManager::Instance->HideNativeBanner(NativeBanner::EndGame);
    if (shows)
        AdsManager::RequestInterstitialAd({ u"offline_start_game"_s }, begin);
    else
        begin();
}

void GameManager::StartVipNewGame(int value)
{
    const auto map = Cities::instance->offlineGameModeInfo.at(value);
    if ((VipManager::VIP() && map->vip) || (VipManager::VIPm() && map->vipm)) {
        AudioManager::instance->PlayAudioEffect(AudioManager::vipEnter);
        StartTask(EnumeratorUtil::RunAfter(VipEntrance, [this, value] { StartNewGAme(value); }));
        return;
    }
    AudioManager::instance->PlayAudioEffect(AudioManager::vipError);
    OfflineGameMode::CanOpenMap = true;
    const QString needed = map->vipm ? u"VIP"_s : u"VIP+"_s;
    UIManager::instance->OpenErrorPanel({ u"You Don't Have %1 Account"_s.arg(needed),
                                          u"برای ورود به این میز نیاز به اشتراک %1 دارید"_s.arg(needed) });
}

void GameManager::SetGameMode()
{
    gameMode = GameMode::Offline;
    if (VexaNetworkRealTime::Connection) // the game against the computer needs none
        OnlineCoreManager::Instance->Dispose();
    OfflineGameMode::CanOpenMap = true; // whatever went wrong with the last start
    MapActivate();
    UIManager::instance->OpenPanel(UIManager::instance->gameMode);
    if (!AdsManager::Instance->ShowsNativeBanner(NativeBanner::EndGame)) // which has the same place
        AdsManager::Instance->NativeBannerAd(u"select_game"_s, NativeBanner::SelectGame);
    if (!isLucky)
        SelectLucky();
}

void GameManager::SelectLucky()
{
    if (Lucky <= 0)
        return;
    isLucky = !isLucky;
    isLuckyMan = isLucky;
    UIManager::instance->SelectLucky();
}

void GameManager::DisableLucky()
{
    if (!std::exchange(isLucky, false))
        return;
    UIManager::instance->SelectLucky();
}

void GameManager::CheckForLucky()
{
    if (luckyMan)
        isLucky = Random::Int(0, HokmGameManger::Instance->winGameConditionNum) == 0;
}

void GameManager::NeedChance()
{
    if (Level != 1 && !(LoseNum > 2 && Random::Int(0, 2) == 1))
        return;
    isLucky = true;
    LoseNum = 0;
}

void GameManager::SetGameWinCondition(int value)
{
    HokmGameManger::Instance->winGameConditionNum = std::max(1, value);
}

void GameManager::SetMapBackground(const Sprite &mapSprite, const QColor &mapColor)
{
    const auto ui = UIManager::instance;
    ui->bg = (mapSprite ? mapSprite : ui->Mainbackground).Name();
    ui->bgTint = mapColor;
}

void GameManager::SkipPanel()
{
    skipPanel = true;
    ToturialManager::instance->SetNameToturial();
}

void GameManager::ExitApp()
{
    AppEvents::Quit();
}
