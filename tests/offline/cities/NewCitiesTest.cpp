#include "MainSceneTest.h"
#include "WindowTest.h"

#include "offline/cities/Cities.h"
#include "player/UnlockMapHelper.h"

class NewCitiesTest : public MainSceneTest {
protected:
    TestWindow window;
};

TEST_F(NewCitiesTest, ALateTapPressesNothingElse)
{
    constexpr int PlayX = 360, PlayY = 940; // the "Play" button at home
    Start();
    const auto helper = UnlockMapHelper::Instance;
    Cities::instance->ShowUnlockedMap(*Cities::instance->offlineGameModeInfo.at(1));
    helper->StartTask(helper->IECheckLevel());
    Pass(4.2f);
    window.Tap(PlayX, PlayY);
    Pass(1);
    EXPECT_FALSE(helper->unlockPanel->ActiveSelf());
    EXPECT_TRUE(ui->mainMenu->ActiveSelf());
    window.Tap(PlayX, PlayY);
    Pass(1);
    EXPECT_FALSE(ui->mainMenu->ActiveSelf());
}
