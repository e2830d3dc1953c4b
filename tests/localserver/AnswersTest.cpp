#include "ServerTest.h"

#include "core/config/Challenge.h"
#include "core/records/ReplyRecords.h"
#include "localserver/Configuration.h"
#include "localserver/Events.h"
#include "localserver/api/Challenges.h"
#include "localserver/rooms/Results.h"
#include "platform/Clock.h"
#include "platform/records/AnyJson.h"
#include "platform/services/Web.h"
#include "server/api/EventOperations.h"
#include "server/api/MessageOperations.h"
#include "server/api/OnlineOperations.h"
#include "server/api/ShopOperations.h"
#include "server/api/Social.h"

using namespace Qt::StringLiterals;

// Requests that no screen sends.
class AnswersTest : public ServerTest {
protected:
    void LogIn()
    {
        Wait([](const auto &onDone, const auto &onError) {
            Social::RegisterAndLogin(u"phone"_s, [=] { onDone({}); }, onError);
        });
    }

    // Returns the response's data, or the status of a refusal.
    template <class Operation, class... Values>
    QString Said(const Operation &operation, const Values &...values)
    {
        const Ended ended =
            Wait([&](const auto &onDone, const auto &onError) { operation(values..., onDone, onError); });
        return ended.how == "done" ? ended.respond.data : ended.respond.response_type;
    }
};

TEST_F(AnswersTest, GeneralRequestsNeedNoAccount)
{
    const OtherPlayer sara(u"sara"_s);
    EXPECT_TRUE(
        FromJson<CounterResponse>(Said(Social::GetCountersAction)).GameModesCounter.contains(MapType::Zize));
    EXPECT_EQ(Said(Social::GetOnlineActive), uR"({"is_online_active":true})"_s);
    EXPECT_TRUE(Said(Social::GetGameRules).contains(u"Fair play"_s));
    EXPECT_TRUE(Said(Social::GetJustTalkRules).contains(u"muted"_s));

    std::optional<WebResponse> page;
    Web::Send({ .url = QUrl(server.Address() + u"/social/game_rule?lang=en"_s) },
              [&](const WebResponse &answer) { page = answer; });
    EXPECT_TRUE(WaitUntil([&] { return page.has_value(); }));
    EXPECT_TRUE(page->body.contains("<p>1. Fair play"));
}

TEST_F(AnswersTest, ContainThePlayersProgressAndRights)
{
    LogIn();
    ChangeMine([](Server::Account &mine) {
        mine.save = uR"({"last_games":"[[\"Yazd\",\"w\",\"1\"],[\"Rasht\",\"l\",\"2\"]]"})"_s;
    });
    EXPECT_EQ(Said(Social::GetGameHistoryAction, 1), uR"([["Rasht","l","2"]])"_s);
    EXPECT_EQ(Said(Social::GetGameHistoryAction, -1), u"[]"_s);

    const auto box = LootBoxData::Read(Said(Social::GetLootBoxData, LootBoxType::Iron));
    EXPECT_EQ(box.Configs.steps.at(0).price, u"30"_s);
    EXPECT_GT(box.Rewards.steps.size(), 1u);
    EXPECT_EQ(Said(Social::GetLootBoxData, LootBoxType::None), u"404"_s);

    const auto events = Answered(Server::PreparingEventData{ Configuration::Table(u"event_data"_s) }).events;
    const auto running =
        std::ranges::find_if(events, [](const auto &event) { return event.at("active") == true; });
    const QString challenge = TextOf(*running, "uid");
    EXPECT_EQ(TextOf(AnyJson(Said(Social::GetEventData, challenge)), "uid"), challenge);
    EXPECT_EQ(Said(Social::JoinEvent, challenge), u""_s);
    EXPECT_EQ(Said(Social::JoinEvent, challenge), u"409"_s);
    EXPECT_EQ(Said(Social::JoinEvent, u"another"_s), u"404"_s);
}

TEST_F(AnswersTest, ARoomsRewardIsReturnedOnce)
{
    LogIn();
    const auto &maps = Configuration::Record("online_maps_data_v2").at("steps");
    const auto paying = std::ranges::find_if(maps, [](const nlohmann::json &map) {
        return map.at("rewards").dump().find("\"ticket\"") != std::string::npos;
    });
    const QString map = TextOf(*paying, "name").section(u'_', 0, 0);
    Server::Publish(Server::GameWon{ .player = Mine().id, .map = map, .players = 4, .points = 1 });
    EXPECT_EQ(Said(Social::ClaimRoomReward, map), u"404"_s) << "this map has no game that short";
    Server::Publish(Server::GameWon{ .player = Mine().id, .map = map, .players = 4, .points = 7 });
    const auto reward = FromJson<RoomRewardResponse>(Said(Social::ClaimRoomReward, map));
    EXPECT_EQ(reward.Resource, u"Ticket"_s);
    EXPECT_GT(reward.Payload.toInt(), 0);
    EXPECT_EQ(Said(Social::ClaimRoomReward, map), u"404"_s);
}

TEST_F(AnswersTest, AnAuctionIsWonByTheHighestBid)
{
    LogIn();
    const OtherPlayer sara(u"sara"_s);
    Server::Database::Run("UPDATE accounts SET save = '{\"gem\":\"60\"}'");
    const QString today =
        TextOf(AnyJson(TextOf(AnyJson(Said(Social::GetAppConfig)), "data")), "avatar_auction_id");
    const auto bid = [&](int tickets) { return Said(Social::Auctions, u"bid"_s, today, tickets, 0); };
    EXPECT_EQ(TextOf(AnyJson(bid(40)), "bid"), u"40"_s);
    EXPECT_EQ(bid(40), u"409"_s);
    const auto sarasBid = [&](const QString &tickets) {
        return sara.Ask(u"auction"_s,
                        { { u"action"_s, u"bid"_s }, { u"auction_id"_s, today }, { u"bid"_s, tickets } });
    };
    EXPECT_EQ(TextOf(AnyJson(sarasBid(u"50"_s)), "client_name"), u"sara"_s);
    EXPECT_EQ(sarasBid(u"-1"_s), u"not the highest"_s);
    EXPECT_EQ(sarasBid(u"61"_s), u"not enough tickets"_s);
    EXPECT_TRUE(bid(60).contains(u"\"bid\":60"_s));

    Clock::Set(Clock::Now().addDays(1));
    EXPECT_EQ(bid(70), u"404"_s);
    Said(Social::Login);
    const auto inbox = AnyJson(Said(Social::GetAllMessage));
    EXPECT_EQ(TextOf(inbox.at(0), "type"), u"auction_gift"_s);
    EXPECT_EQ(TextOf(inbox.at(0), "link"), u"60"_s);
    EXPECT_EQ(sara.Ask(u"getMessages"_s), u"[]"_s);
}

TEST_F(AnswersTest, ATournamentCanBeJoinedWithoutPoints)
{
    LogIn();
    const auto board = [&](const QString &action, const QString &id) {
        return Said(Social::Tournament, action, id, 0);
    };
    QString id = TextOf(AnyJson(board(u"get"_s, {})), "tournament_id");
    Clock::Set(QDateTime::fromSecsSinceEpoch((id.toLongLong() * 7 + 1) * 24 * 60 * 60));
    EXPECT_TRUE(AnyJson(board(u"join"_s, id)).is_object());
    EXPECT_EQ(board(u"join"_s, u"1"_s), u"404"_s);
}
