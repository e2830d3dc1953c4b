#include "WindowTest.h"

#include "offline/cities/Cities.h"
#include "shell/main/UIManager.h"
#include "table/HokmGameManger.h"

class MainGameTest : public WindowTest {};

TEST_F(MainGameTest, OpensTheHomeScreen)
{
    const auto ui = Load<UIManager>("MainGame");
    Step(5);
    EXPECT_TRUE(ui->mainMenu->ActiveInScene());
    EXPECT_EQ(Cities::instance->currentOfflineGameModeInfo.size(), 10u);
}
