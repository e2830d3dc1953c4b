#include "MainSceneTest.h"

#include "events/challenges/ChallengeManager.h"
#include "events/challenges/UIChallenge.h"
#include "localserver/Database.h"
#include "platform/Clock.h"

using namespace Qt::StringLiterals;

class ChallengeManagerTest : public MainSceneTest {
protected:
    ChallengeManagerTest()
    {
        Preferences::SetInt(u"level"_s, 7);
        Clock::Set(QDateTime(QDate(2026, 5, 7), QTime(9, 0), Qt::UTC)); // the first challenge's week
        Start();
        challenges = ChallengeManager::instance;
        Pass(2); // the day's gift opens by itself
        UIManager::instance->OpenPanel(UIManager::instance->mainMenu);
        Begin();
    }

    // What the server publishes, as at the next start.
    void Begin()
    {
        const auto config = nlohmann::json::parse(Wait([](const auto &done, const auto &failed) {
                                                      Social::GetAppConfig(done, failed);
                                                  }).respond.data.toStdString());
        manager->EventData = Challenge::ReadAll(
            QString::fromStdString(config.at("game_event_challenge_data").get<std::string>()));
        challenges->Init();
    }

    Ref<ChallengeManager> challenges;
};

TEST_F(ChallengeManagerTest, AStepBringsItsRewardOnce)
{
    EXPECT_TRUE(challenges->challengeUI->isShown);
    const int coins = manager->Coin;
    challenges->CheckChallengeWinConditions(u"kot"_s, 1); // isn't asked for yet
    challenges->CheckChallengeWinConditions(u"exp"_s, 40);
    Pass(1);
    EXPECT_EQ(challenges->challeng_level, 0);
    challenges->CheckChallengeWinConditions(u"exp"_s, 30);
    challenges->CheckChallengeWinConditions(u"exp"_s, 30);
    Pass(3);
    Settle();
    EXPECT_EQ(challenges->challeng_level, 1);
    EXPECT_GE(manager->Coin, coins + 500);
    EXPECT_LT(manager->Coin, coins + 1000);
    EXPECT_EQ(*Server::Database::One<int>("SELECT step FROM challenge_progress WHERE player = ?", Mine().id),
              1);
}

TEST_F(ChallengeManagerTest, OneWithoutStepsIsNone)
{
    manager->EventData.front().steps.clear();
    manager->EventData.front().active = true;
    manager->EventData.resize(1);
    challenges->GetActiveChallenge();
    EXPECT_FALSE(challenges->CheckChallengeTimeActive());
}

TEST_F(ChallengeManagerTest, ItEndsByTheServersClock)
{
    challenges->CheckChallengeWinConditions(u"exp"_s, 60);
    Pass(3);
    Settle(); // the step's report belongs to this week
    ASSERT_EQ(challenges->challeng_level, 1);
    Clock::Set(Clock::Now().addDays(7));
    challenges->CheckChallengeWinConditions(u"break"_s, 9);
    EXPECT_EQ(challenges->challeng_level, 0);
    Begin(); // the next one
    EXPECT_EQ(challenges->challeng_level, 0);
    EXPECT_TRUE(challenges->CheckChallengeTimeRunning());
}

TEST_F(ChallengeManagerTest, ARewardThatComesAfterTheEndLeavesTheNextChallengeAlone)
{
    const int coins = manager->Coin;
    UIManager::instance->mainMenu->SetActive(false); // at a table
    challenges->CheckChallengeWinConditions(u"exp"_s, 60);
    Clock::Set(Clock::Now().addDays(7));
    Begin();
    UIManager::instance->mainMenu->SetActive(true);
    Pass(3);
    EXPECT_GE(manager->Coin, coins + 500);
    EXPECT_EQ(challenges->challeng_level, 0);
}

TEST_F(ChallengeManagerTest, ARewardIsHisAlsoWhenHeComesHomeAfterTheEndOfGameAndChallenge)
{
    const int coins = manager->Coin;
    UIManager::instance->mainMenu->SetActive(false); // at a table
    challenges->CheckChallengeWinConditions(u"exp"_s, 60);
    Settle();
    Clock::Set(Clock::Now().addDays(7));
    for (int start = 0; start < 2; ++start) {
        Start();
        challenges = ChallengeManager::instance;
        Begin();
        Pass(3);
        Settle();
        EXPECT_GE(manager->Coin, coins + 500);
        EXPECT_LT(manager->Coin, coins + 1000);
    }
}
