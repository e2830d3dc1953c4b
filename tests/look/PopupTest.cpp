#include "WindowTest.h"

class PopupTest : public WindowTest {};

// The panel is 620 wide and 420 high, in the middle; in Persian its cross is at the left.
TEST_F(PopupTest, ClosesByItsCrossAndBesideIt)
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
