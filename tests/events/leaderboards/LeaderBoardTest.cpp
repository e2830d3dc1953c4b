#include "MainSceneTest.h"

#include "events/leaderboards/LeaderBoard.h"
#include "events/leaderboards/LeaderboardProfile.h"
#include "events/leaderboards/ProfileStrip.h"
#include "events/leaderboards/UILeaderBoardItem.h"
#include "localserver/Events.h"
#include "localserver/api/Gifts.h"
#include "localserver/rooms/Results.h"
#include "look/Countdown.h"
#include "look/FetchedList.h"
#include "look/Label.h"
#include "platform/Clock.h"
#include "platform/records/AnyJson.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

class LeaderBoardTest : public MainSceneTest {
protected:
    // Uploads another player's save as after a game.
    static void Play(const OtherPlayer &player, int cups, int level = 9)
    {
        const auto text = [](const std::map<QString, QString> &values) { return ToJson(values); };
        player.Ask(u"setUserProfile"_s,
                   { { u"data"_s, text({ { u"score_online"_s, QString::number(cups) } }) },
                     { u"exposed_data"_s, text({ { u"client_id"_s, player.id },
                                                 { u"name"_s, u"Sara"_s },
                                                 { u"boarder"_s, QString::number(level) } }) } });
    }
    static nlohmann::json Board(const OtherPlayer &player, const QString &name)
    {
        return AnyJson(player.Ask(u"getLeaderboard"_s, { { u"type"_s, name } }));
    }
};

TEST_F(LeaderBoardTest, TheServerCountsASeasonsCupsAndPaysOnce)
{
    Clock::Set(QDateTime(QDate(2026, 5, 6), QTime(12, 0), Qt::UTC));
    const OtherPlayer sara(u"sara"_s), omid(u"omid"_s);
    Play(sara, 1000); // won before the board was created
    Play(omid, 0);
    Play(sara, 1030);
    Play(omid, 50);
    Play(omid, 20); // an older save arrives late
    Play(omid, 50);

    const auto today = Board(sara, u"daily"_s);
    ASSERT_EQ(today.at("board").size(), 2);
    EXPECT_EQ(today.at("board")[0].at("score"), 50);
    EXPECT_EQ(today.at("board")[1].at("data").at("client_id"), sara.id.toStdString());
    EXPECT_EQ(today.at("pos"), 1);
    EXPECT_EQ(today.at("expire"), (8 * 60 + 30) * 60); // seconds until midnight in Tehran
    EXPECT_TRUE(today.at("client_rewards").empty());

    Clock::Set(QDateTime(QDate(2026, 5, 7), QTime(12, 0), Qt::UTC));
    const auto won = Board(sara, u"daily"_s);
    EXPECT_TRUE(won.at("board").empty());
    ASSERT_EQ(won.at("client_rewards").size(), 1); // the week isn't over
    EXPECT_EQ(won.at("client_rewards")[0].at("reward"), 3000);
    EXPECT_EQ(won.at("client_rewards")[0].at("place"), 2);
    sara.Ask(u"collectReward"_s, { { u"lb_name"_s, u"daily"_s } });
    EXPECT_TRUE(Board(sara, u"daily"_s).at("client_rewards").empty());
    EXPECT_EQ(Board(omid, u"weekly"_s).at("client_rewards").size(), 1);
}

TEST_F(LeaderBoardTest, AForgedSaveCountsOnlyWhatCouldBeWon)
{
    Clock::Set(QDateTime(QDate(2026, 5, 6), QTime(20, 31), Qt::UTC)); // a minute after midnight in Tehran
    const OtherPlayer sara(u"sara"_s), omid(u"omid"_s);
    Play(omid, 0);
    Play(omid, 900'000'000);
    const auto best = [&](const char *name) {
        const auto rows = Board(sara, QString::fromLatin1(name)).at("board");
        return rows.empty() ? 0 : rows[0].at("score").get<int>();
    };
    EXPECT_LE(best("daily"), 30); // one game may be yesterday's
    Clock::Set(QDateTime(QDate(2026, 5, 7), QTime(8, 30), Qt::UTC));
    Play(omid, 950'000'000);
    EXPECT_GT(best("daily"), 5000);
    EXPECT_LT(best("daily"), 20'000);

    Play(sara, 100); // what a player can have won by now counts in full
    Play(sara, 400);
    EXPECT_EQ(Board(sara, u"daily"_s).at("client").at("scores")[0].at("daily"), 300);

    const std::string honours = "[1,1,2,77," + std::string(100, '3') + "]";
    omid.Ask(u"setUserProfile"_s,
             { { u"data"_s, uR"({"gem":"999999999","achievement_predict":"5000"})"_s },
               { u"exposed_data"_s, u"{\"client_id\":\"%1\",\"boarder\":9999,\"chamber_cups\":%2}"_s.arg(
                                        omid.id, QString::fromStdString(honours)) } });
    EXPECT_EQ(best("cups"), 2);
    EXPECT_EQ(best("level"), 999);
    EXPECT_LT(best("richest"), 10'000'000);
    EXPECT_EQ(best("prediction"), 0); // counted by the rooms
}

TEST_F(LeaderBoardTest, CupsWonInRoomsCount)
{
    Clock::Set(QDateTime(QDate(2026, 5, 6), QTime(12, 0), Qt::UTC));
    const OtherPlayer sara(u"sara"_s), omid(u"omid"_s);
    const auto win = [](const OtherPlayer &player, const char *map, int points, int fee = -1) {
        Server::Publish(Server::GameWon{ player.id, QString::fromLatin1(map), 4, points, fee });
    };
    const auto score = [](const OtherPlayer &player) {
        return Board(player, u"daily"_s).at("client").at("scores")[0].at("daily").get<int>();
    };
    Play(sara, 100);
    Play(omid, 100, 4); // his level is too low for the boards
    win(omid, "HongKong", 7);
    EXPECT_EQ(score(omid), 0);
    win(sara, "HongKong", 7);
    EXPECT_EQ(score(sara), 40);
    win(sara, "HongKong", 1); // this map offers no such game
    win(sara, "Atlantis", 7);
    EXPECT_EQ(score(sara), 40);
    Play(sara, 140); // the cups of the same game, in her save
    EXPECT_EQ(score(sara), 40);
    Play(sara, 147); // 7 more, from a game against the computer
    EXPECT_EQ(score(sara), 47);
    win(sara, "FreeHokm", 7, 500); // the highest entry fee in players' own rooms
    EXPECT_EQ(score(sara), 47 + 42);

    Server::Subscription vip{ .type = 2 };
    vip.Extend(5);
    vip.Save(sara.id, u"vip"_s);
    win(sara, "HongKong", 7);
    EXPECT_EQ(score(sara), 47 + 42 + 50);
    const QString code = Server::MakeGift(nlohmann::json::object({ { "cup", 8 } }));
    sara.Ask(u"gift"_s, { { u"gift_id"_s, code } });
    EXPECT_EQ(score(sara), 47 + 42 + 50 + 10);
}

TEST_F(LeaderBoardTest, PermanentBoardsGivePrizesEveryMonth)
{
    Clock::Set(QDateTime(QDate(2026, 5, 6), QTime(12, 0), Qt::UTC));
    const OtherPlayer sara(u"sara"_s), omid(u"omid"_s);
    Server::Due::Add(sara.id, u"ticket_donate"_s, 50); // she has bought them
    sara.Ask(u"send_donate_gift"_s, { { u"client_id"_s, omid.id },
                                      { u"donation_type"_s, u"1"_s },
                                      { u"amount"_s, u"50"_s },
                                      { u"type"_s, u"profile"_s } });
    const auto now = Board(omid, u"donate"_s);
    ASSERT_EQ(now.at("board").size(), 1);
    EXPECT_EQ(now.at("gem_reward_list")[0], 30);              // the badge's days
    EXPECT_EQ(now.at("expire"), (15 * 24 + 8) * 3600 + 1800); // seconds until the end of the Persian month

    Clock::Set(QDateTime(QDate(2026, 5, 23), QTime(12, 0), Qt::UTC));
    const auto letters = [&] { return sara.Ask(u"getMessages"_s).count(u"بخشنده‌ها"_s); };
    EXPECT_TRUE(Board(omid, u"donate"_s).at("board").empty());
    EXPECT_EQ(letters(), 1);
    Board(omid, u"donate"_s);
    EXPECT_EQ(letters(), 1);

    const QRegularExpression gift(u"\"gift\":\"([A-Z0-9]+)\""_s);
    const QString code = gift.match(sara.Ask(u"getMessages"_s)).captured(1);
    EXPECT_TRUE(sara.Ask(u"gift"_s, { { u"gift_id"_s, code } }).contains(u"\"green_verification\":30"_s));
    EXPECT_EQ(sara.Ask(u"verification_action"_s,
                       { { u"action"_s, u"set"_s }, { u"duration"_s, u"30"_s }, { u"type"_s, u"3"_s } }),
              "");
}

TEST_F(LeaderBoardTest, ShowsTheRankingAndPaysPrizes)
{
    Clock::Set(QDateTime(QDate(2026, 5, 6), QTime(12, 0), Qt::UTC));
    Start();
    const auto boards = LeaderBoard::instance;
    boards->StartLeaderboard();
    EXPECT_FALSE(boards->boardItemsParent); // created from level 5 on
    manager->Level = 5;
    const OtherPlayer sara(u"sara"_s);
    Play(sara, 0);
    Play(sara, 70);
    Wait([&](const auto &onDone, const auto &onError) {
        manager->SaveOnline([=] { onDone({}); }, [=] { onError({}); });
    });
    manager->IncreaseCup(30);

    boards->StartLeaderboard();
    Settle();
    Step(3);
    ASSERT_TRUE(boards->winners.at(1)->ActiveSelf());
    EXPECT_FALSE(boards->winners.at(2)->ActiveSelf());
    EXPECT_EQ(boards->winners.at(0)->playerScoreLbl->Text(), u"70"_s);
    EXPECT_EQ(boards->winners.at(0)->reward, u"5,000"_s);
    EXPECT_EQ(boards->userleaderBoardItem->rank, 2);
    EXPECT_EQ(boards->userleaderBoardItem->playerScoreLbl->Text(), u"30"_s);

    const int before = manager->Coin;
    Clock::Set(QDateTime(QDate(2026, 5, 7), QTime(12, 0), Qt::UTC)); // the board ends while he looks at it
    EXPECT_TRUE(WaitUntil([&] { return manager->Coin == before + 3000; }));
    boards->Leaderboard(u"weekly"_s);
    boards->Leaderboard(u"daily"_s);
    Settle();
    Step(3);
    EXPECT_EQ(manager->Coin, before + 3000);
}

TEST_F(LeaderBoardTest, TheServerCanCloseThem)
{
    Preferences::SetInt(u"level"_s, 5);
    Start();
    AppData::Load(uR"({"lb_active": 1, "lb_level": -1})"_s);
    LeaderBoard::instance->StartLeaderboard();
    EXPECT_FALSE(LeaderBoard::instance->boardItemsParent);
}

TEST_F(LeaderBoardTest, ARewardSurvivesAKillWhileItIsCollected)
{
    Clock::Set(QDateTime(QDate(2026, 5, 6), QTime(12, 0), Qt::UTC));
    Preferences::SetInt(u"level"_s, 5);
    Start();
    const auto upload = [&] {
        Wait([&](const auto &onDone, const auto &onError) {
            manager->SaveOnline([=] { onDone({}); }, [=] { onError({}); });
        });
    };
    upload();
    manager->IncreaseCup(30);
    upload();
    Clock::Set(QDateTime(QDate(2026, 5, 7), QTime(12, 0), Qt::UTC));
    server.Fail(u"collectReward"_s, Fault::None);
    server.Fail(u"collectReward"_s, Fault::Stall); // for the second board
    LeaderBoard::instance->StartLeaderboard();
    server.TakeRequested();
    QStringList asked;
    EXPECT_TRUE(WaitUntil([&] { return (asked += server.TakeRequested()).count(u"collectReward"_s) >= 2; }));
    const int before = manager->Coin;
    Load<UIManager>(u"MainGame"_s);
    server.ReleaseStalled();
    manager = GameManager::instance;
    for (int time = 0; time < 2; ++time) {
        LeaderBoard::instance->StartLeaderboard();
        Settle();
        Step(3);
        EXPECT_EQ(manager->Coin, before + 5000);
    }
}

TEST_F(LeaderBoardTest, ARowExpandsToShowThePlayersCups)
{
    Preferences::SetInt(u"level"_s, 5);
    Start();
    const auto boards = LeaderBoard::instance;
    boards->StartLeaderboard();
    Settle();
    board shown{ .Items = std::vector<BoardItem>(1000, { 7, "{}" }), .reward_list = std::vector<int>(1000) };
    shown.Items[5].data =
        uR"({"client_id":"9","achievements":"{\"Achievements\":[0,2,1,1]}","chamber_cups":"[1,3]","back_card":2})"_s;
    boards->Show(u"daily"_s, shown);
    const auto cards = [&] {
        Step(2);
        return boards->boardItemsParent->FindAll<LeaderboardProfile>();
    };
    EXPECT_TRUE(cards().empty());
    boards->GetProfile(3);
    boards->GetProfile(5); // replaces the first one
    ASSERT_EQ(cards().size(), 1u);
    EXPECT_EQ(cards()[0]->achievements->number, 2);
    EXPECT_EQ(cards()[0]->backCard.value(), u"cardbacks/2"_s);
    EXPECT_LT(boards->boardItemsParent->FindAll<UILeaderBoardItem>().size(), 20u);
    boards->GetProfile(5);
    EXPECT_FALSE(cards()[0]->ActiveSelf());

    shown.client.scores = { { u"cups"_s, 2 } };
    boards->currentBoard = u"cups"_s;
    boards->Show(u"cups"_s, shown);
    boards->GetProfile(5);
    EXPECT_EQ(cards()[0]->honorCups->number, 2);
}
