#include "OnlineTest.h"

#include "events/tournaments/TournamentBoosterHelper.h"
#include "events/tournaments/TournamentBoosterManager.h"
#include "events/tournaments/TournamentBoosterUIHelper.h"
#include "events/tournaments/TournamentManager.h"
#include "events/tournaments/TournamentUIHelper.h"
#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "hokm/rooms/RoomRoundData.h"
#include "look/Caption.h"
#include "look/Phrase.h"
#include "look/Rows.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "platform/Clock.h"
#include "platform/records/AnyJson.h"
#include "platform/ui/Picture.h"
#include "player/ClientData.h"
#include "player/SentPresents.h"
#include "shop/ShopManager.h"
#include "social/messages/MessageManager.h"
#include "stage/LazyScreen.h"

using namespace Qt::StringLiterals;

TEST(TournamentTimeTest, ItRunsBetweenItsTwoTimes)
{
    using enum TournamentState;
    const auto at = [](int hour) { return QDateTime(QDate(2026, 5, 7), QTime(hour, 0)); };
    EXPECT_EQ(TournamentManager::StateAt(at(1), at(2), at(4)), PreStart);
    EXPECT_EQ(TournamentManager::StateAt(at(2), at(2), at(4)), std::nullopt);
    EXPECT_EQ(TournamentManager::StateAt(at(3), at(2), at(4)), Running);
    EXPECT_EQ(TournamentManager::StateAt(at(5), at(2), at(4)), End);
    EXPECT_EQ(TournamentManager::StateAt({}, at(2), at(4)), std::nullopt);
}

TEST(TournamentBoosterTest, ItsDurationsAreTexts)
{
    const std::pair<float, QString> durations[] = { { 1.5f, u"Booster for 1 h 30 min"_s },
                                                    { 0.25f, u"Booster for 15 min"_s },
                                                    { 0.1f, u"Booster for 6 min"_s },
                                                    { 24, u"Booster for 24 h"_s },
                                                    { -1, QString() } };
    for (const auto &[hours, words] : durations)
        EXPECT_EQ(TournamentBoosterHelper::GetBoosterDurationInString(hours).en, words);
    const std::pair<int, QString> left[] = {
        { 3725, u"You have 1 hour, 2 minutes and 5 seconds left on your booster"_s },
        { 125, u"You have 2 minutes and 5 seconds left on your booster"_s },
        { 45, u"You have 45 seconds left on your booster"_s },
    };
    for (const auto &[seconds, words] : left)
        EXPECT_EQ(TournamentBoosterUIHelper::GetRemainingBoosterTimeInString(seconds).en, words);
}

class TournamentTest : public OnlineTest {
protected:
    static void GoTo(double day) { Clock::Set(begin.addSecs(qint64(day * 24 * 3600))); }

    static nlohmann::json Board(const OtherPlayer &player)
    {
        return AnyJson(player.Ask(u"getLeaderboard"_s, { { u"type"_s, u"tournament"_s } }));
    }
    static QString Score(const OtherPlayer &player, int points)
    {
        return player.Ask(u"leaderboard_score"_s, { { u"leaderboard_name"_s, u"tournament"_s },
                                                    { u"score"_s, QString::number(points) } });
    }
    static int Letters(const OtherPlayer &player)
    {
        return int(AnyJson(player.Ask(u"getMessages"_s)).size());
    }

    // Plays at a table for 100 coins. Returns the player's points when he sees the result.
    int PlayOnline(bool wins)
    {
        const auto leader = OnlineHokmHelper::Instance;
        const auto map = std::make_shared<OnlineGameModeInfo>();
        map->id = u"Thailand"_s;
        map->pay = 100;
        map->playersCount = 4;
        map->tournamentRewardPercent = 10;
        OnlineEntry::Current().map = map;
        std::vector<RoomOnlinePlayer> people(4);
        for (int seat = 0; seat < 4; ++seat)
            people[seat].PlayerId = seat ? u"p%1"_s.arg(seat) : Mine().id;
        RoomMetaData room;
        room.RoomCondition = 3;
        leader->StartTask(leader->InitStartGame(room, people));
        Pass(5);
        const RoomRoundData round{ .TeamARoundScore = wins ? 3 : 0, .TeamBRoundScore = wins ? 0 : 3 };
        leader->StartTask(leader->EndGame(room, round, { people }, {}, {}));
        Pass(1);
        EXPECT_TRUE((wins ? ui->wonPanel : ui->lostPanel)->ActiveSelf());
        Settle();
        const int points = *Server::Database::One<int>(
            "SELECT score FROM board_scores WHERE board = 'tournament' AND player = ?", Mine().id);
        manager->skipPanel = true;
        Pass(2);
        Settle();
        return points;
    }

    static inline const QDateTime begin{ QDate(2026, 5, 7), QTime(0, 0), Qt::UTC }; // start of its week
};

TEST_F(TournamentTest, TheServerLimitsPointsAndPaysOnce)
{
    const OtherPlayer sara(u"sara"_s), omid(u"omid"_s);
    GoTo(0.3);
    EXPECT_EQ(Score(sara, 10), u"no points"_s);
    GoTo(2);
    Score(sara, 10);
    Score(sara, 20);
    Score(omid, 1'000'000);
    const auto bought = [](const OtherPlayer &player, const char *points) {
        Server::Due::AddAll(player.id, { { { "item", "tournament_point" }, { "item_count", points } } });
    };
    bought(omid, "1200");
    Score(omid, 1200);
    Score(omid, 1200);
    auto board = Board(sara);
    ASSERT_EQ(board.at("board").size(), 2);
    EXPECT_EQ(board.at("board")[0].at("score"), 50 + 1200 + 50); // 50 at most per game, and 1200 bought
    EXPECT_EQ(board.at("board")[1].at("score"), 30);
    EXPECT_EQ(board.at("pos"), 1);
    EXPECT_EQ(Letters(sara), 0);

    GoTo(6.6);
    EXPECT_EQ(Score(sara, 10), u"no points"_s);
    for (int i = 0; i < 2; ++i)
        EXPECT_EQ(Board(sara).at("board").size(), 2);
    GoTo(8);
    EXPECT_TRUE(Board(omid).at("board").empty());
    EXPECT_EQ(Letters(sara), 1);
    EXPECT_EQ(Letters(omid), 1);
}

TEST_F(TournamentTest, ALargeDonationBringsAllAnnouncedPoints)
{
    const OtherPlayer sara(u"sara"_s), omid(u"omid"_s);
    GoTo(2);
    Server::Due::Add(sara.id, u"coin_donate"_s, 22'000);
    EXPECT_EQ(sara.Ask(u"send_donate_gift"_s, { { u"client_id"_s, omid.id },
                                                { u"type"_s, u"profile"_s },
                                                { u"donation_type"_s, u"2"_s },
                                                { u"amount"_s, u"20000"_s } }),
              QString());
    Score(sara, 100);
    EXPECT_EQ(Board(sara).at("board")[0].at("score"), 100);
}

TEST_F(TournamentTest, PointsBeforeTheFirstResponseAreCounted)
{
    const OtherPlayer sara(u"sara"_s);
    const auto score = [] {
        const auto mine = Server::Database::One<int>(
            "SELECT score FROM board_scores WHERE board = 'tournament' AND player = ?", Mine().id);
        return mine ? *mine : 0;
    };
    GoTo(2);
    server.RespondWith(u"getLeaderboard"_s, 503);
    Start();
    TournamentManager::instance->SetScoreWithoutPercent(7, u"Shop_Coin"_s, true); // paid for before the start
    manager->CoinDonate = 2000;
    server.RespondWith(u"send_donate_gift"_s, 503);
    SentPresents::Send({ .receiver = sara.id,
                         .amount = 2000,
                         .type = DonationType::Coin,
                         .from = DonateGiftCardType::Profile },
                       u"playerDonate"_s, nullptr, nullptr);
    Settle();
    Step(2);
    EXPECT_EQ(score(), 0);
    for (int start = 0; start < 2; ++start) {
        Start();
        Pass(1);
        Settle();
        EXPECT_EQ(score(), 7 + 10);
    }
    TakeLog();
}

TEST_F(TournamentTest, ReportsOfPointsAreLimitedPerHour)
{
    const OtherPlayer sara(u"sara"_s);
    GoTo(2);
    int counted = 0;
    while (counted < 100 && Score(sara, 1).isEmpty())
        ++counted;
    EXPECT_EQ(counted, 30);
    GoTo(2.05);
    EXPECT_EQ(Score(sara, 1), QString());
}

TEST_F(TournamentTest, BoostersAddUp)
{
    const OtherPlayer sara(u"sara"_s);
    GoTo(2);
    const auto add = [&](const QString &hours, const QString &multiplier) {
        const QString value = hours + u'_' + multiplier;
        Server::Due::AddAll(sara.id,
                            { { { "item", "tournament_booster" }, { "item_count", value.toStdString() } } });
        const auto told = AnyJson(sara.Ask(
            u"action_tournament_booster"_s,
            { { u"action"_s, u"set"_s }, { u"duration"_s, hours }, { u"multiplier"_s, multiplier } }));
        return std::pair<double, double>(told.at("remaining_hours"), told.at("multiplier"));
    };
    using Booster = std::pair<double, double>;
    EXPECT_EQ(add(u"24"_s, u"1.5"_s), Booster(24, 1.5));
    EXPECT_EQ(add(u"10"_s, u"1.5"_s), Booster(34, 1.5));
    EXPECT_EQ(add(u"1"_s, u"2"_s), Booster(18, 2)) << "34 hours at 1.5 are worth 17 at 2";
    EXPECT_EQ(add(u"2"_s, u"1.5"_s), Booster(19, 2));
    const auto shown = FromDocument<client_data>(sara.Ask(u"getUserProfile"_s));
    EXPECT_EQ(shown.TournamentBooster.Multiplier, 2) << "it is visible on his profile";
}

TEST_F(TournamentTest, RunsFromTheAnnouncementToThePrize)
{
    Preferences::SetInt(u"level"_s, 4);
    GoTo(0.4);
    Start();
    Start(); // the first start only registers the player
    const auto tournament = TournamentManager::instance;
    const auto view = TournamentUIHelper::instance;
    const auto open = [&] {
        view->OnClickMainMenuTournamentButton();
        Settle();
        Step(3);
    };
    open();
    EXPECT_EQ(tournament->tournamentState, TournamentState::PreStart);
    EXPECT_TRUE(view->tournamentInfoPanelObj->ActiveSelf());

    GoTo(0.51); // it starts by itself
    Pass(2);
    Settle();
    EXPECT_TRUE(TournamentManager::isTournamentRunning());
    Step(3);
    EXPECT_TRUE(view->leaderBoardPanelObj->ActiveSelf()) << "it opens for a player who waited";
    EXPECT_EQ(PlayOnline(true), 10);
    EXPECT_EQ(PlayOnline(false), 10 + 2);
    open();
    ASSERT_TRUE(view->leaderBoardPanelObj->ActiveSelf());
    EXPECT_EQ(tournament->tournamentBoard.client.GetScore(u"tournament"_s), 10 + 2);
    EXPECT_EQ(view->place, 1);
    EXPECT_EQ(view->leaderBoardMembersParent->Children().size(), 1u);
    auto told = Board(OtherPlayer(u"omid"_s));
    told.erase("board");
    server.RespondWith(u"getLeaderboard"_s, 200,
                       QByteArray::fromStdString(nlohmann::json{ { "data", told.dump() } }.dump()));
    ui->OpenPanel(ui->mainMenu);
    open();
    EXPECT_FALSE(view->leaderBoardPanelObj->ActiveSelf());
    EXPECT_EQ(ui->errorText->en.value(), Phrase::WentWrong.en);

    // After a failure, a paid booster arrives by itself.
    const auto boosters = TournamentBoosterManager::instance;
    EXPECT_TRUE(boosters->tournamentBoosterUIHelper->isOffered);
    Server::Due::AddAll(Mine().id, { { { "item", "tournament_booster" }, { "item_count", "24_1.5" } } });
    server.RespondWith(u"action_tournament_booster"_s, 401); // the session isn't accepted
    ShopManager::instance->ShopGiveItems(u"booster_24"_s, 29000, u"paid"_s, ItemType::TournamentBooster,
                                         nullptr);
    Settle();
    Step(3);
    EXPECT_EQ(boosters->GetBoosterMultiplier(), 0);
    Start();
    Pass(1);
    Settle();
    EXPECT_EQ(TournamentBoosterManager::GetBoosterMultiplier(), 1.5f);
    server.Fail(u"leaderboard_score"_s, Fault::Drop);
    server.RespondWith(u"leaderboard_score"_s, 503);
    for (int i = 0; i < 2; ++i)
        TournamentManager::instance->SetScoreWithoutPercent(3, u"Shop_Coin"_s, true);
    Settle();
    Start();
    Settle();
    EXPECT_EQ(Board(OtherPlayer(u"sara"_s)).at("board")[0].at("score"), 12 + 4 + 4);
    GoTo(1.6);
    Pass(2);
    EXPECT_EQ(TournamentBoosterManager::GetBoosterMultiplier(), 0) << "its day is over";

    TournamentUIHelper::instance->OnClickMainMenuTournamentButton();
    Settle();
    Step(3);
    GoTo(6.6);
    Pass(2);
    EXPECT_TRUE(ui->mainMenu->ActiveSelf()) << "no more points can be won";
    EXPECT_EQ(TournamentManager::instance->tournamentState, TournamentState::End);
    TournamentUIHelper::instance->OnClickMainMenuTournamentButton();
    Settle();
    Step(3);
    EXPECT_TRUE(TournamentUIHelper::instance->isOver);
    const auto inbox = MessageManager::Instance;
    inbox->GetMessages();
    Settle();
    Step(2);
    ASSERT_EQ(inbox->messages.size(), 1u);
    const int coins = manager->Coin;
    inbox->shown = inbox->messages.front();
    inbox->OnSelectButton();
    Settle();
    EXPECT_GE(manager->Coin, coins + 40'000);
    TakeLog();
}

TEST_F(TournamentTest, ItsBadgeComesFromTheServer)
{
    Start();
    const auto tournament = TournamentManager::instance;
    const auto badge = tournament->tournamentUIHelper->tournamentBadgeIcon;
    tournament->badgeIconUrl = u"films/kot.jpg"_s;
    EXPECT_TRUE(WaitUntil([&] { return badge->Source() == u"films/kot.jpg"_s; }));
    const auto flying = SceneObject::Instantiate<SceneObject>(tournament->tournamentBadgeObj, ui);
    EXPECT_EQ(flying->FindAll<Picture>().front()->Source(), badge->Source());
}
