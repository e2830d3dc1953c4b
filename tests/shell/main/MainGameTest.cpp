#include "WindowTest.h"

#include "feed/CinemaManager.h"
#include "offline/cities/Cities.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "platform/ui/Button.h"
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

// Whatever comes and goes in an evening. Only the passing shortcuts may move.
TEST_F(MainGameTest, HomeKeepsItsPlaces)
{
    const auto ui = Load<UIManager>("MainGame");
    const auto places = [&] {
        Step(3);
        std::vector<QPointF> places;
        for (const auto &button : ui->mainMenu->FindAll<Button>()) {
            if (button->ActiveSelf() && button->parentItem() != ui->passingShortcuts.OrNull())
                places.push_back(button->mapToScene({}));
        }
        return places;
    };
    const auto offer = [&](bool everything) {
        for (const auto &button : ui->passingShortcuts->Children())
            button->SetActive(everything);
    };
    const auto lobby = OnlineUIManager::Instance;
    const auto before = places();
    const struct {
        const char *what;
        std::function<void()> happens;
    } cases[] = {
        { "everything is offered", [&] { offer(true); } },
        { "everything is used up", [&] { offer(false); } },
        { "the feed is loaded", [] { CinemaManager::Instance->available = true; } },
        { "online play is locked", [&] { lobby->levelNeed = 4; } },
        { "online play opens", [&] { lobby->levelNeed = 0; } },
        { "it is under maintenance", [&] { lobby->online = false; } },
    };
    for (const auto &each : cases) {
        each.happens();
        EXPECT_EQ(places(), before) << each.what;
    }
}
