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
        Clock::Set(QDateTime(QDate(2026, 5, 7), QTime(9, 0), Qt::UTC)); // in the week of the first challenge
        Start();
        challenges = ChallengeManager::instance;
        Pass(2); // the daily gift opens by itself
        UIManager::instance->OpenPanel(UIManager::instance->mainMenu);
        Begin();
    }

    // Loads the server's challenges, as the next start does.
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

TEST_F(ChallengeManagerTest, AStepIsRewardedOnce)
{
    EXPECT_TRUE(challenges->challengeUI->isShown);
    const int coins = manager->Coin;
    challenges->CheckChallengeWinConditions(u"kot"_s, 1); // not part of the current step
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

TEST_F(ChallengeManagerTest, AChallengeWithoutStepsIsIgnored)
{
    manager->EventData.front().steps.clear();
    manager->EventData.front().active = true;
    manager->EventData.resize(1);
    challenges->GetActiveChallenge();
    EXPECT_FALSE(challenges->CheckChallengeTimeActive());
}

TEST_F(ChallengeManagerTest, AChallengeEndsByTheServersClock)
{
    challenges->CheckChallengeWinConditions(u"exp"_s, 60);
    Pass(3);
    Settle(); // sends the step's report within this week
    ASSERT_EQ(challenges->challeng_level, 1);
    Clock::Set(Clock::Now().addDays(7));
    challenges->CheckChallengeWinConditions(u"break"_s, 9);
    EXPECT_EQ(challenges->challeng_level, 0);
    Begin(); // the next challenge
    EXPECT_EQ(challenges->challeng_level, 0);
    EXPECT_TRUE(challenges->CheckChallengeTimeRunning());
}

TEST_F(ChallengeManagerTest, ALateRewardDoesntAffectTheNextChallenge)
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

TEST_F(ChallengeManagerTest, ARewardIsGivenEvenIfTheChallengeEndsDuringTheGame)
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
