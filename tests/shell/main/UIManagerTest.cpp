#include "MainSceneTest.h"
#include "TestProgram.h"

#include "guide/tutorial/ToturialManager.h"
#include "look/Label.h"
#include "offline/OfflineUIHelper.h"
#include "platform/ui/BackKey.h"
#include "platform/ui/Clips.h"
#include "stage/LazyScreen.h"
#include "stage/audio/AudioManager.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

class UIManagerTest : public MainSceneTest {};

TEST_F(UIManagerTest, AmountsAreGrouped)
{
    const std::pair<const char *, const char *> cases[] = {
        { "1234567", "1,234,567" }, { "1500.5", "1,500.5" }, { "0", "0" },    { "2.999", "3" },
        { "-2500", "-2,500" },      { "0.10", "0.1" },       { " ", "" },     { "12abc", "12abc" },
        { "1e3", "1,000" },         { "1,000", "1,000" },    { "100", "100" }
    };
    for (const auto &[text, grouped] : cases)
        EXPECT_EQ(UIManager::SetNut(QString::fromUtf8(text)).toStdString(), grouped) << text;
}

TEST_F(UIManagerTest, CountersAnimateToTheBalance)
{
    Start();
    const auto after = [&](int reward, double seconds) {
        const int before = manager->Coin;
        manager->IncreaseCoin(reward, u"Test"_s, false, false, true, false);
        Pass(seconds);
        return QString(ui->coin->Text()).remove(u',').toInt() - before;
    };
    EXPECT_EQ(after(100, 2.45), 50);
    Pass(1);
    EXPECT_EQ(after(500, 2.85), 90);
    Pass(0.2);
    EXPECT_EQ(ui->coin->Text(), UIManager::SetNut(QString::number(manager->Coin)));
}

TEST_F(UIManagerTest, HomeShowsThePlayer)
{
    Sounds::TakePlayed();
    Start();
    EXPECT_EQ(Sounds::TakePlayed().count(AudioManager::mainMenu), 1);
}

TEST_F(UIManagerTest, HighLevelsAreHighlightedAtHome)
{
    const std::pair<int, int> cases[] = { { 98, -1 }, { 99, 0 },  { 298, 0 }, { 299, 1 },
                                          { 748, 1 }, { 749, 2 }, { 1, -1 } };
    Start();
    ASSERT_EQ(ui->avatarParticle.size(), 3u);
    for (const auto &[level, lit] : cases) {
        ui->SetBorderColor(level);
        for (int kind = 0; kind < 3; ++kind)
            EXPECT_EQ(ui->avatarParticle[kind]->ActiveSelf(), kind == lit) << level;
    }
}

TEST_F(UIManagerTest, ClanCupsHaveTheirOwnScreen)
{
    Start();
    manager->tableCup = 7;
    manager->GetClanExp(true, 0);
    EXPECT_EQ(ui->clanCupRewardTextPanel->Text(), u"+7"_s);
    EXPECT_TRUE(ui->clanCupRewardPanel->ActiveInScene());
    Pass(2);
    EXPECT_FALSE(ui->clanCupRewardPanel->ActiveInScene());
}

TEST_F(UIManagerTest, TheBackKeyClosesTheTopmostScreen)
{
    Start();
    const auto press = [] {
        BackKey::Press();
        TestProgram::Step();
    };
    const auto asks = [&] { return ui->exitPanel->ActiveInScene(); };
    press();
    EXPECT_TRUE(asks());
    press();
    EXPECT_FALSE(asks());

    ui->OpenPanel(ui->gameMode);
    std::string answers;
    PopupManager::instance->CreatePopup({ u"?"_s, u"؟"_s }, PopupManager::Question,
                                        [&](bool yes) { answers += yes ? "yes" : "no"; });
    press();
    EXPECT_EQ(answers, "no");
    EXPECT_TRUE(ui->gameMode->ActiveInScene());
    press();
    EXPECT_TRUE(ui->mainMenu->ActiveInScene());

    OfflineUIHelper::Instance->rejoinPanel->SetActive(true);
    press();
    EXPECT_FALSE(OfflineUIHelper::Instance->rejoinPanel->ActiveSelf());
    ui->OpenPanel(ui->gameMode);
    ToturialManager::instance->LuckyToturial();
    press();
    EXPECT_TRUE(ui->gameMode->ActiveInScene()) << "only the panel over it closes";

    ui->OpenPanel(ui->table);
    press();
    EXPECT_TRUE(ui->inGameSetting->ActiveInScene());
    press();
    EXPECT_FALSE(ui->inGameSetting->ActiveInScene());
    ui->WinGame(10, 5, 1, 1, false, false, false, 0);
    press();
    EXPECT_TRUE(manager->skipPanel);
}
