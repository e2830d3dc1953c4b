#include "RoomView.h"
#include "net/connection/SessionFixture.h"

#include "localserver/Database.h"
#include "localserver/rooms/HokmRoom.h"
#include "platform/Clock.h"
#include "platform/Random.h"

#include <deque>

using namespace Qt::StringLiterals;
using namespace VNRPlexoConnection;
using enum OutgoingPacketActions;

// Whole games over real connections.
class RoomWireTest : public SessionFixture {
protected:
    RoomWireTest()
    {
        Server::Database::Open({}); // in memory
        HokmRoom::ServeIn(server.Rooms);
    }
    ~RoomWireTest() override { Server::Database::Close(); }

    struct Player {
        Player(quint16 port, const QString &id) : link(ConnectionProtocol::WebSocket, port, id), view(id) {}

        void Hear()
        {
            for (; heard < link.packets.size(); ++heard)
                view.Hear(link.packets[heard]);
        }

        // Acts once for each state of the game, and again after a reconnect.
        void Act()
        {
            const auto call = view.Act();
            const auto state = std::pair(view.properties.at(u"room_round_data"_s), link.states.size());
            if (call && state != acted && link.session->SendOp(RoomRpc, *call, SendType::Reliable))
                acted = state;
        }

        template <class Request>
        void Ask(OutgoingPacketActions action, const Request &request)
        {
            EXPECT_TRUE(link.session->SendOp(action, request, SendType::Reliable));
        }

        void Introduce()
        {
            const RoomOnlinePlayer me{ .PlayerId = view.player, .Name = view.player };
            Ask(RoomRpc, RpcRequestPacket{ .Action = RpcActions::MasterClient,
                                           .RoomId = view.id,
                                           .FunctionName = u"OnPlayerJoinData"_s,
                                           .FunctionParameters = std::vector{ ToTree(ToJson(me)) } });
        }

        SessionPlayer link;
        RoomView view;
        size_t heard = 0;
        std::pair<QString, size_t> acted;
    };

    bool Play(const std::function<bool()> &holds)
    {
        for (int part = 0; part < 20; ++part) {
            const bool isMet = Until([&] {
                Clock::Set(Clock::Now().addMSecs(100));
                for (Player &player : players)
                    player.Hear();
                return holds();
            });
            if (isMet)
                return true;
        }
        return false;
    }

    const quint16 port = server.Listen(ConnectionProtocol::WebSocket);
    std::deque<Player> players;
};

TEST_F(RoomWireTest, FourPlayersFinishAGameDespiteRepeatedDisconnects)
{
    for (const char *id : { "ali", "sara", "omid", "reza" })
        players.emplace_back(port, id);
    ASSERT_TRUE(Play([&] {
        return std::ranges::all_of(players, [](const Player &player) { return player.link.IsConnected(); });
    }));
    RoomMetaData room;
    room.PlayersCount = 4;
    room.RoomCondition = 1;
    const RoomOption option{ .MaxPlayer = 4,
                             .PlayersTtl = 600,
                             .EmptyRoomTtl = 600,
                             .Properties =
                                 EdgeRooms::Properties{ { u"room_meta_data"_s, Compress(ToJson(room)) } } };
    players[0].Ask(CreateRoom, CreateRoomRequestPacket{ u"FourPlayerStandardRoom"_s, option });
    for (Player &player : players) {
        if (&player != &players[0])
            player.Ask(JoinRoom, JoinRoomRequestPacket{ players[0].view.id, {} });
        ASSERT_TRUE(Play([&] { return !player.view.id.isEmpty(); }));
        player.Introduce();
    }
    ASSERT_TRUE(Play([&] { return players[0].view.Room().RoomState == RoomState::Started; }));

    int cuts = 0, steps = 0;
    ASSERT_TRUE(Play([&] {
        for (Player &player : players) {
            if (player.link.IsConnected())
                player.Act();
        }
        const QString unlucky = players[size_t(Random::Int(0, 4))].view.player;
        if (++steps % 40 == 0 && cuts < 25 && server.Has(unlucky)) {
            ++cuts;
            server.AbortLink(unlucky);
        }
        return std::ranges::all_of(
            players, [](const Player &player) { return player.view.Room().RoomState == RoomState::Ended; });
    }));
    EXPECT_GT(cuts, 3);
    std::set<int> cards;
    const RoomRoundData end = players[0].view.Round();
    for (const PlayCard &card : end.PlayCards)
        EXPECT_TRUE(cards.insert(card.CardIndex).second) << "played twice";
    EXPECT_GT(end.TeamARoundScore + end.TeamBRoundScore, 0);
    for (const Player &player : players)
        EXPECT_EQ(player.view.Round(), end);
}
