#include "TableTest.h"

#include "core/state/GameManager.h"

class OfflineGameTest : public TableTest {};

TEST_F(OfflineGameTest, AGameIsPlayedFromTheHomeScreenToTheNextCity)
{
    Open();
    const auto manager = GameManager::instance;
    const int coins = manager->Coin;
    StartGame();
    EXPECT_EQ(manager->Coin, coins - 50);
    ASSERT_TRUE(PlayUntil([&] { return bool(Find("Continue")); }));
    const bool won = game->mainScoreA >= 2;
    Pass(1);
    ASSERT_TRUE(Press("Continue"));
    Pass(15);
    EXPECT_TRUE(ui->mainMenu->ActiveInScene());
    EXPECT_EQ(manager->Coin, coins - 50 + won * 120);
    EXPECT_EQ(manager->Level, 2);
}
