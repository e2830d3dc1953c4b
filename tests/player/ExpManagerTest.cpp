#include "MainSceneTest.h"

#include "localserver/Database.h"
#include "look/Label.h"
#include "offline/cities/Cities.h"
#include "offline/cities/OfflineGameModeInfo.h"
#include "platform/services/Analytics.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Sprite.h"
#include "player/ExpManager.h"
#include "shop/GiftManager.h"
#include "shop/gift/GiftPanelUIHelper.h"

#include <algorithm>

using namespace Qt::StringLiterals;

class ExpManagerTest : public MainSceneTest {
protected:
    ~ExpManagerTest() override { Analytics::sink = nullptr; }

    // Adds experience and waits until it has been counted.
    void Earn(int value)
    {
        int done = 0;
        manager->IncreaseExp(value, [&] { ++done; });
        for (int second = 0; second < 200 && !done; ++second)
            Pass(1);
        EXPECT_EQ(done, 1);
    }

    int Exp() { return ExpManager::instance->currentExp; }
};

TEST_F(ExpManagerTest, LevelsEndWithTheTable)
{
    const auto &levels = ExpManager::Levels();
    ASSERT_GE(levels.size(), 61u);
    for (size_t level = 1; level < levels.size(); ++level) {
        EXPECT_GT(levels[level].maxValue, levels[level - 1].maxValue);
        EXPECT_TRUE(Sprite::Exists(levels[level].border)) << level;
        EXPECT_EQ(levels[level].lastLvl, level + 1 == levels.size());
    }
}

TEST_F(ExpManagerTest, ExperienceAddsUpToLevels)
{
    Start();
    Earn(7);
    EXPECT_EQ(Exp(), 7);
    Earn(45);
    EXPECT_EQ(Exp(), 52);
    EXPECT_EQ(Preferences::Int(u"currentexp"_s), 52);

    // The step that reaches the level ends there. The others continue on the next level.
    QStringList events;
    Analytics::sink = [&](const QString &event, const QString &) { events += event; };
    Preferences::SetInt(u"currentexp"_s, 94);
    ExpManager::instance->XpManagerInit();
    Earn(40);
    EXPECT_EQ(manager->Level, 2);
    EXPECT_EQ(Exp(), 30);

    Earn(20 * 300); // three levels at once
    EXPECT_GE(manager->Level, 5);
    EXPECT_TRUE(events.contains(u"ReachLevel_3"_s));
    EXPECT_FALSE(events.contains(u"ReachLevel_4"_s));
}

TEST_F(ExpManagerTest, RewardsSurviveClosingTheGame)
{
    Preferences::SetInt(u"currentexp"_s, 90);
    Start();
    manager->IncreaseExp(100, nullptr);
    manager->IncreaseExp(10, nullptr);
    for (const double seconds : { 0.02, 0.5, 0.1 }) { // before, during and after the change of level
        Pass(seconds);
        Load<UIManager>(u"MainGame"_s);
        manager = GameManager::instance;
        Step(3);
    }
    Pass(10);
    EXPECT_EQ(manager->Level, 2);
    EXPECT_EQ(Exp(), 95); // 85 of the first reward, and 10
    Settle();
}

TEST_F(ExpManagerTest, RewardsAreGivenOneAfterAnother)
{
    Start();
    std::string order;
    for (const char *name : { "a", "b", "c" })
        manager->IncreaseExp(10, [&order, name] { order += name; });
    Pass(10);
    EXPECT_EQ(order, "abc");
    EXPECT_EQ(Exp(), 30);
}

TEST_F(ExpManagerTest, APrestigeStepIsBoughtOnceAtTheRightLevel)
{
    const int price = ExpManager::LevelAt(5).prestigePrice;
    ASSERT_GT(price, 0);
    Start();
    EXPECT_EQ(ExpManager::instance->prestigePrice, 0); // level 1 has none
    Preferences::SetInt(u"level"_s, 5);
    Preferences::SetInt(u"coin"_s, price - 1);
    Start();
    ExpManager::instance->PrestigeSubmit();
    EXPECT_TRUE(ui->notEnoughMoney->ActiveSelf());
    EXPECT_EQ(manager->Coin, price - 1);

    manager->Coin = price;
    ui->OpenPopup(ExpManager::instance->uIPrestige);
    ExpManager::instance->PrestigeSubmit();
    EXPECT_FALSE(ExpManager::instance->uIPrestige->ActiveSelf());
    Pass(2);
    EXPECT_EQ(manager->Coin, 0);
    EXPECT_EQ(Exp(), 10);

    manager->Coin = price;
    Start(); // restarts the game
    ExpManager::instance->PrestigeSubmit();
    EXPECT_EQ(manager->Coin, price);
}

TEST_F(ExpManagerTest, SomeLevelsBringAGift)
{
    Preferences::SetInt(u"level"_s, 9);
    Start();
    GiftManager::GetGiftFromPush(ExpManager::LevelAt(10).giftCode, {}); // he entered the code too early
    Settle();
    Server::Database::Run("UPDATE guesses SET wrong = 10"); // and has tried many others
    EXPECT_EQ(manager->Lucky, 20);

    const QString address = std::exchange(VexaServices::Setting().onlineUrl, u"http://127.0.0.1:1/"_s);
    Earn(ExpManager::LevelAt(9).maxValue * 2);
    EXPECT_EQ(manager->Level, 10);
    EXPECT_EQ(manager->Lucky, 20);
    Settle();
    VexaServices::Setting().onlineUrl = address;
    for (const int start : { 1, 2 }) {
        Start();
        Pass(1);
        Settle();
        EXPECT_EQ(manager->Lucky, 25) << start;
        EXPECT_EQ(GiftPanelUIHelper::instance->giftPanelObj->ActiveSelf(), start == 1);
    }
}

// As after winning an online game, which first gives its tickets.
TEST_F(ExpManagerTest, PendingRewardsDontBlockAnythingElse)
{
    Start();
    manager->OweExp(60);
    bool done = false;
    manager->IncreaseExp(10, [&] { ExpManager::instance->GiveOwed([&] { done = true; }); });
    Pass(10);
    EXPECT_TRUE(done);
    EXPECT_EQ(Exp(), 70);
}

TEST_F(ExpManagerTest, NoLevelFollowsTheLast)
{
    const int last = int(ExpManager::Levels().size()) - 1;
    Preferences::SetInt(u"level"_s, 1'000'000'000); // from a broken save
    Start();
    EXPECT_EQ(manager->Level, last);
    EXPECT_EQ(ui->level->Text(), QString::number(last));
    Preferences::SetInt(u"level"_s, last - 1);
    Start();
    Earn(1'000'000);
    EXPECT_EQ(manager->Level, last);
    Earn(1'000'000);
    Earn(50); // finishes even if nothing can be added
    EXPECT_EQ(manager->Level, last);
    EXPECT_EQ(Exp(), ExpManager::LevelAt(last).maxValue);
}

TEST_F(ExpManagerTest, ACityIsUnlockedAtItsLevelForGood)
{
    Start();
    const auto &maps = Cities::instance->offlineGameModeInfo;
    const auto next = std::ranges::find_if(maps, [](const auto &map) { return map->lvlNeed > 1; });
    ASSERT_NE(next, maps.end());
    const QString id = (*next)->id;
    const int needed = (*next)->lvlNeed;
    EXPECT_FALSE((*next)->unLock);
    manager->Level = needed - 1;
    Earn(ExpManager::LevelAt(needed - 1).maxValue * 20 / 19 + 20);
    EXPECT_EQ(manager->Level, needed);
    EXPECT_TRUE((*next)->unLock);
    EXPECT_EQ(Preferences::Int(u"Unlock_"_s + id), 1);

    Start(); // restarts the game
    const auto again = std::ranges::find(Cities::instance->offlineGameModeInfo, id, &OfflineGameModeInfo::id);
    EXPECT_TRUE((*again)->unLock);
    EXPECT_EQ(manager->Level, needed);
}

TEST_F(ExpManagerTest, ATapClosesTheLevelUpScreen)
{
    Preferences::SetInt(u"level"_s, 6); // nothing is unlocked at level 7
    Start();
    int done = 0;
    manager->IncreaseExp(ExpManager::LevelAt(6).maxValue * 2, [&] { ++done; });
    const auto &moment = ExpManager::instance->levelUp;
    ASSERT_TRUE(WaitUntil([&] { return moment->ActiveInScene(); }));
    Pass(0.5);
    EXPECT_EQ(done, 0);
    moment->SetActive(false); // as a tap does
    Pass(0.6);
    EXPECT_EQ(done, 1);
}
