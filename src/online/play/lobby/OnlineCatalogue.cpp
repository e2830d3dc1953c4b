#include "OnlineCatalogue.h"

#include "CategoryModel.h"
#include "OnlineGameModeInfo.h"
#include "core/config/StepReader.h"
#include "core/config/VersionGate.h"
#include "core/util/StringExtensionsUtil.h"
#include "platform/Guarded.h"
#include "server/settings/VexaServicesSetting.h"
#include "stage/content/AssetBundleManager.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

// Reads numbers separated by "-".
void TakeList(const StepReader &from, const char *key, std::vector<int> &list)
{
    const QString text = from.Text(key).value_or(QString());
    if (text.isEmpty())
        return;
    list.clear();
    for (const QString &number : text.split(u'-'))
        list.push_back(number.trimmed().toInt());
}

void TakeByte(const StepReader &from, const char *key, quint8 &value)
{
    int number = value;
    from.Take(key, number);
    value = quint8(number);
}

void TakeText(const StepReader &from, const char *key, QString &value)
{
    value = from.Text(key).value_or(value);
}

void TakeColour(const StepReader &from, QColor &colour)
{
    QString text = from.Text("map_color").value_or(QString());
    if (text.size() == 9) // Qt expects the opacity first
        text = u'#' + text.last(2) + text.mid(1, 6);
    if (const QColor named(text); named.isValid())
        colour = named;
}

void TakeSprite(const StepReader &from, const char *key, const ArtList &art, Sprite &sprite)
{
    if (const auto id = from.Text(key))
        sprite = art.Find(*id);
}

CategoryModel ReadCategory(const ChallengeStep &step)
{
    const StepReader from(step);
    CategoryModel category{ .id = OnlineCatalogue::IdOf(step) };
    from.Take("active", category.isActive);
    from.Take("enable", category.isEnable);
    from.Take("coming_soon", category.isComingSoon);
    from.Take("under_maintained", category.underMaintained);
    from.Take("hot", category.isHot);
    from.Take("category_type", category.categoryType);
    TakeText(from, "server_id", category.serverId);
    TakeText(from, "name_en", category.nameEn);
    TakeText(from, "name_fa", category.nameFa);
    if (const auto current = from.Text("current_server")) // the name of another setting of this row
        TakeText(from, current->toLatin1(), category.serverId);
    TakeSprite(from, "map_icon", AssetBundleManager::mapIcons, category.iconEn);
    TakeSprite(from, "map_icon_fa", AssetBundleManager::mapIcons, category.iconFa);
    if (category.isHot) {
        TakeSprite(from, "map_icon", AssetBundleManager::hotIcons, category.hotIconEn);
        TakeSprite(from, "map_icon_fa", AssetBundleManager::hotIcons, category.hotIconFa);
    }
    TakeColour(from, category.color);
    TakeSprite(from, "map_particle", AssetBundleManager::mapParticles, category.particle);
    if (!IsForThisVersion(step))
        category.isActive = category.isEnable = false;
    return category;
}

void ReadRoom(const StepReader &from, OnlineGameModeInfo &map)
{
    int type = 0;
    from.Take("type", type);
    map.isVexaNetworkRoom = type > 0;
    map.haveVisitor = type > 1;
    map.startRoomManually = type > 2;
    from.Take("lastPredictRound", map.lastPredictRound);
    from.Take("predictFactor", map.predictionFactor);
    from.Take("predict_amount", map.predictionAmount);
    from.Take("gameHistoryShuffle", map.isGameHistoryShuffleEnabled);
    from.Take("visitor_voice", map.haveVisitorVoice);
    from.Take("min_cap", map.minCap);
    from.Take("max_cap", map.maxCap);
    from.Take("shuffle_type", map.shuffleType);
    from.Take("shuffle_best_value", map.shuffleBestValue);
    from.Take("shuffle_simulate_ratio", map.simulateShuffleRatio);
    TakeByte(from, "players_count", map.playersCount);
    TakeByte(from, "speakers_count", map.speakersCount);
    TakeByte(from, "listener_count", map.listenerCount);
    TakeByte(from, "life_time", map.lifeTime);
    from.Take("ai_system", map.aiSystemId);
    from.Take("opponent_bot", map.isOpponentBot);
    from.Take("bot_min_spawn_time", map.botMinSpawnTimeInMs);
    from.Take("bot_max_spawn_time", map.botMaxSpawnTimeInMs);
    from.Take("saras_naras", map.haveSarasNaras);
    from.Take("saras_naras_type", map.sarasNarasType);
    from.Take("player_voice", map.havePlayerVoice);
    map.haveSarasNarasTemp = map.haveSarasNaras;
    map.havePlayerVoiceTemp = map.havePlayerVoice;
    TakeList(from, "include_chances", map.includeChances);
    TakeList(from, "donation_steps", map.donationSteps);
    TakeList(from, "extra_time_steps", map.extraTimeSteps);
}

void ReadStakes(const ChallengeStep &step, const StepReader &from, OnlineGameModeInfo &map)
{
    map.CoinFee = !ChallengeStepUtil::IsTicketPayType(step);
    from.Reward("ticket", map.reward);
    from.Reward("cup", map.cupReward);
    from.Reward("xp", map.expReward);
    from.Reward("tournament_point", map.tournamentRewardPercent);
    from.Take("min_fee", map.minFee);
    from.Take("max_fee", map.maxFee);
    from.Take("min_round", map.minRound);
    from.Take("max_round", map.maxRound);
    from.Take("min_xp", map.minXp);
    from.Take("max_xp", map.maxXp);
    from.Take("min_cup", map.minCup);
    from.Take("max_cup", map.maxCup);
    from.Take("reward_percent", map.rewardPercentage);
    from.Take("piggy_ticket_percent", map.piggyTicketPercent);
    from.Take("notification_cost", map.notificationCost);
    from.Take("xp_reward_multiplier", map.xpRewardMultiplier);
    from.Take("lose_xp_reward_multiplier", map.loseXpRewardMultiplier);
    from.Take("ad_count", map.adCount);
    map.RewardData.RoomEntryValue = map.pay;
    map.RewardData.RoomEntryType = map.CoinFee ? ResourceType::Coin : ResourceType::Ticket;
    map.RewardData.RoomRewardValue = map.reward;
    map.RewardData.RoomRewardType = ResourceType::Ticket;
}

void ReadCard(const StepReader &from, OnlineGameModeInfo &map)
{
    from.Take("active", map.active);
    from.Take("enable", map.isEnable);
    from.Take("lvlUnlock", map.lvlNeed);
    from.Take("winCondition", map.condiotion);
    from.Take("vip", map.VIP);
    from.Take("vip_m", map.VIPm);
    from.Take("ignore_vip", map.ignoreVip);
    from.Take("private", map.isPrivate);
    from.Take("custom", map.isCustom);
    from.Take("exclusive", map.exclusive);
    from.Take("tournament", map.tournament);
    from.Take("tournament_map", map.isTournamentMap);
    from.Take("category_type", map.mapType);
    from.Take("sub_category_type", map.subMapType);
    TakeText(from, "name_en", map.name);
    TakeText(from, "name_fa", map.nameFa);
    TakeSprite(from, "map_bg", AssetBundleManager::mapBackgrounds, map.mapSprite);
    TakeSprite(from, "map_icon", AssetBundleManager::mapIcons, map.mapImage);
    TakeSprite(from, "map_particle", AssetBundleManager::mapParticles, map.particle);
    TakeColour(from, map.mapColor);
}

// Some maps are only for the builds of certain stores.
bool IsForThisStore(const StepReader &from, const QString &id)
{
    const QString stores = from.Text("enable_market").value_or(QString());
    const QString own = NameOf(VexaServicesSetting::CurrentPurchaseType());
    if (stores.isEmpty() || stores.split(u'-').contains(own))
        return true;
    qWarning("Map [%s] Disabled by MarketEnabled, EnableMarket are [%s]", qPrintable(id), qPrintable(stores));
    return false;
}

std::vector<CustomOnlineGameModeInfo> ReadOwnRooms(const std::vector<Challenge> &gameData,
                                                   const OnlineGameModeInfo &map)
{
    std::vector<CustomOnlineGameModeInfo> choices;
    for (const ChallengeStep &step : Challenge::StepsOf(gameData, map.id + u"_Config"_s)) {
        const StepReader from(step);
        CustomOnlineGameModeInfo choice;
        from.Take("winCondition", choice.rounds);
        from.Take("players_count", choice.playersCount);
        from.Take("min_fee", choice.minFee);
        from.Take("max_fee", choice.maxFee);
        from.Take("min_xp", choice.minXp);
        from.Take("max_xp", choice.maxXp);
        from.Take("min_cup", choice.minCup);
        from.Take("max_cup", choice.maxCup);
        from.Take("lastPredictRound", choice.lastPredictRound);
        from.Take("predictFactor", choice.predictionFactor);
        from.Take("predict_amount", choice.predictionAmount);
        choice.rewardMultiplier =
            ChallengeStepUtil::TryGetWinConditionItemDoubleValue(step, u"reward_multiplier").value_or(0);
        choice.tournamentRewardWinPercentPoint = map.tournamentRewardPercent;
        choices.push_back(choice);
    }
    return choices;
}

std::shared_ptr<OnlineGameModeInfo> ReadMap(const std::vector<Challenge> &gameData, const ChallengeStep &step)
{
    const StepReader from(step);
    const auto map = std::make_shared<OnlineGameModeInfo>();
    map->id = OnlineCatalogue::IdOf(step);
    const auto price = StringExtensionsUtil::ToInt(step.price);
    if (!price || *price < 0)
        throw std::runtime_error("No Backend Fee or Reward: " + map->id.toStdString());
    map->pay = *price;
    ReadCard(from, *map);
    ReadStakes(step, from, *map);
    ReadRoom(from, *map);
    if (!IsForThisVersion(step)) {
        map->isEnable = false;
        map->active = 0;
    }
    if (map->isCustom)
        map->customOnlineGameModeInfos = ReadOwnRooms(gameData, *map);
    map->isEnable = map->isEnable && IsForThisStore(from, map->id);
    return map;
}

ChatMessageModel ReadPhrase(const ChallengeStep &step)
{
    const StepReader from(step);
    ChatMessageModel phrase{ .Id = step.name.toInt() };
    TakeText(from, "name_en", phrase.texts.en);
    TakeText(from, "name_fa", phrase.texts.fa);
    for (const QString &name : from.Text("category_type").value_or(QString()).split(u'-')) {
        if (const auto type = EnumFrom<MapType>(name))
            phrase.MapTypes.push_back(*type);
    }
    return phrase;
}

}

bool OnlineGameModeInfo::IsGlobalDuel() const
{
    return id == u"GlobalDuel"_s || id == u"GlobalDuelV2"_s;
}

bool OnlineGameModeInfo::IsPrivateDuel() const
{
    return id == u"PrivateDuel"_s;
}

int OnlineGameModeInfo::LowestFee() const
{
    return isCustom && !customOnlineGameModeInfos.empty()
               ? std::ranges::min(customOnlineGameModeInfos, {}, &CustomOnlineGameModeInfo::minFee).minFee
               : pay;
}

bool ChatMessageModel::IsFor(const OnlineGameModeInfo &map) const
{
    return std::ranges::any_of(MapTypes,
                               [&](MapType type) { return type == map.mapType || type == map.subMapType; });
}

QString OnlineCatalogue::IdOf(const ChallengeStep &step)
{
    return step.name.section(u'_', 0, 0);
}

std::vector<CategoryModel> OnlineCatalogue::Categories(const std::vector<Challenge> &gameData,
                                                       QStringView record)
{
    std::vector<CategoryModel> categories;
    for (const ChallengeStep &step : Challenge::StepsOf(gameData, record))
        categories.push_back(ReadCategory(step));
    return categories;
}

OnlineCatalogue::Maps OnlineCatalogue::OnlineMaps(const std::vector<Challenge> &gameData)
{
    Maps maps;
    for (const ChallengeStep &step : Challenge::StepsOf(gameData, u"online_maps_data_v2")) {
        Guarded("Reading the online maps", [&] {
            const auto map = ReadMap(gameData, step);
            map->index = int(maps.size());
            maps.push_back(map);
        });
    }
    return maps;
}

std::vector<ChatMessageModel> OnlineCatalogue::Phrases(const std::vector<Challenge> &gameData)
{
    std::vector<ChatMessageModel> phrases;
    for (const ChallengeStep &step : Challenge::StepsOf(gameData, u"chat_ingame_message"))
        phrases.push_back(ReadPhrase(step));
    return phrases;
}
