#include "WindowTest.h"

#include "look/VFXManager.h"

class PopupTest : public WindowTest {};

// The panel is 620 wide and 420 high, and centred. In Persian its close button is on the left.
TEST_F(PopupTest, ClosesByItsButtonOrATapOutside)
{
    for (const auto &[x, y, closes] :
         { std::tuple{ 99, 484, true }, { 20, 1200, true }, { 360, 600, false } }) {
        Load<SceneObject>("Popups");
        const auto popup = Scenes::Stage().findChild<SceneObject *>("popup");
        Pass(0.5);
        Tap(x, y);
        EXPECT_EQ(popup->ActiveSelf(), !closes) << x << ", " << y;
    }
}

// Reopening it gives the same blurred background.
TEST_F(PopupTest, TheBlurredBackgroundFollowsTheWindowAndTheSettings)
{
    Load<SceneObject>("Popups");
    Pass(5); // the toast is gone
    const auto popup = Scenes::Stage().findChild<SceneObject *>("popup");
    const std::function<void()> changes[] = { [] { VFXManager::SetCurrentVFXMode(VFXMode::High); },
                                              [this] {
                                                  window.resize(1366, 768);
                                                  QCoreApplication::processEvents();
                                                  window.Sharpen();
                                              },
                                              [] { VFXManager::SetCurrentVFXMode(VFXMode::Low); } };
    QImage before = window.grabWindow();
    for (const auto &change : changes) {
        change();
        QCoreApplication::processEvents();
        const QImage followed = window.grabWindow();
        EXPECT_NE(followed, before);
        popup->SetActive(false);
        popup->SetActive(true);
        Pass(1);
        before = window.grabWindow();
        EXPECT_EQ(followed, before);
    }
}
