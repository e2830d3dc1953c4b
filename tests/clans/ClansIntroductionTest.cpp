#include "MainSceneTest.h"

#include "guide/tutorial/TutorialHelper.h"
#include "player/ExpManager.h"
#include "shop/VipManager.h"
#include "shop/gift/GiftPanelUIHelper.h"
#include "stage/LazyScreen.h"

using namespace Qt::StringLiterals;

class ClansIntroductionTest : public MainSceneTest {};

TEST_F(ClansIntroductionTest, TheyAreUnlockedWithAGift)
{
    Start();
    const auto steps = TutorialHelper::Instance->steps;
    emit ExpManager::instance->LevelReached(19);
    Pass(4);
    EXPECT_FALSE(VipManager::VIP());
    for (const bool isFirst : { true, false }) {
        emit ExpManager::instance->LevelReached(20);
        Pass(4);
        Settle();
        EXPECT_TRUE(VipManager::VIP());
        EXPECT_EQ(steps.at(TutorialHelper::Clans)->ActiveSelf(), isFirst);
        TutorialHelper::Instance->OnClickOKIntroduceClanStep();
    }
    EXPECT_EQ(Preferences::Int(u"vip_duration"_s), 3);
}

// The start adds experience that was owed, so the level is reached early.
TEST_F(ClansIntroductionTest, TheyAreUnlockedAtTheStartToo)
{
    Preferences::SetInt(u"level"_s, 19);
    Preferences::SetInt(u"currentexp"_s, ExpManager::LevelAt(19).maxValue - 1);
    Preferences::SetText(u"exp_owed"_s, uR"([{"value":20,"step":0}])"_s);
    Start();
    EXPECT_TRUE(WaitUntil([this] { return manager->Level == 20; }));
    EXPECT_TRUE(VipManager::VIP());
    Start(); // he had closed the game before they were shown
    Pass(2);
    ui->OpenPanel(ui->mainMenu); // closes the daily gift
    Pass(5);
    GiftPanelUIHelper::instance->Close(); // closes the level's gift
    Pass(1);
    EXPECT_TRUE(TutorialHelper::Instance->steps.at(TutorialHelper::Clans)->ActiveSelf());
}

TEST_F(ClansIntroductionTest, TheyWaitForTheGiftsOfTheLevel)
{
    Start();
    const auto clans = TutorialHelper::Instance->steps.at(TutorialHelper::Clans);
    const auto gifts = GiftPanelUIHelper::instance;
    emit ExpManager::instance->LevelReached(20);
    for (const QString &coins : { u"5"_s, u"6"_s })
        gifts->Init({ { GiftRewardType::coin, coins } }, {});
    Pass(4);
    for (int left = 2; left > 0; --left) {
        EXPECT_FALSE(clans->ActiveSelf());
        gifts->Close();
        Pass(1);
    }
    EXPECT_TRUE(clans->ActiveSelf());
}
