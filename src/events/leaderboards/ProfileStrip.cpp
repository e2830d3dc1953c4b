#include "ProfileStrip.h"

#include "events/leaderboards/HonorCupHelper.h"
#include "events/leaderboards/HonorCupUtil.h"
#include "player/achievements/AchievementManager.h"
#include "player/achievements/UIAchievement.h"

void ProfileStrip::ShowAchievements(const std::vector<int> &pairs)
{
    std::vector<std::pair<int, int>> reached;
    for (size_t i = 0; i + 1 < pairs.size(); i += 2)
        reached.emplace_back(pairs[i], pairs[i + 1]);
    ShowFrom<UIAchievement>(reached, [](UIAchievement &badge, const auto &each) {
        badge.LeaderBoardInit(each.first, each.second);
    });
}

void ProfileStrip::ShowOwnAchievements()
{
    const auto all = AchievementManager::instance;
    ShowFrom<UIAchievement>(all->ForProfile(), [all](UIAchievement &badge, const Achievement &each) {
        badge.SetActive(true);
        badge.Init(each, all->GetWinCount(each.type));
    });
}

void ProfileStrip::ShowCups(const std::vector<int> &ids)
{
    ShowFrom<HonorCupHelper>(
        ids, [](HonorCupHelper &cup, int id) { cup.Init(HonorCupUtil::GetHonorCupById(id)); });
}

#include "moc_ProfileStrip.cpp"
