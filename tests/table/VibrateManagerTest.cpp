#include "MainSceneTest.h"

#include "platform/services/NativeBridge.h"
#include "platform/ui/Toggle.h"
#include "table/VibrateManager.h"

using namespace Qt::StringLiterals;

class VibrateManagerTest : public MainSceneTest {
protected:
    ~VibrateManagerTest() override { NativeBridge::Add(u"vibrator"_s, nullptr); }
};

TEST_F(VibrateManagerTest, ThePhoneVibratesUnlessThatIsSwitchedOff)
{
    int buzzes = 0;
    NativeBridge::Add(u"vibrator"_s, [&](const QString &, const QStringList &) {
        ++buzzes;
        return QString();
    });
    Start();
    ui->OpenPopup(ui->inGameSetting);
    Step();
    const auto menu = ui->FindAll<VibrateManager>().at(0);
    EXPECT_TRUE(menu->canVibrate);
    for (const int expected : { 1, 1, 2 }) {
        VibrateManager::Vibrate();
        EXPECT_EQ(buzzes, expected);
        menu->toggle->Press();
    }
}
