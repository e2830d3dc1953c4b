#include "AchievementManager.h"

#include "UIAchievement.h"
#include "core/config/Authored.h"
#include "core/util/EnumerableUtil.h"
#include "platform/ValueOr.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Picture.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "stage/audio/AudioManager.h"

#include <algorithm>

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;

namespace {

// Returns the counter of an achievement that isn't won on a map.
Stored<int> *Counter(AchievementType type)
{
    OwnPlayer &manager = *OwnPlayer::instance;
    switch (type) {
    case AchievementType::H_Kot:
        return &manager.Hkot;
    case AchievementType::Predict:
        return &manager.Predict;
    case AchievementType::Donation:
        return &manager.Donation;
    case AchievementType::Jorvan:
        return &manager.Jorvan;
    default:
        return ValueOr(AchievementManager::Counters, type);
    }
}

}

int Achievement::LevelAt(int count) const
{
    return int(std::ranges::count_if(achievementCondition, [=](int needed) { return count >= needed; }));
}

void AchievementManager::Created()
{
    instance = this;
    achievements = FromJson<std::vector<Achievement>>(Authored(u"achievements"_s));
}

Achievement *AchievementManager::OfMap(const QString &map)
{
    const auto type = EnumFrom<AchievementType>(map);
    return type ? EnumerableUtil::First(achievements, &Achievement::type, *type) : nullptr;
}

void AchievementManager::DescribeMap(const QString &map, const Words &name)
{
    if (Achievement *const achievement = OfMap(map)) {
        achievement->descrptionEn = u"Win many games in %1"_s.arg(name.en);
        achievement->descrptionFa = u"بردهای زیاد در %1"_s.arg(name.fa);
    }
}

bool AchievementManager::AddMapBadge(const QString &map, const Ref<UIAchievement> &badge)
{
    const Achievement *const achievement = OfMap(map);
    if (!achievement || !badge)
        return false;
    badge->Init(*achievement, GetWinCount(achievement->type));
    mapAchievements.push_back(badge);
    return true;
}

std::vector<Achievement> AchievementManager::ForProfile() const
{
    std::vector<Achievement> shown = achievements;
    std::erase_if(shown, [](const Achievement &each) { return each.level == 0 && !Counter(each.type); });
    return EnumerableUtil::SortedDown(shown, &Achievement::level);
}

void AchievementManager::Init(bool checkNewAchievement, bool canSetName)
{
    Guarded("Old results by mode", MigrateOldData);
    Guarded("The achievements", [&] {
        for (Achievement &achievement : achievements) {
            const int count = GetWinCount(achievement.type), level = achievement.LevelAt(count);
            if (level > achievement.level) {
                achievement.level = level;
                if (checkNewAchievement)
                    ShowAchivementPanel(achievement);
            }
            for (const auto &badge : mapAchievements) {
                if (badge && badge->type == achievement.type)
                    badge->Init(achievement, count);
            }
        }
        SaveAchievements();
        PlayerPanels::instance->SetProfileData(canSetName);
    });
}

void AchievementManager::CheckAchievement(AchievementType achievement, bool canSetName)
{
    if (Stored<int> *counter = Counter(achievement)) // the others count wins on maps
        *counter += 1;
    Init(true, canSetName);
}

void AchievementManager::CheckMapAchievement(const QString &achievement, bool decreaseFromLoses)
{
    const auto manager = OwnPlayer::instance;
    const bool online = manager->gameMode == GameMode::Online;
    const char *const won = online ? "win_online" : "win_offline";
    const char *const lost = online ? "lose_online" : "lose_offline";
    auto wins = manager->ResultsByMode(won), losses = manager->ResultsByMode(lost);
    ++wins[achievement];
    manager->SetResultsByMode(won, wins);
    if (decreaseFromLoses && losses[achievement] > 0) { // counted as lost when the game began
        --losses[achievement];
        manager->SetResultsByMode(lost, losses);
    }
    Init(true, true);
}

// If a map has offline wins, its online wins don't count.
int AchievementManager::GetWinCount(AchievementType type) const
{
    if (const Stored<int> *counter = Counter(type))
        return *counter;
    for (const char *const results : { "win_offline", "win_online" }) {
        const auto wins = OwnPlayer::instance->ResultsByMode(results);
        if (const auto found = wins.find(NameOf(type)); found != wins.end())
            return found->second;
    }
    return 0;
}

// Copies results that older versions stored under other mode names.
void AchievementManager::MigrateOldData()
{
    for (const char *const results : { "win_online", "lose_online" }) {
        auto counts = OwnPlayer::instance->ResultsByMode(results);
        const auto before = counts;
        for (const auto &[old, now] :
             { std::pair(u"GlobalDuel"_s, u"GlobalDuelV2"_s), std::pair(u"Duel"_s, u"HokmDuel"_s) }) {
            if (const auto found = counts.find(old); found != counts.end())
                counts.emplace(now, found->second);
        }
        if (counts != before)
            OwnPlayer::instance->SetResultsByMode(results, counts);
    }
}

void AchievementManager::ShowAchivementPanel(const Achievement &achievement)
{
    achivementImg->SetSource(achievement.sprite);
    AudioManager::instance->PlayAudioEffectPanel(AudioManager::achivmentDone);
    achivementPanel->SetActive(true);
    achivementPanel->PlayFromStart();
}

void AchievementManager::SaveAchievements() const
{
    std::vector<int> reached; // pairs of index and level
    for (size_t i = 0; i < achievements.size(); ++i) {
        if (achievements[i].level > 0)
            reached.insert(reached.end(), { int(i), achievements[i].level });
    }
    const nlohmann::json saved{ { "Achievements", reached } };
    Preferences::SetText(u"Achievements"_s, QString::fromStdString(saved.dump(2)));
}

#include "moc_AchievementManager.cpp"
