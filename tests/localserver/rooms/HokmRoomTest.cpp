#include "GameTest.h"
#include "RoomView.h"
#include "ServerTest.h"

#include "core/records/MapType.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/rooms/HokmRoom.h"
#include "localserver/rooms/Results.h"
#include "localserver/rooms/SpectatorEvents.h"
#include "localserver/rooms/StoredRooms.h"
#include "net/connection/RequestHandlers.h"
#include "platform/Clock.h"

#include <set>

using namespace Qt::StringLiterals;
using namespace VNRPlexoConnection;
using enum OutgoingPacketActions;

// Rooms without a network, in a time that the test controls.
class HokmRoomTest : public GameTest {
protected:
    HokmRoomTest()
    {
        Server::Database::Open({}); // in memory
        HokmRoom::ServeIn(rooms);
    }
    ~HokmRoomTest() override { Server::Database::Close(); }

    static RoomMetaData Usual()
    {
        RoomMetaData room;
        room.RoomType = RoomType::Normal;
        room.HaveAi = true;
        room.PlayersCount = 4;
        room.RoomCondition = 2;
        return room;
    }

    template <class Request>
    void Ask(const QString &player, OutgoingPacketActions action, const Request &request)
    {
        rooms.Handle(player, RequestHandlers::HandleAction(action, request));
    }

    RoomView &Create(const QString &player, const RoomMetaData &room, MapType kind = MapType::None)
    {
        EdgeRooms::Properties properties{ { u"room_meta_data"_s, Compress(ToJson(room)) },
                                          { u"game_mode"_s, u"Thailand"_s },
                                          { u"max_play_time"_s, u"5000"_s },
                                          { u"min_play_time"_s, u"3000"_s } };
        if (kind != MapType::None)
            properties[u"category_type"_s] = QString::number(int(kind));
        if (kind == MapType::ClanWars)
            properties[u"clan_id"_s] = ClanOf(player);
        const int visitors = room.HaveVisitor ? room.VisitorPlayersCount + 1 : 0;
        Ask(player, CreateRoom,
            CreateRoomRequestPacket{ room.PlayersCount == 2 ? "DuelRoom" : "FourPlayerStandardRoom",
                                     RoomOption{ .MaxPlayer = quint8(room.PlayersCount + visitors),
                                                 .PlayersTtl = 60,
                                                 .EmptyRoomTtl = 60,
                                                 .Properties = properties } });
        Introduce(player);
        return Of(player);
    }

    // Returns 0 or the refusal's code.
    int Join(const QString &player, const QString &room, const QString &password = {})
    {
        Of(player).refusal = 0;
        Of(player).id.clear();
        Ask(player, JoinRoom, JoinRoomRequestPacket{ room, password });
        Introduce(player);
        return Of(player).refusal;
    }

    void Introduce(const QString &player)
    {
        if (!Of(player).id.isEmpty())
            Call(player, "OnPlayerJoinData",
                 { ToTree(ToJson(
                     RoomOnlinePlayer{ .PlayerId = player, .Name = player, .ClanId = ClanOf(player) })) });
    }
    static QString ClanOf(const QString &player) { return u"friends of "_s + player; }

    void Call(const QString &player, const char *name, std::vector<WireTree> parameters)
    {
        Ask(player, RoomRpc,
            RpcRequestPacket{ .Action = RpcActions::MasterClient,
                              .RoomId = Of(player).id,
                              .FunctionName = QString::fromLatin1(name),
                              .FunctionParameters = std::move(parameters) });
    }

    RoomView &Of(const QString &player) { return views.try_emplace(player, player).first->second; }

    void Wait(int milliseconds)
    {
        for (; milliseconds > 0; milliseconds -= 100) {
            Clock::Set(Clock::Now().addMSecs(100));
            rooms.Update();
        }
    }

    // Advances time, with the given players taking their turns, until the condition holds.
    bool PlayUntil(const std::function<bool()> &holds, const QStringList &players)
    {
        for (int step = 0; step < 20000 && !holds(); ++step) {
            Wait(100);
            for (const QString &player : players) {
                if (const auto call = Of(player).Act())
                    Ask(player, RoomRpc, *call);
            }
        }
        return holds();
    }

    // The new server has only what was stored.
    void Restart()
    {
        rooms = EdgeRooms(tell);
        HokmRoom::ServeIn(rooms);
        kept.emplace(rooms);
    }

    std::map<QString, RoomView> views;
    std::vector<std::pair<QString, VexaNetworkOutgoingPacket>> told;
    const EdgeRooms::Send tell = [this](const QString &player, const VexaNetworkOutgoingPacket &packet) {
        Of(player).Hear(packet);
        told.emplace_back(player, packet);
    };
    EdgeRooms rooms{ tell };
    std::optional<StoredRooms> kept;
};

TEST_F(HokmRoomTest, PeopleAndComputerPlayersFinishGamesInTeamsAndAsADuel)
{
    QStringList winners;
    const Server::Listener<Server::GameWon> won([&](const Server::GameWon &game) {
        EXPECT_EQ(game.map, u"Thailand"_s);
        EXPECT_EQ(game.points, 2);
        winners += game.player;
    });
    for (const int seats : { 4, 2 }) {
        RoomMetaData room = Usual();
        room.PlayersCount = seats;
        RoomView &ali = Create(u"ali"_s, room);
        EXPECT_EQ(ali.Room().RoomState, RoomState::Waiting);
        EXPECT_EQ(ali.Round().CurrentSymbol, u"None"_s);
        EXPECT_TRUE(ali.properties.contains(u"category_type"_s));
        QStringList people{ u"ali"_s };
        if (seats == 4) {
            EXPECT_EQ(Join(u"sara"_s, ali.id), 0);
            people += u"sara"_s;
        }
        ASSERT_TRUE(PlayUntil([&] { return ali.Room().RoomState == RoomState::Preparing; }, people));
        EXPECT_EQ(ali.Round().CurrentSymbol, u"None"_s) << "the start is announced later";
        EXPECT_EQ(int(ali.Room().OrderedRoomOnlinePlayers.size()), seats);

        int round = 0;
        ASSERT_TRUE(PlayUntil(
            [&] {
                if (ali.Round().Round > round) {
                    ++round;
                    EXPECT_EQ(ali.Round().Round, round);
                    EXPECT_TRUE(ali.Round().PlayCards.empty());
                }
                return ali.Room().RoomState == RoomState::Ended;
            },
            people));
        const RoomRoundData last = ali.Round();
        EXPECT_EQ(std::max(last.TeamARoundScore, last.TeamBRoundScore) >= 2, true);
        EXPECT_EQ(std::max(last.TeamASetScore, last.TeamBSetScore), 7);
        const bool wonByA = last.TeamARoundScore > last.TeamBRoundScore;
        for (const QString &player : people) {
            const auto &order = ali.Room().OrderedRoomOnlinePlayers;
            const auto seat = std::ranges::find(order, player, &RoomOnlinePlayer::PlayerId) - order.begin();
            EXPECT_EQ(winners.contains(player), (seat % 2 == 0) == wonByA);
        }
        winners.clear();
        for (const PlayCard &card : last.PlayCards) {
            if (people.contains(card.PlayedAs))
                EXPECT_EQ(card.PlayedBy, card.PlayedAs) << "the server played for him";
        }
        if (seats == 4)
            EXPECT_EQ(Of(u"sara"_s).properties, ali.properties);
        EXPECT_EQ(Join(u"omid"_s, ali.id), RoomRefusal::Over);
        Ask(u"ali"_s, LeaveRoom, LeaveRoomRequestPacket{ .RoomId = ali.id });
        views.clear();
    }
}

TEST_F(HokmRoomTest, AClanWarIsReportedWithBothPlayers)
{
    std::vector<int> points;
    const Server::Listener<Server::WarFought> wars([&](Server::WarFought &fought) {
        EXPECT_EQ(std::set(fought.players.begin(), fought.players.end()), (std::set{ u"ali"_s, u"sara"_s }));
        points.push_back(fought.points[0] + fought.points[1]);
        fought.counts = true;
    });
    RoomMetaData room = Usual();
    room.PlayersCount = 2;
    room.RoomCondition = 1;
    RoomView &ali = Create(u"ali"_s, room, MapType::ClanWars);
    EXPECT_EQ(Join(u"sara"_s, ali.id), 0);
    ASSERT_TRUE(PlayUntil([&] { return ali.Room().RoomState == RoomState::Ended; }, { u"ali"_s, u"sara"_s }));
    ASSERT_EQ(points.size(), 2u);
    EXPECT_EQ(points[0], 0);
    EXPECT_GT(points[1], 0);
}

TEST_F(HokmRoomTest, TheServerPlaysForAbsentAndSlowPlayers)
{
    RoomView &ali = Create(u"ali"_s, Usual());
    Join(u"sara"_s, ali.id);
    const auto playedFor = [&](const QString &player) {
        return std::ranges::any_of(ali.Round().PlayCards, [&](const PlayCard &card) {
            return card.PlayedAs == player && card.PlayedBy == ali.id;
        });
    };
    ASSERT_TRUE(PlayUntil([&] { return playedFor(u"sara"_s); }, { u"ali"_s })) << "nobody played for her";
    EXPECT_FALSE(playedFor(u"ali"_s));

    rooms.OnDisconnected(u"sara"_s);
    EXPECT_EQ(ali.Find(u"sara"_s)->PlayerType, OnlinePlayerType::Bot);
    ASSERT_TRUE(PlayUntil([&] { return ali.Round().NextPlayerId == u"sara"_s; }, { u"ali"_s }));
    const auto cards = ali.Round().PlayCards.size();
    Clock::Set(Clock::Now().addSecs(20));
    rooms.Update();
    EXPECT_GT(ali.Round().PlayCards.size(), cards) << "the others wait no longer than needed";
    Of(u"sara"_s).Enter(*rooms.Return(u"sara"_s));
    EXPECT_EQ(ali.Find(u"sara"_s)->PlayerState, OnlinePlayerState::Syncing);
    Call(u"sara"_s, "OnPlayerSynced", { ToTree(u"sara"_s) });
    EXPECT_EQ(ali.Find(u"sara"_s)->PlayerState, OnlinePlayerState::Synced);
    EXPECT_EQ(ali.Find(u"sara"_s)->PlayerType, OnlinePlayerType::Player);
    EXPECT_EQ(Of(u"sara"_s).properties, ali.properties);

    // After a restart of her game she has to join again, and gets her seat back.
    rooms.OnDisconnected(u"sara"_s);
    EXPECT_FALSE(rooms.Return(u"sara"_s, false));
    EXPECT_EQ(Join(u"sara"_s, ali.id), 0);
    EXPECT_EQ(ali.Find(u"sara"_s)->PlayerType, OnlinePlayerType::Player);
    EXPECT_EQ(ali.Players().size(), 4u);
}

TEST_F(HokmRoomTest, ACardThatArrivedWhileTheServerWasBlockedCounts)
{
    const RoomView &ali = Create(u"ali"_s, Usual());
    ASSERT_TRUE(PlayUntil([&] { return !ali.Round().PlayCards.empty() && ali.Act(); }, { u"ali"_s }));
    const auto card = ali.Act();
    Clock::Set(Clock::Now().addSecs(20));
    rooms.Update(); // the card is read only now
    Ask(u"ali"_s, RoomRpc, *card);
    EXPECT_EQ(ali.Round().PlayCards.back().PlayedBy, u"ali"_s);
}

// A game that loses its connection again at once, or that is leaving, sends nothing.
TEST_F(HokmRoomTest, AConnectedPlayerWhoNeverPlaysCountsAsAway)
{
    for (const bool comesBack : { true, false }) {
        RoomView &ali = Create(u"ali"_s, Usual());
        Join(u"sara"_s, ali.id);
        const auto cards = [&] { return ali.Round().PlayCards.size(); };
        const auto waitForSara = [&] { // the milliseconds that her next turn takes
            EXPECT_TRUE(PlayUntil([&] { return ali.Round().NextPlayerId == u"sara"_s && cards() > 0; },
                                  { u"ali"_s }));
            const QDateTime since = Clock::Now();
            EXPECT_TRUE(PlayUntil([&, before = cards()] { return cards() != before; }, { u"ali"_s }));
            return int(since.msecsTo(Clock::Now()));
        };
        if (comesBack) {
            EXPECT_GT(waitForSara(), 6000);
            rooms.OnDisconnected(u"sara"_s);
            rooms.Return(u"sara"_s);
        }
        while (ali.Find(u"sara"_s)->PlayerType != OnlinePlayerType::Bot)
            EXPECT_GT(waitForSara(), 6000);
        EXPECT_LT(waitForSara(), 5000);
        Call(u"sara"_s, "OnPlayerSynced", { ToTree(u"sara"_s) });
        EXPECT_EQ(ali.Find(u"sara"_s)->PlayerType, OnlinePlayerType::Player);
        EXPECT_GT(waitForSara(), 6000);
        for (const QString &player : { u"ali"_s, u"sara"_s })
            Ask(player, LeaveRoom, LeaveRoomRequestPacket{ .RoomId = ali.id });
        views.clear();
    }
}

TEST_F(HokmRoomTest, TheGamePausesWhileNobodyIsConnected)
{
    RoomView &ali = Create(u"ali"_s, Usual());
    ASSERT_TRUE(PlayUntil([&] { return ali.Round().PlayCards.size() > 3; }, { u"ali"_s }));
    rooms.OnDisconnected(u"ali"_s);
    const auto before = rooms.PropertiesOf(ali.id);
    Wait(40000);
    EXPECT_EQ(rooms.PropertiesOf(ali.id), before);
    ali.Enter(*rooms.Return(u"ali"_s));
    EXPECT_TRUE(PlayUntil([&] { return ali.Room().RoomState == RoomState::Ended; }, { u"ali"_s }));

    rooms.OnDisconnected(u"ali"_s);
    Wait(61000);
    EXPECT_TRUE(rooms.IsEmpty());
}

// Regardless of when the server was stopped.
TEST_F(HokmRoomTest, AGameContinuesAfterARestartOfTheServer)
{
    for (const int seats : { 4, 2 }) {
        Restart();
        RoomMetaData usual = Usual();
        usual.PlayersCount = seats;
        RoomView &ali = Create(u"ali"_s, usual);
        Join(u"sara"_s, ali.id);
        const QStringList people{ u"ali"_s, u"sara"_s };
        std::set<RoomState> states;
        for (int restart = 0; ali.Room().RoomState != RoomState::Ended; ++restart) {
            ASSERT_LT(restart, 200);
            states.insert(ali.Room().RoomState);
            const RoomRoundData before = ali.Round();
            const RoomMetaData room = ali.Room();
            Restart();
            for (const QString &player : people) {
                const auto found = rooms.Return(player);
                ASSERT_TRUE(found) << restart;
                Of(player).Enter(*found);
                Call(player, "OnPlayerSynced", { ToTree(player) });
            }
            EXPECT_EQ(ali.Round(), before);
            EXPECT_EQ(ali.Room(), room);
            EXPECT_EQ(ali.Find(u"sara"_s)->PlayerType, OnlinePlayerType::Player);
            const auto steps = [&] {
                const RoomRoundData now = ali.Round();
                return now.RemovedCards.size() + now.ChosenCards.size() + now.PlayCards.size();
            };
            const size_t from = steps();
            ASSERT_TRUE(PlayUntil(
                [&] {
                    return steps() > from + 15 || steps() < from || ali.Room().RoomState != room.RoomState;
                },
                people));
        }
        EXPECT_EQ(states.size(), 3u) << "before the game, too";
        Restart();
        ASSERT_TRUE(rooms.Return(u"ali"_s)) << "he hasn't seen yet how it ended";
        EXPECT_EQ(ali.Find(u"ali"_s)->PlayerType, OnlinePlayerType::Player);
        for (const QString &player : people)
            Ask(player, LeaveRoom, LeaveRoomRequestPacket{ .RoomId = ali.id });
        views.clear();
    }
}

TEST_F(HokmRoomTest, APasswordSurvivesARestartOfTheServer)
{
    Restart();
    RoomMetaData room = Usual();
    room.RoomPassword = u"w"_s;
    const QString id = Create(u"ali"_s, room).id;
    Restart();
    EXPECT_TRUE(rooms.Return(u"ali"_s));
    EXPECT_EQ(Join(u"sara"_s, id), RoomRefusal::WrongPassword);
    EXPECT_EQ(Join(u"sara"_s, id, u"w"_s), 0);
}

TEST_F(HokmRoomTest, TheCreatorCanStartTheRoomAndRemovePlayers)
{
    RoomMetaData room = Usual();
    room.StartRoomManually = true;
    room.RoomPassword = u"w"_s;
    RoomView &ali = Create(u"ali"_s, room);
    Wait(15000);
    EXPECT_EQ(ali.Players().size(), 4u) << "computer players take the free seats";
    EXPECT_FALSE(ali.Room().RoomPassword.isEmpty());
    EXPECT_NE(ali.Room().RoomPassword, u"w"_s) << "others only see that there is one";
    EXPECT_EQ(Join(u"sara"_s, ali.id), RoomRefusal::WrongPassword);
    EXPECT_EQ(Join(u"sara"_s, ali.id, u"w"_s), 0) << "a computer player makes room for her";
    EXPECT_EQ(ali.Players().size(), 4u);
    EXPECT_TRUE(ali.Find(u"sara"_s));

    Call(u"sara"_s, "OnPlayerRemoveFromWaitPanel", { ToTree(u"sara"_s), ToTree(u"ali"_s) });
    Call(u"sara"_s, "OnPlayerStartRoom", { ToTree(u"sara"_s) });
    Call(u"sara"_s, "OnPlayerStartRoom", { ToTree(u"ali"_s) });
    EXPECT_TRUE(ali.Find(u"ali"_s)) << "only the creator may";
    EXPECT_EQ(ali.Room().RoomState, RoomState::Waiting);

    told.clear();
    Call(u"ali"_s, "OnPlayerRemoveFromWaitPanel", { ToTree(u"ali"_s), ToTree(u"sara"_s) });
    EXPECT_FALSE(ali.Find(u"sara"_s));
    const auto isTold = [&](OutgoingPacketActions action) {
        return std::ranges::any_of(
            told, [&](const auto &each) { return each.first == u"sara"_s && each.second.Action == action; });
    };
    EXPECT_TRUE(isTold(RoomPlayerPropertiesUpdate)) << "why";
    EXPECT_FALSE(isTold(LeaveRoom));
    Wait(3500);
    EXPECT_TRUE(isTold(LeaveRoom));
    EXPECT_EQ(Join(u"sara"_s, ali.id, u"w"_s), RoomRefusal::Over);

    Call(u"ali"_s, "OnPlayerStartRoom", { ToTree(u"ali"_s) });
    EXPECT_EQ(ali.Room().RoomState, RoomState::Preparing);
}

TEST_F(HokmRoomTest, TwoSimultaneousArrivalsReplaceTwoComputerPlayers)
{
    RoomMetaData room = Usual();
    room.StartRoomManually = true;
    room.RoomPassword = u"w"_s;
    const QString id = Create(u"ali"_s, room).id;
    Wait(15000);
    for (const QString &player : { u"sara"_s, u"omid"_s })
        Ask(player, JoinRoom, JoinRoomRequestPacket{ id, room.RoomPassword });
    for (const QString &player : { u"sara"_s, u"omid"_s })
        Introduce(player);
    EXPECT_EQ(Of(u"ali"_s).Players().size(), 4u);
}

TEST_F(HokmRoomTest, APlayerWhoArrivesAsTheCreatorLeavesCanStartTheRoom)
{
    RoomMetaData room = Usual();
    room.StartRoomManually = true;
    room.RoomPassword = u"w"_s;
    const QString id = Create(u"ali"_s, room).id;
    Ask(u"sara"_s, JoinRoom, JoinRoomRequestPacket{ id, room.RoomPassword });
    Ask(u"ali"_s, LeaveRoom, LeaveRoomRequestPacket{ .RoomId = id });
    Introduce(u"sara"_s);
    Call(u"sara"_s, "OnPlayerStartRoom", { ToTree(u"sara"_s) });
    EXPECT_EQ(Of(u"sara"_s).Room().RoomState, RoomState::Preparing);
}

TEST_F(HokmRoomTest, AWarIsOpenToOpponentsOfTheWaitingPlayer)
{
    RoomMetaData room = Usual();
    room.PlayersCount = 2;
    const QString id = Create(u"ali"_s, room, MapType::ClanWars).id;
    const auto clan = [&] { return rooms.PropertiesOf(id).at(u"clan_id"_s); };
    EXPECT_EQ(clan(), ClanOf(u"ali"_s));
    Join(u"sara"_s, id);
    Ask(u"ali"_s, LeaveRoom, LeaveRoomRequestPacket{ .RoomId = id });
    EXPECT_EQ(clan(), ClanOf(u"sara"_s));
}

TEST_F(HokmRoomTest, LeavingAWaitingRoomFreesTheSeat)
{
    RoomMetaData room = Usual();
    room.PlayersCount = 2;
    const QString id = Create(u"ali"_s, room).id;
    EXPECT_EQ(Join(u"sara"_s, id), 0);
    Ask(u"sara"_s, LeaveRoom, LeaveRoomRequestPacket{ .RoomId = id, .BecomeInactive = true });
    EXPECT_EQ(Join(u"omid"_s, id), 0);
    EXPECT_EQ(Join(u"sara"_s, id), RoomRefusal::Full);
}

TEST_F(HokmRoomTest, AGameWaitsForAnInvitedFriendButNotForLong)
{
    const OtherPlayer ali(u"ali"_s), sara(u"sara"_s);
    const RoomView &table = Create(ali.id, Usual());
    const auto invite = [&] {
        const std::map<QString, QString> room{ { u"room_id"_s, table.id } };
        ali.Ask(u"notif"_s,
                { { u"friend_id"_s, sara.id }, { u"type"_s, u"game"_s }, { u"notif_data"_s, ToJson(room) } });
    };
    Wait(2000);
    invite();
    Wait(12000); // computer players take all seats but hers
    EXPECT_EQ(table.Players().size(), 3u);
    ASSERT_EQ(Join(sara.id, table.id), 0);
    Wait(4000);
    EXPECT_EQ(table.Room().RoomState, RoomState::Started) << "nobody else is expected";
    EXPECT_TRUE(table.Find(sara.id));

    Of(ali.id).id.clear();
    Create(ali.id, Usual());
    invite();
    Wait(24000);
    EXPECT_EQ(table.Room().RoomState, RoomState::Started) << "it stops waiting for her";
}

TEST_F(HokmRoomTest, AFullRoomIsListedOnlyIfPlayersChooseRooms)
{
    const auto found = [this] {
        told.clear();
        Ask(u"zari"_s, FindRooms, FindRoomsRequestPacket{ .RoomType = u"FourPlayerStandardRoom"_s });
        return PacketsConverterUtil::PayloadOf<FindRoomsResponsePacket>(told.back().second)
            ->RoomInfos->size();
    };
    for (const auto &[type, whenFull] : { std::pair(RoomType::Normal, 0u), std::pair(RoomType::Vip, 1u) }) {
        RoomMetaData room = Usual();
        room.RoomType = type;
        const QString id = Create(u"ali"_s, room).id;
        for (const QString &player : { u"sara"_s, u"omid"_s, u"reza"_s }) {
            EXPECT_EQ(found(), 1u);
            Join(player, id);
        }
        EXPECT_EQ(found(), whenFull);
        for (const QString &player : { u"ali"_s, u"sara"_s, u"omid"_s, u"reza"_s })
            Ask(player, LeaveRoom, LeaveRoomRequestPacket{ .RoomId = id });
        EXPECT_EQ(found(), 0u) << "nobody waits there any more";
        Wait(61000);
        Of(u"ali"_s).id.clear();
    }
}

TEST_F(HokmRoomTest, SpectatorsWatchAndPredict)
{
    RoomMetaData room = Usual();
    room.HaveVisitor = true;
    room.VisitorPlayersCount = 1;
    room.PredictAmount = 5;
    room.PredictionFactor = 1000; // 1 in the map's configuration
    room.LastPredictRound = 1;
    RoomView &ali = Create(u"ali"_s, room);
    ASSERT_TRUE(PlayUntil([&] { return ali.Round().PlayCards.size() > 3; }, { u"ali"_s }));
    EXPECT_EQ(Join(u"sara"_s, ali.id), 0);
    EXPECT_EQ(Join(u"omid"_s, ali.id), RoomRefusal::Full);
    EXPECT_EQ(ali.Find(u"sara"_s)->PlayerType, OnlinePlayerType::Visitor);
    EXPECT_EQ(ali.Round().VisitorsUniqueCounter, 1);

    const auto predictions = [&] {
        return ali.Read<RoomPlayerPredictionData>("room_players_prediction_data").RoomPlayerPredictions;
    };
    const auto predict = [&](const QString &player, const QString &as, TeamType team) {
        Call(player, "OnPredict", { ToTree(as), ToTree(team) });
    };
    predict(u"sara"_s, u"sara"_s, TeamType::None);
    predict(u"ali"_s, u"sara"_s, TeamType::TeamB);
    predict(u"ali"_s, u"ali"_s, TeamType::TeamB);
    EXPECT_TRUE(predictions().empty());
    predict(u"sara"_s, u"sara"_s, TeamType::TeamB);
    predict(u"sara"_s, u"sara"_s, TeamType::TeamA);
    ASSERT_EQ(predictions().size(), 1u);
    EXPECT_EQ(predictions().at(0).CupValue, 2);

    Ask(u"sara"_s, LeaveRoom, LeaveRoomRequestPacket{ .RoomId = ali.id });
    EXPECT_EQ(Join(u"omid"_s, ali.id), 0);
    ASSERT_TRUE(PlayUntil([&] { return ali.Round().Round > room.LastPredictRound; }, { u"ali"_s }));
    predict(u"omid"_s, u"omid"_s, TeamType::TeamA);
    EXPECT_EQ(predictions().size(), 1u) << "it is too late";
}

TEST_F(HokmRoomTest, PredictionsAreDecidedEvenIfEveryoneLeaves)
{
    int decided = 0;
    const Server::Listener<Server::PredictionDecided> decisions([&](const auto &) { ++decided; });
    RoomMetaData room = Usual();
    room.HaveVisitor = true;
    room.VisitorPlayersCount = 1;
    room.PredictAmount = 5;
    const RoomView &ali = Create(u"ali"_s, room);
    ASSERT_TRUE(PlayUntil([&] { return ali.Room().RoomState == RoomState::Started; }, { u"ali"_s }));
    Join(u"sara"_s, ali.id);
    Call(u"sara"_s, "OnPredict", { ToTree(u"sara"_s), ToTree(TeamType::TeamB) });
    for (const QString &player : { u"sara"_s, u"ali"_s })
        Ask(player, LeaveRoom, LeaveRoomRequestPacket{ .RoomId = ali.id });
    EXPECT_EQ(decided, 0);
    Wait(61000);
    EXPECT_EQ(decided, 1);
}

TEST_F(HokmRoomTest, PlayersCantPlayForOthersOrOutOfTurn)
{
    RoomView &ali = Create(u"ali"_s, Usual());
    Join(u"sara"_s, ali.id);
    ASSERT_TRUE(PlayUntil([&] { return ali.Act() && !ali.Round().PlayCards.empty(); }, { u"sara"_s }));
    const RoomRoundData before = ali.Round();
    RpcRequestPacket good = *ali.Act();
    PlayCard card = FromJson<PlayCard>(good.FunctionParameters->at(0).Root().Get<QString>());
    const auto play = [&](const QString &player, const PlayCard &played) {
        Call(player, "OnPlayCard", { ToTree(ToJson(played)) });
    };
    play(u"sara"_s, card);
    for (const auto change : std::vector<void (*)(PlayCard &)>{
             [](PlayCard &other) { other.CardIndex = 200; }, [](PlayCard &other) { ++other.SetIndex; },
             [](PlayCard &other) { ++other.RoundIndex; },
             [](PlayCard &other) { other.PlayedAs = u"sara"_s; } }) {
        PlayCard other = card;
        change(other);
        play(u"ali"_s, other);
    }
    Call(u"ali"_s, "OnPlayCard", {});
    Call(u"ali"_s, "OnPlayCard", { ToTree(5) });
    Call(u"ali"_s, "OnPlayCard", { ToTree(u"{\"4\":"_s) });
    Call(u"ali"_s, "OnFly", {});
    Call(u"ali"_s, "OnChooseHokm", { ToTree(u"ali"_s), ToTree(KhalType::Del) });
    EXPECT_EQ(ali.Round(), before);
    play(u"ali"_s, card);
    play(u"ali"_s, card);
    EXPECT_EQ(ali.Round().PlayCards.size(), before.PlayCards.size() + 1) << "the card is played once";

    Ask(u"ali"_s, RoomPropertiesUpdate,
        RoomPropertiesRequestPacket{
            ali.id, EdgeRooms::Properties{ { u"room_round_data"_s, u"mine"_s } }, {}, true });
    EXPECT_NE(Of(u"sara"_s).properties.at(u"room_round_data"_s), u"mine"_s);
    Call(u"ali"_s, "OnPlayerJoinData",
         { ToTree(
             ToJson(RoomOnlinePlayer{ .PlayerId = u"ali"_s, .VerificationType = VerificationType::Gold })) });
    for (const RoomOnlinePlayer &player : Of(u"sara"_s).Players())
        EXPECT_EQ(player.VerificationType, VerificationType::None) << "only the server gives badges";
    told.clear();
    for (const QString &speaker : { u"sara"_s, u"ali"_s })
        Ask(u"ali"_s, RoomRpc,
            RpcRequestPacket{ .Action = RpcActions::Other,
                              .RoomId = ali.id,
                              .FunctionName = u"OnEmojiReaction"_s,
                              .FunctionParameters = std::vector{ ToTree(1), ToTree(speaker) } });
    EXPECT_EQ(told.size(), 1u) << "he can't send messages for others";
    told.clear();
    const QString endless(5000, u'x');
    Ask(u"ali"_s, RoomRpc,
        RpcRequestPacket{ .Action = RpcActions::Other,
                          .RoomId = ali.id,
                          .FunctionName = u"OnEmojiReaction"_s,
                          .FunctionParameters = std::vector{ ToTree(endless), ToTree(u"ali"_s) } });
    Ask(u"ali"_s, RoomSendData,
        RoomSendDataRequestPacket{ ali.id, SendOption{ .ReceiverType = ReceiverType::Others },
                                   endless.toUtf8() });
    EXPECT_TRUE(std::ranges::none_of(told, [](const auto &each) { return each.first == u"sara"_s; }))
        << "a flood isn't passed on";
    told.clear();
    for (int i = 0; i < 50; ++i)
        Ask(u"ali"_s, RoomSendData,
            RoomSendDataRequestPacket{ ali.id, SendOption{ .ReceiverType = ReceiverType::Others }, "hey" });
    EXPECT_LT(told.size(), 50u);
    Ask(u"ali"_s, LeaveRoom, LeaveRoomRequestPacket{ .RoomId = ali.id });
    EXPECT_TRUE(std::ranges::any_of(told, [](const auto &each) { return each.second.Action == LeaveRoom; }));
}

TEST_F(HokmRoomTest, InvalidRoomsAreRefused)
{
    const std::pair<const char *, void (*)(RoomMetaData &)> cases[] = {
        { "three players", [](RoomMetaData &room) { room.PlayersCount = 3; } },
        { "no end", [](RoomMetaData &room) { room.RoomCondition = 1000000; } },
        { "no points", [](RoomMetaData &room) { room.RoomCondition = 0; } },
        { "its map has one fee", [](RoomMetaData &room) { room.RoomType = RoomType::Custom; } },
    };
    for (const auto &[why, change] : cases) {
        RoomMetaData room = Usual();
        change(room);
        EXPECT_EQ(Create(u"ali"_s, room).refusal, RoomRefusal::NoSuchRoom) << why;
    }
    Ask(u"ali"_s, CreateRoom, CreateRoomRequestPacket{ "DuelRoom", RoomOption{ .MaxPlayer = 2 } });
    EXPECT_EQ(TakeLog().size(), 1);
    EXPECT_TRUE(rooms.IsEmpty());
}

// Matchmaking sends players to such rooms, too.
TEST_F(HokmRoomTest, MatchedPlayersDontWaitForAManualStart)
{
    RoomMetaData room = Usual();
    room.StartRoomManually = true;
    room.HaveAi = false;
    room.BotSpawnMinTimeInMs = std::numeric_limits<int>::min();
    room.BotSpawnMaxTimeInMs = std::numeric_limits<int>::max();
    room.GeneratedBots.assign(1000, { .Name = QString(1000, u'x') });
    const RoomView &ali = Create(u"ali"_s, room);
    EXPECT_LT(ToJson(ali.Room()).size(), 10'000) << "their games have to read it";
    for (int visit = 0; visit < 15; ++visit) { // by somebody who never identifies himself
        Ask(u"omid"_s, JoinRoom, JoinRoomRequestPacket{ ali.id, {} });
        Wait(9000);
        Ask(u"omid"_s, LeaveRoom, LeaveRoomRequestPacket{ ali.id });
    }
    EXPECT_EQ(ali.Room().RoomState, RoomState::Started);
}

TEST_F(HokmRoomTest, RoomsCantUseTheNameOfAClansVoiceChannel)
{
    const std::map<QString, QString> properties{ { u"room_meta_data"_s, Compress(ToJson(Usual())) } };
    const RoomOption option{ .MaxPlayer = 4, .EmptyRoomTtl = 60, .Properties = properties };
    for (const auto &[name, isOpened] : { std::pair(u"7-voice"_s, false), std::pair(QString(), true) }) {
        Ask(u"ali"_s, JoinOrCreateRoom,
            JoinOrCreateRoomRequestPacket{ name, u"FourPlayerStandardRoom"_s, option });
        EXPECT_EQ(!rooms.IsEmpty(), isOpened) << "its players could join the clan's voice chat";
    }
}

// Clients handle one event per frame, sixty per second.
TEST_F(HokmRoomTest, FloodsOfCallsAndVisitsDontDelayOthers)
{
    RoomMetaData room = Usual();
    room.HaveVisitor = true;
    room.VisitorPlayersCount = 1;
    const RoomView &ali = Create(u"ali"_s, room);
    ASSERT_TRUE(PlayUntil([&] { return ali.Room().RoomState == RoomState::Started; }, { u"ali"_s }));
    Join(u"sara"_s, ali.id);
    const auto heard = [&](int times, const std::function<void()> &act) {
        Wait(1000);
        told.clear();
        for (; times > 0; --times)
            act();
        return std::ranges::count(told, u"ali"_s, [](const auto &each) { return each.first; });
    };
    const auto speak = [&] { Introduce(u"sara"_s); };
    const auto leave = [&](bool isForGood) {
        Ask(u"sara"_s, LeaveRoom, LeaveRoomRequestPacket{ .RoomId = ali.id, .BecomeInactive = !isForGood });
    };
    EXPECT_LE(heard(250, speak), 20);
    EXPECT_EQ(heard(1, speak), 1) << "the limit ends";
    EXPECT_LE(heard(250, [&] { leave(false); }), 2);
    EXPECT_LE(heard(125, [&] { leave(true), Join(u"sara"_s, ali.id); }), 60);
}
