#include "WindowTest.h"

#include "hokm/flow/HokmGameManger.h"
#include "shell/main/UIManager.h"

class MainGameTest : public WindowTest {};

TEST_F(MainGameTest, OpensAtHome)
{
    const auto ui = Load<UIManager>("MainGame");
    Step(5);
    EXPECT_TRUE(ui->mainMenu->ActiveInScene());
    EXPECT_EQ(ui->offlineGameMode.size(), 10u);
}
