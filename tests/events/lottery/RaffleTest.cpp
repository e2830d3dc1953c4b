#include "MainSceneTest.h"

#include "core/config/AppData.h"
#include "events/challenges/ChallengeManager.h"
#include "events/challenges/UIChallenge.h"
#include "events/leaderboards/HonorCupHelper.h"
#include "events/lottery/ChallengeLotteryPlayerHelper.h"
#include "events/lottery/ChallengeLotteryPlayersController.h"
#include "events/lottery/ChallengeLotteryUIHelper.h"
#include "localserver/Database.h"
#include "look/Rows.h"
#include "platform/Clock.h"
#include "platform/records/AnyJson.h"
#include "stage/LazyScreen.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

class RaffleTest : public MainSceneTest {
protected:
    static inline const QDateTime week{ QDate(2026, 5, 14), QTime(9, 0),
                                        Qt::UTC }; // while cups bring chances
    static constexpr char Uid[] = "cups_2941";

    void Begin()
    {
        const auto config = AnyJson(Wait([](const auto &done, const auto &failed) {
                                        Social::GetAppConfig(done, failed);
                                    }).respond.data);
        manager->EventData = Challenge::ReadAll(TextOf(config, "game_event_challenge_data"));
        ChallengeManager::instance->Init();
    }

    static QString Act(const OtherPlayer &player, const QString &action, int step, int cup, int page = 0)
    {
        return player.Ask(u"action_challenge_progress"_s,
                          { { u"action"_s, action },
                            { u"challenge_id"_s, QString::fromLatin1(Uid) },
                            { u"step"_s, QString::number(step) },
                            { u"cup_id"_s, QString::number(cup) },
                            { u"winner_page"_s, QString::number(page) },
                            { u"participant_page"_s, QString::number(page) } });
    }
};

TEST_F(RaffleTest, TheServerDrawsAWinnerAmongTheParticipants)
{
    Clock::Set(week);
    const OtherPlayer sara(u"sara"_s), omid(u"omid"_s);
    EXPECT_EQ(Act(sara, u"Chance"_s, 1, 1), u"not done"_s);
    Act(sara, u"Start"_s, 0, 0);
    EXPECT_EQ(Act(sara, u"Chance"_s, 1, 3), u"no raffle"_s) << "another step's cup";
    for (int i = 0; i < 4; ++i)
        EXPECT_EQ(Act(sara, u"Chance"_s, 1, 1), QString());
    EXPECT_EQ(Act(sara, u"Chance"_s, 1, 1), u"no more chances"_s);

    auto told = AnyJson(Act(omid, u"GetWinners"_s, 0, 0));
    EXPECT_TRUE(told.at("winners").empty());
    EXPECT_EQ(told.at("total_lottery_participants"), 1);
    ASSERT_EQ(told.at("participants").size(), 1);
    EXPECT_EQ(told.at("participants")[0].at("challenge_rewards_with_chance").at("1"), 4);
    EXPECT_TRUE(AnyJson(Act(omid, u"GetWinners"_s, 0, 0, 1)).at("participants").empty());

    Clock::Set(week.addDays(6));
    EXPECT_EQ(Act(omid, u"Chance"_s, 0, 1), u"no raffle"_s);
    for (int i = 0; i < 2; ++i) {
        told = AnyJson(Act(omid, u"GetWinners"_s, 0, 0));
        ASSERT_EQ(told.at("winners").size(), 1);
        EXPECT_EQ(told.at("winners")[0].at("client_id"), sara.id.toStdString());
    }
    EXPECT_EQ(AnyJson(sara.Ask(u"getMessages"_s)).size(), 1);
}

TEST_F(RaffleTest, ACupGivesAChanceInTheRaffle)
{
    Preferences::SetInt(u"level"_s, 4);
    Clock::Set(week);
    Start();
    Begin();
    const auto challenge = ChallengeManager::instance;
    ASSERT_TRUE(challenge->IsLotteryChallenge());
    VexaServices::Setting().useHttpRetry = false;
    server.RespondWith(u"action_challenge_progress"_s, 500); // the second step reports the first one again
    challenge->CheckChallengeWinConditions(u"exp"_s, 100);
    Pass(2);
    Settle();
    TakeLog();
    challenge->CheckChallengeWinConditions(u"play_13"_s, 15);
    EXPECT_TRUE(Preferences::Text(u"owed_challenge_steps"_s).contains(u"Chance"_s))
        << "otherwise closing the game early loses it";
    Pass(2);
    Settle();
    ASSERT_EQ(challenge->challeng_level, 2);
    manager->Ticket = 100;
    server.Fail(u"action_challenge_progress"_s, Fault::Drop);
    for (const int left : { 100, 90 }) { // the second attempt completes the first one, which got no response
        challenge->BuyExtraLotteryChance(1);
        PopupManager::instance->OnSubmit(true);
        Settle();
        Step(2);
        EXPECT_EQ(manager->Ticket, left);
    }
    TakeLog();
    EXPECT_EQ(*Server::Database::One<int>("SELECT chances FROM raffle_chances WHERE player = ?", Mine().id),
              2);
    EXPECT_EQ(challenge->ExtraChancesOf(1).bought, 1);
    EXPECT_EQ(challenge->ExtraChancesOf(1).price, 15);

    Clock::Set(week.addDays(6));
    Pass(2);
    EXPECT_TRUE(challenge->challengeUI->isShown) << "its button leads to the raffle now";
    AppData::Load(uR"({"admin_telegram_url": "https://t.me/makers"})"_s);
    challenge->challengeUI->OnClickChallengeButton();
    Settle();
    Step(3);
    const auto raffle = challenge->challengeUI->challengeLotteryUIHelper;
    ASSERT_TRUE(raffle->challengeLotteryPanelObj->ActiveSelf());
    EXPECT_TRUE(raffle->isDrawn);
    EXPECT_TRUE(raffle->canClaim);
    EXPECT_EQ(raffle->challengeLotteryPlayersController->data.size(), 1u);
    EXPECT_TRUE(raffle->cupRewards.at(2)->ActiveSelf());
    EXPECT_EQ(raffle->playerInfo->honorCupsParent->Children().size(), 1u);
}

TEST_F(RaffleTest, ACupGivesOneChanceEvenIfTheGameWasKilled)
{
    Preferences::SetInt(u"level"_s, 4);
    Clock::Set(week);
    Start();
    Begin();
    const auto challenge = ChallengeManager::instance;
    challenge->CheckChallengeWinConditions(u"exp"_s, 100);
    Pass(2);
    Settle();
    ASSERT_EQ(challenge->challeng_level, 1);
    ui->OpenPanel(ui->mainMenu);
    ui->mainMenu->SetActive(false); // at a table
    challenge->CheckChallengeWinConditions(u"play_13"_s, 15);
    Settle();
    Preferences::SetText(u"appConfig"_s, Wait([](const auto &done, const auto &failed) {
                                             Social::GetAppConfig(done, failed);
                                         }).respond.data);
    Start();
    Pass(2);
    Settle();
    ASSERT_EQ(ChallengeManager::instance->challeng_level, 2);
    EXPECT_EQ(*Server::Database::One<int>("SELECT chances FROM raffle_chances WHERE player = ?", Mine().id),
              1);
}
