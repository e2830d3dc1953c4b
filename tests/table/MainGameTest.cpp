#include "WindowTest.h"

#include "player/UIManager.h"
#include "table/HokmGameManger.h"

class MainGameTest : public WindowTest {};

TEST_F(MainGameTest, OpensAtHome)
{
    const auto ui = Load<UIManager>("MainGame");
    Step(5);
    EXPECT_TRUE(ui->mainMenu->ActiveInScene());
    EXPECT_EQ(ui->offlineGameMode.size(), 10u);
}
