#include "table/TableTest.h"

#include "guide/tutorial/ToturialManager.h"
#include "look/Label.h"
#include "offline/OfflineRoomManager.h"
#include "offline/OfflineUIHelper.h"
#include "offline/cities/Cities.h"
#include "offline/cities/OfflineGameModeInfo.h"
#include "platform/services/Preferences.h"
#include "platform/ui/BackKey.h"
#include "platform/ui/Clips.h"
#include "player/ExpManager.h"
#include "shell/main/GameManager.h"
#include "stage/LazyScreen.h"
#include "table/HandEnd.h"

using namespace Qt::StringLiterals;

class OfflineGameTest : public TableTest {
protected:
    // Plays until the result, and returns home.
    void Finish()
    {
        ASSERT_TRUE(PlayUntil([&] { return ShowsResult(); }));
        Pass(1);
        ASSERT_TRUE(Press(u"Continue"_s));
        Pass(15);
        ASSERT_TRUE(ui->mainMenu->ActiveInScene());
        ASSERT_FALSE(ui->table->ActiveInScene());
    }

    // Sets the scores of a game in progress.
    void SetScores(int ours, int theirs, int ourTricks, int theirTricks)
    {
        game->mainScoreA = ours;
        game->mainScoreB = theirs;
        game->roundScoreA = ourTricks;
        game->roundScoreB = theirTricks;
    }
};

TEST_F(OfflineGameTest, AWinUnlocksTheNextCity)
{
    Open();
    const auto manager = GameManager::instance;
    const int coins = manager->Coin;
    StartGame();
    EXPECT_EQ(manager->Coin, coins - 50);
    EXPECT_EQ(manager->LoseCount, 1) << "it counts as lost until it is won";
    SetScores(1, 0, 6, 0);
    ASSERT_TRUE(PlayUntil([&] { return ShowsResult(); }));
    EXPECT_EQ(manager->Coin, coins + 70) << "he has them even if he closes the game now";
    ASSERT_TRUE(Press(u"Continue"_s));
    ASSERT_TRUE(PlayUntil([&] { return bool(Find(u"Go there"_s)); }, 20));
    EXPECT_EQ(manager->Level, 2);
    EXPECT_EQ(manager->Coin, coins + 70);
    EXPECT_EQ(ui->coin->Text(), "5,070");
    EXPECT_EQ(manager->WinCount, 1);
    EXPECT_EQ(manager->LoseCount, 0);
    ASSERT_TRUE(Press(u"Go there"_s));
    Pass(1);
    ASSERT_TRUE(Press(u"Play for 100"_s));
    EXPECT_TRUE(PlayUntil([&] { return game->gameOn; }, 60));
    EXPECT_EQ(manager->offlineName, "lisbon");
}

TEST_F(OfflineGameTest, ACardCanBeSelectedAtOnceAndPlayedAMomentLater)
{
    Open();
    StartGame();
    while (!game->seats[0].isMyTurn)
        Step();
    const Ref<CardHelper> card = game->Card(HokmAi(*game).ChooseCard().index);
    Pass(1); // until all cards lie still
    card->SetActive(false);
    Step();
    card->SetActive(true);
    for (int tap = 0; tap < 2; ++tap) {
        Step();
        Touch(card);
        EXPECT_TRUE(card->isSelect);
    }
    Pass(0.4);
    Touch(card);
    EXPECT_FALSE(game->seats[0].isMyTurn);
}

TEST_F(OfflineGameTest, ClosingTheGameDuringTheRewardsLosesNothing)
{
    Open();
    StartGame();
    SetScores(1, 0, 6, 0);
    ASSERT_TRUE(PlayUntil([&] { return ShowsResult(); }));
    Pass(1);
    ASSERT_TRUE(Press(u"Continue"_s));
    Pass(0.5f);
    EXPECT_EQ(GameManager::instance->Level, 1) << "the cups are shown first";
    Open();
    Pass(10);
    EXPECT_EQ(GameManager::instance->Level, 2);
}

TEST_F(OfflineGameTest, ClosingTheGameAtItsResultLosesNothing)
{
    Open();
    StartGame();
    SetScores(1, 0, 6, 0);
    ASSERT_TRUE(PlayUntil([&] { return ShowsResult(); }));
    for (int start = 0; start < 2; ++start) {
        Open();
        Pass(10);
        EXPECT_EQ(GameManager::instance->Coin, 5070);
        EXPECT_EQ(GameManager::instance->Level, 2);
        EXPECT_EQ(GameManager::instance->WinCount, 1);
    }
}

TEST_F(OfflineGameTest, ALostGameIsFollowedByAnother)
{
    Open();
    const auto manager = GameManager::instance;
    StartGame();
    SetScores(0, 1, 0, 6);
    ASSERT_NO_FATAL_FAILURE(Finish());
    EXPECT_EQ(manager->Coin, 4950);
    EXPECT_EQ(manager->LoseCount, 1);
    EXPECT_EQ(manager->Level, 2) << "the first game always gives a level";
    StartGame();
    EXPECT_EQ(game->mainScoreA + game->mainScoreB, 0);
    ASSERT_NO_FATAL_FAILURE(Finish());
}

TEST_F(OfflineGameTest, TheGameContinuesAtTheLastLevel)
{
    Preferences::SetInt(u"level"_s, int(ExpManager::Levels().size()) - 1);
    Open();
    StartGame();
    SetScores(1, 0, 6, 0);
    ASSERT_NO_FATAL_FAILURE(Finish());
    StartGame();
}

// During the draw for the hakem, the deal, the choice of trumps and a trick.
TEST_F(OfflineGameTest, ThePlayerMayLeaveAtAnyTime)
{
    Open();
    for (const double seconds : { 0.7, 1.5, 2.5, 4.0, 6.0, 9.0, 13.0, 17.0 }) {
        ASSERT_TRUE(Press(u"Play"_s));
        Press(u"Give it up"_s);
        ASSERT_TRUE(Press(u"Play for 50"_s));
        Press(u"I know them"_s);
        PlayUntil([] { return false; }, seconds);
        BackKey::Press();
        Step();
        ASSERT_TRUE(Press(u"Leave"_s)) << seconds;
        EXPECT_TRUE(ui->mainMenu->ActiveInScene()) << seconds;
        EXPECT_FALSE(game->gameOn);
    }
    ASSERT_TRUE(Press(u"Play"_s));
    Press(u"Give it up"_s);
    ASSERT_TRUE(Press(u"Play for 50"_s));
    ASSERT_TRUE(PlayUntil([&] { return game->gameOn; }, 60));
    for (const HokmSeat &seat : game->seats)
        EXPECT_EQ(seat.cards.size(), 13u);
}

TEST_F(OfflineGameTest, AKotEndsWithItsGame)
{
    Open();
    StartGame();
    const auto &kot = game->hokmUIHelper->kotMoment;
    ASSERT_TRUE(PlayUntil([&] {
        SetScores(0, 0, std::max(game->roundScoreA, 6), 0);
        return kot->ActiveInScene();
    }));
    game->EndGame(false);
    OfflineRoomManager::ResetRejoinProperties();
    StartGame();
    EXPECT_FALSE(kot->ActiveInScene());
}

TEST_F(OfflineGameTest, AGameNeedsItsFeeAndStartsOnce)
{
    Open();
    GameManager::instance->Coin = 49;
    ASSERT_TRUE(Press(u"Play"_s));
    ASSERT_TRUE(Press(u"Play for 50"_s));
    ASSERT_TRUE(Press(u"I know them"_s));
    Pass(2);
    EXPECT_FALSE(ui->table->ActiveInScene());
    ASSERT_TRUE(ui->notEnoughMoney->ActiveInScene());
    ASSERT_TRUE(Press(u"Not now"_s));
    GameManager::instance->Coin = 500;
    for (int i = 0; i < 5; ++i)
        Press(u"Play for 50"_s);
    Pass(5);
    EXPECT_EQ(GameManager::instance->Coin, 450);
}

TEST_F(OfflineGameTest, EscapeClosesTheChoiceOfRulesWithoutStartingAGame)
{
    Open();
    const auto escape = [&] {
        BackKey::Press();
        Pass(1);
        EXPECT_TRUE(ui->gameMode->ActiveInScene());
        EXPECT_EQ(GameManager::instance->Coin, 5000);
    };
    ASSERT_TRUE(Press(u"Play"_s));
    Pass(1);
    ASSERT_TRUE(Press(u"Play for 50"_s));
    ASSERT_TRUE(Find(u"Show me"_s));
    escape();
    Preferences::Remove(u"hokm_tutorial"_s);
    ASSERT_TRUE(Press(u"Play for 50"_s));
    ASSERT_TRUE(Press(u"Show me"_s));
    ASSERT_TRUE(Find(u"Next"_s));
    escape();
    EXPECT_FALSE(Find(u"Next"_s));
    ASSERT_TRUE(Press(u"Play for 50"_s));
    EXPECT_TRUE(PlayUntil([&] { return game->gameOn; }, 60));
}

// As many hands as a game needs: one is lucky at random after the first, which always is.
TEST_F(OfflineGameTest, LuckIsDrawnAgainForEachHand)
{
    Open();
    for (const bool chosen : { true, false }) {
        const auto manager = GameManager::instance;
        ui->ResetLucky(chosen);
        manager->StartNewGAme(0);
        Pass(3);
        EXPECT_TRUE(manager->isLucky) << "a beginner always is";
        int lucky = 0;
        for (int hand = 0; hand < 100; ++hand) {
            manager->CheckForLucky();
            lucky += manager->isLucky;
        }
        EXPECT_EQ(lucky < 100, chosen) << lucky;
        EXPECT_GT(lucky, 20);
        game->EndGame(false);
    }
}

TEST_F(OfflineGameTest, RedAndBlackSuitsAlternateInTheHand)
{
    Open();
    StartGame();
    Pass(1);
    std::vector<int> places;
    for (const auto &card : game->hokmUIHelper->players[0]->hand->Cards())
        places.push_back(
            QStringList{ u"Del"_s, u"Pik"_s, u"Khesht"_s, u"Gishniz"_s }.indexOf(NameOf(card->khal)));
    EXPECT_TRUE(std::ranges::is_sorted(places)) << ::testing::PrintToString(places);
    EXPECT_TRUE(std::ranges::is_sorted(game->seats[0].cards, {}, &PlayingCard::index))
        << "the order of the rules is unchanged";
}

// Whichever cards are thrown and however they fall, no card of a trick covers another's corner.
TEST_F(OfflineGameTest, EveryCardOfATrickIsReadable)
{
    Open();
    StartGame();
    int hidden = 0, tricks = 0;
    const auto look = [&] {
        const auto cards = game->hokmUIHelper->TrickCards();
        const bool rests = std::ranges::none_of(cards, [](const auto &card) { return card->IsMoving(); });
        if (cards.size() != 4 || !rests || cards[0]->ScenePosition() == cards[1]->ScenePosition())
            return;
        ++tricks;
        for (size_t below = 0; below < 4; ++below) {
            const QPointF corner = cards[below]->mapToScene({ 30, 40 });
            for (size_t above = below + 1; above < 4; ++above)
                hidden += cards[above]->contains(cards[above]->mapFromScene(corner));
        }
    };
    PlayUntil([&] {
        look();
        return ShowsResult();
    });
    EXPECT_GT(tricks, 10);
    EXPECT_EQ(hidden, 0);
}

class FirstGameTest : public OfflineGameTest {
protected:
    // The hint that is shown to a new player.
    Ref<Button> Hint()
    {
        for (const auto &hint : Scenes::Stage().FindAll<Button>()) {
            if (hint->property("tipAt").isValid() && hint->ActiveInScene())
                return hint;
        }
        return nullptr;
    }
    QString Told()
    {
        const auto hint = Hint();
        return hint ? hint->property("en").toString() : QString();
    }

    // Like PlayUntil, but reads the hints first.
    void ReadAndPlayUntil(const std::function<bool()> &isMet, QStringList &told)
    {
        int reads = 0;
        for (int frame = 0; !isMet(); ++frame) {
            ASSERT_LT(frame, 1800 * GameTime::FramesPerSecond);
            const QString now = Told();
            const bool isNew = !now.isEmpty() && (told.isEmpty() || told.last() != now);
            reads = isNew ? 7 * GameTime::FramesPerSecond : now.isEmpty() ? 0 : reads - 1;
            if (isNew)
                told.append(now);
            if (reads <= 0 && frame % 6 == 0)
                Act();
            Step();
        }
    }
};

// Plays like somebody who has never seen the game: reads the hints and follows them.
TEST_F(FirstGameTest, ExplainsItself)
{
    Open();
    ASSERT_TRUE(Told().contains(u"Tap Play"_s));
    ASSERT_TRUE(Press(u"Play"_s));
    Pass(1);
    ASSERT_TRUE(Told().contains(u"Tap the yellow button"_s));
    ASSERT_TRUE(Press(u"Play for 50"_s));
    ASSERT_TRUE(Press(u"Show me"_s));
    int pages = 1;
    while (Press(u"Next"_s))
        ++pages;
    EXPECT_EQ(pages, 6);
    ASSERT_TRUE(Press(u"Done"_s));
    QStringList told;
    ASSERT_NO_FATAL_FAILURE(ReadAndPlayUntil([&] { return ShowsResult(); }, told));
    const QString all = told.join(u'\n');
    for (const char *const said : { "first ace", "You're the hakem", "Tap a card", "Play the same suit",
                                    "You have none of this suit", "Your team has won" })
        EXPECT_TRUE(all.contains(QLatin1StringView(said))) << said;
    EXPECT_EQ(told.removeDuplicates(), 0) << "only once";

    Open();
    EXPECT_EQ(Told(), QString());
}

class KnownRulesTest : public FirstGameTest, public testing::WithParamInterface<bool> {};

// Only how a card is played is explained, whether the player leads or follows. Nothing comes back after a
// restart.
TEST_P(KnownRulesTest, AreNotExplained)
{
    const bool leads = GetParam();
    do {
        Preferences::RemoveAll();
        Preferences::SetInt(u"rule_ver"_s, 1);
        Open();
        GameManager::instance->Level = leads ? 1 : 2; // a beginner is always the hakem
        GameManager::instance->Lucky = 0;
        ASSERT_NO_FATAL_FAILURE(StartGame());
    } while ((game->hakemNum == 0) != leads);
    QStringList told;
    ASSERT_NO_FATAL_FAILURE(
        ReadAndPlayUntil([&] { return game->gameOn && game->seats[0].cards.size() == 12; }, told));
    EXPECT_EQ(told, QStringList(u"Your turn! Tap a card to lift it, and again to play it."_s));

    told.clear();
    Open();
    EXPECT_EQ(Told(), QString());
    ASSERT_TRUE(Press(u"Play"_s));
    Pass(1);
    ASSERT_TRUE(Press(u"Continue"_s));
    ASSERT_NO_FATAL_FAILURE(ReadAndPlayUntil([&] { return ShowsResult(); }, told));
    EXPECT_EQ(told, QStringList());
}

INSTANTIATE_TEST_SUITE_P(, KnownRulesTest, testing::Bool());

TEST_F(FirstGameTest, ALessonIsRepeatedUntilItIsReadOrClosed)
{
    Open();
    Preferences::SetInt(u"hokm_tutorial"_s, 1); // he closed the question without an answer
    StartGame();
    const auto follow = [&] { return Told().contains(u"Play the same suit"_s); };
    for (int times = 0; times < 2; ++times) { // too fast for him to have read it
        ASSERT_TRUE(PlayUntil(follow));
        ASSERT_TRUE(PlayUntil([&] { return !follow(); }, 3));
    }
    ASSERT_TRUE(PlayUntil(follow));
    const Ref<Button> hint = Hint();
    Pass(0.5);
    Touch(*hint, { hint->width() / 2, hint->height() / 2 });
    EXPECT_FALSE(PlayUntil(follow, 60));
}

TEST_F(FirstGameTest, ATrumpIsRecommendedOnlyIfThePlayerHasOne)
{
    Open();
    Preferences::SetInt(u"hokm_tutorial"_s, 1);
    StartGame();
    const auto isRecommended = [&] { return Told().contains(u"A trump wins the trick"_s); };
    ASSERT_TRUE(PlayUntil(isRecommended));
    std::erase_if(game->seats[0].cards, [&](const PlayingCard &card) { return game->IsTrump(card); });
    Step();
    EXPECT_FALSE(isRecommended());
}

TEST_F(OfflineGameTest, TheFirstTapOnTheLuckyCardsOnlyExplainsThem)
{
    Open();
    const auto manager = GameManager::instance;
    manager->Lucky = 3;
    ASSERT_TRUE(Press(u"Play"_s));
    Pass(1);
    const auto touchLucky = [&] { Touch(*Cities::instance->page->Screen(), { 540, 56 }); };
    const bool before = manager->isLucky;
    touchLucky();
    Pass(1);
    EXPECT_EQ(manager->isLucky, before);
    ASSERT_TRUE(Press(u"OK"_s));
    touchLucky();
    EXPECT_NE(manager->isLucky, before);
}

TEST_F(OfflineGameTest, ALockedCityHasAButtonToTheUnlockedOnes)
{
    Open();
    OfflineUIHelper::Instance->GoToCity(Cities::instance->currentOfflineGameModeInfo.at(4)->index);
    Pass(2);
    ASSERT_EQ(SnapScrollManager::LastActiveIndex(0), 4);
    ASSERT_TRUE(Press(u"You're at level 1. Back to your city"_s));
    Pass(2);
    EXPECT_EQ(SnapScrollManager::LastActiveIndex(0), 0);
    EXPECT_FALSE(Find(u"You're at level 1. Back to your city"_s));
}

TEST_F(OfflineGameTest, TheKeyboardLeadsToTheTable)
{
    Open();
    const auto press = [&](Qt::Key key) {
        QTest::keyClick(&window, key);
        Pass(1);
    };
    ui->OpenPopup(ui->exitPanel);
    press(Qt::Key_Return);
    EXPECT_TRUE(ui->exitPanel->ActiveSelf()) << "it has no main button, and those below can't be reached";
    press(Qt::Key_Escape);
    press(Qt::Key_Return);
    ASSERT_TRUE(ui->gameMode->ActiveInScene());
    const int city = SnapScrollManager::LastActiveIndex(0);
    press(Qt::Key_Left); // Persian starts at the right
    EXPECT_EQ(SnapScrollManager::LastActiveIndex(0), city + 1);
    press(Qt::Key_Return);
    EXPECT_FALSE(Find(u"Show me"_s)) << "a locked city doesn't open its neighbour";
    press(Qt::Key_Right);
    EXPECT_EQ(SnapScrollManager::LastActiveIndex(0), city);
    press(Qt::Key_Return);
    ASSERT_TRUE(Find(u"Show me"_s));
    press(Qt::Key_Return);
    const auto rules = ToturialManager::instance;
    const int last = rules->pageCount - 1;
    for (int page = 1; page <= last + 1; ++page) {
        press(Qt::Key_Left);
        EXPECT_EQ(rules->page, std::min(page, last));
    }
    press(Qt::Key_Right);
    EXPECT_EQ(rules->page, last - 1);
    press(Qt::Key_Return);
    press(Qt::Key_Return);
    EXPECT_TRUE(ui->table->ActiveInScene());
}
