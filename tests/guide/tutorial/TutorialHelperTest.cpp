#include "MainSceneTest.h"

#include "guide/tutorial/ToturialManager.h"
#include "guide/tutorial/TutorialHelper.h"
#include "platform/ui/Button.h"
#include "shop/ShopPanel.h"
#include "shop/packs/VipPack.h"
#include "social/profile/ProfileHelper.h"
#include "stage/LazyScreen.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

class TutorialHelperTest : public MainSceneTest {};

TEST_F(TutorialHelperTest, ASubscriptionIsOfferedOnce)
{
    Start();
    int begun = 0;
    const auto begin = [&](bool needsVip) {
        TutorialHelper::Instance->ShowVipInfo(needsVip, [&] { ++begun; });
    };
    begin(false);
    EXPECT_EQ(begun, 1);
    begin(true);
    ASSERT_TRUE(PopupManager::instance->IsOpen());
    EXPECT_EQ(begun, 1);
    PopupManager::instance->OnSubmit(true);
    EXPECT_TRUE(ShopPanel::instance->page->ActiveSelf());
    EXPECT_EQ(begun, 1) << "the shop has opened instead";
    Pass(1.1);
    EXPECT_TRUE(ShopPanel::instance->shownVip->isPlus);
    begin(true);
    EXPECT_EQ(begun, 2);
}

// Asked once, after the first game.
TEST_F(TutorialHelperTest, AGuestIsAskedForAName)
{
    Start();
    const auto asks = [this] {
        Step(2);
        return ToturialManager::instance->steps.at(4)->ActiveInScene();
    };
    EXPECT_FALSE(asks());
    manager->SkipPanel();
    EXPECT_TRUE(asks());
    ui->OpenPanel(ui->gameMode);
    EXPECT_FALSE(asks()) << "he is busy";
    Start();
    ASSERT_TRUE(asks());
    static_cast<Button &>(*ToturialManager::instance->steps.at(4)).Press();
    EXPECT_TRUE(NameAndBio::instance->namePanel->ActiveInScene());
    Start();
    EXPECT_FALSE(asks());
}
