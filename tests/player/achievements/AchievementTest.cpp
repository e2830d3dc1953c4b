#include "GameTest.h"

#include "look/Label.h"
#include "offline/cities/Cities.h"
#include "offline/cities/OfflineGameMode.h"
#include "online/play/lobby/OnlineGameMode.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Clips.h"
#include "player/achievements/AchievementManager.h"
#include "player/achievements/UIAchievement.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"
#include "stage/LazyScreen.h"

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;

class AchievementTest : public GameTest {
protected:
    AchievementTest()
    {
        Load<UIManager>(u"MainGame"_s);
        Pass(1);
        Cities::instance->page->Build();
        achievements = AchievementManager::instance;
    }

    static std::vector<int> Published()
    {
        return nlohmann::json::parse(Preferences::Text(u"Achievements"_s).toStdString()).at("Achievements");
    }

    Ref<AchievementManager> achievements;
};

TEST_F(AchievementTest, ABadgeShowsTheProgressToItsNextLevel)
{
    struct Case {
        int count, level, stars;
        const char *text;
    } cases[] = { { 5, 0, 0, "5/10" }, { 30, 1, 0, "20/40" }, { 60, 2, 1, "10/50" }, { 120, 3, 2, "" } };
    const Ref<UIAchievement> badge = achievements->mapAchievements.at(0);
    for (const Case &each : cases) {
        Achievement achievement{ .sprite = u"icons/medal"_s, .achievementCondition = { 10, 50, 100 } };
        achievement.level = achievement.LevelAt(each.count);
        EXPECT_EQ(achievement.level, each.level);
        badge->Init(achievement, each.count);
        EXPECT_EQ(badge->achievementTxt->ActiveSelf() ? badge->achievementTxt->Text() : QString(), each.text);
        EXPECT_EQ(std::ranges::count_if(badge->starts, [](const auto &star) { return star->ActiveSelf(); }),
                  each.stars);
    }
    badge->LeaderBoardInit(99, 1);
    EXPECT_FALSE(badge->ActiveSelf());
}

TEST_F(AchievementTest, ALockedCityHasNoBadge)
{
    const auto cities = Cities::instance->OfflineGameModes();
    EXPECT_TRUE(cities.front()->uIAchievement->ActiveSelf());
    EXPECT_FALSE(cities.back()->uIAchievement->ActiveSelf());
}

TEST_F(AchievementTest, AnOnlineMapsCardShowsItsWins)
{
    GameManager::instance->gameMode = GameMode::Online;
    for (int game = 0; game < 6; ++game)
        achievements->CheckMapAchievement(u"Thailand"_s, true);
    OnlineUIManager::Instance->OnlineStart();
    const auto badge = OnlineUIManager::Instance->CardOf(u"Thailand"_s)->uIAchievement;
    EXPECT_TRUE(badge->ActiveSelf());
    EXPECT_EQ(badge->achievementTxt->Text(), u"1/15"_s);
    EXPECT_EQ(Published(), (std::vector<int>{ 17, 1 }));
}

TEST_F(AchievementTest, WinsAndKotsAreCountedAndPublished)
{
    const auto manager = GameManager::instance;
    EXPECT_EQ(Published(), std::vector<int>());
    for (int game = 0; game < 5; ++game) {
        manager->IncreaseGameModeOfflineLose(u"sydney"_s);
        EXPECT_FALSE(achievements->achivementPanel->IsPlaying());
        achievements->CheckMapAchievement(u"sydney"_s, true);
    }
    EXPECT_TRUE(achievements->achivementPanel->IsPlaying());
    EXPECT_EQ(manager->ResultsByMode("win_offline").at(u"sydney"_s), 5);
    EXPECT_EQ(manager->ResultsByMode("lose_offline").at(u"sydney"_s), 0);
    achievements->CheckAchievement(AchievementType::H_Kot, true);
    EXPECT_EQ(Published(), (std::vector<int>{ 0, 1, 10, 1 }));

    Load<UIManager>(u"MainGame"_s); // earlier achievements aren't announced again
    EXPECT_FALSE(AchievementManager::instance->achivementPanel->IsPlaying());
    EXPECT_EQ(Published(), (std::vector<int>{ 0, 1, 10, 1 }));
}
