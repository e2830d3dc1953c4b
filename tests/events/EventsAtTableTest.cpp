#include "OnlineTest.h"
#include "table/TableTest.h"

#include "events/challenges/ChallengeManager.h"
#include "events/tournaments/TournamentManager.h"
#include "events/tournaments/TournamentUIHelper.h"
#include "online/play/lobby/CategoryItem.h"
#include "online/play/lobby/CategoryManager.h"
#include "online/play/lobby/OnlineGameMode.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "platform/Clock.h"
#include "platform/records/AnyJson.h"
#include "shop/VipManager.h"
#include "shop/gift/GiftPanelUIHelper.h"
#include "social/messages/MessageManager.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

// Events as players complete them: by actually playing.
class EventsAtTableTest : public AtTable<OnlineTest> {
protected:
    EventsAtTableTest() { Clock::Set(QDateTime(QDate(2026, 5, 8), QTime(9, 0), Qt::UTC)); }

    void Enter()
    {
        Preferences::SetInt(u"level"_s, 4);
        Start(); // the first start only registers the player
        Start();
    }
};

TEST_F(EventsAtTableTest, AChallengeIsPlayedFromTheFirstStepToTheLastReward)
{
    Enter();
    // The server's challenges.
    const auto config = AnyJson(
        Wait([](const auto &done, const auto &failed) { Social::GetAppConfig(done, failed); }).respond.data);
    manager->EventData = Challenge::ReadAll(TextOf(config, "game_event_challenge_data"));
    const auto challenge = ChallengeManager::instance;
    challenge->Init();
    const char *const targets[] = { "60", "1", "3", "1", "100" }; // lower than in a real week
    auto &steps = challenge->activeChallenge->steps;
    ASSERT_EQ(steps.size(), std::size(targets));
    for (size_t step = 0; step < steps.size(); ++step)
        steps[step].win_conditions->front().item_count = QString::fromLatin1(targets[step]);
    manager->Ticket = 100;
    const int coins = manager->Coin;
    for (int games = 0; challenge->challeng_level < int(steps.size()); ++games) {
        ASSERT_LT(games, 12);
        ui->OpenPanel(ui->mainMenu);
        StartGame();
        HokmGameManger::Instance->mainScoreA = HokmGameManger::Instance->mainScoreB = 1; // one hand is left
        ASSERT_TRUE(PlayUntil([this] { return ShowsResult(); }, 300));
        manager->skipPanel = true;
        Pass(12);
        if (challenge->challeng_level == 3) { // a kot can't be forced
            challenge->SkipStep();
            PopupManager::instance->OnSubmit(true);
            Pass(2);
        }
        for (const auto gifts = GiftPanelUIHelper::instance; gifts->giftPanelObj->ActiveSelf(); Step(2))
            gifts->Close();
        Settle();
    }
    EXPECT_EQ(challenge->challenge_complete, 1);
    EXPECT_GT(manager->Coin, coins + 5000);
    EXPECT_TRUE(VipManager::VIP());
}

// At the tournament's own table.
TEST_F(EventsAtTableTest, ATournamentIsPlayedFromTheFirstGameToThePrize)
{
    Enter();
    ASSERT_TRUE(TournamentManager::isTournamentRunning());
    manager->Ticket = 100;
    const auto lobby = OnlineUIManager::Instance;
    lobby->EnterLobby();
    Settle();
    Step(3);
    for (const auto &kind : CategoryManager::Instance->categoryItems) {
        if (kind->categoryType == MapType::Zize)
            kind->Press();
    }
    ASSERT_TRUE(WaitUntil([] { return CategoryManager::Instance->scrollParent->ActiveInScene(); }));
    const auto card = lobby->CardOf(u"Tournament"_s);
    ASSERT_TRUE(card->ActiveInScene());
    card->info->condiotion = 1; // a short game
    card->StartGame();
    ASSERT_TRUE(WaitUntil([] { return UIManager::instance->table->ActiveSelf(); }));
    // Without a reward, a lost game leads straight home. A hand can take longer than one WaitUntil allows.
    const auto isOver = [this] { return ShowsResult() || !UIManager::instance->table->ActiveSelf(); };
    int frame = 0;
    for (int part = 0; part < 12 && !isOver(); ++part) {
        WaitUntil([&] {
            if (++frame % 12 == 0)
                Act();
            return isOver();
        });
    }
    ASSERT_TRUE(isOver());
    const bool hasWon = ui->wonPanel->ActiveSelf();
    manager->skipPanel = true;
    Pass(2);
    Settle();

    const auto view = TournamentUIHelper::instance;
    view->OnClickMainMenuTournamentButton();
    Settle();
    Step(3);
    EXPECT_EQ(view->place, 1);
    EXPECT_EQ(TournamentManager::instance->tournamentBoard.client.GetScore(u"tournament"_s), hasWon ? 30 : 1);
    Clock::Set(Clock::Now().addDays(6));
    Start();
    const auto inbox = MessageManager::Instance;
    inbox->GetMessages();
    Settle();
    Step(2);
    ASSERT_EQ(inbox->messages.size(), 1u);
    const int coins = manager->Coin;
    inbox->shown = inbox->messages.front();
    inbox->OnSelectButton();
    Settle();
    EXPECT_GE(manager->Coin, coins + 50'000);
    TakeLog();
}
