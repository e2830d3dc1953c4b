#include "localserver/edge/EdgeRooms.h"

#include "net/connection/RequestHandlers.h"
#include "net/connection/records/ConnectionRecords.h"
#include "net/connection/records/PacketsConverterUtil.h"
#include "platform/Clock.h"

#include <gtest/gtest.h>

using namespace VNRPlexoConnection;
using enum OutgoingPacketActions;

namespace {

using Properties = std::map<QString, QString>;

class EdgeRoomsTest : public testing::Test {
protected:
    EdgeRoomsTest() { Clock::Set(QDateTime({ 2026, 3, 21 }, { 12, 0 })); }

    void Wait(int seconds)
    {
        Clock::Set(Clock::Now().addSecs(seconds));
        rooms.Update();
    }

    template <class Request>
    void Ask(const QString &player, OutgoingPacketActions action, const Request &request)
    {
        told.clear();
        rooms.Handle(player, RequestHandlers::HandleAction(action, request));
    }

    // What a player received since the last request, or null if there was nothing or something else.
    template <class Record>
    Nullable<Record> Told(const QString &player, OutgoingPacketActions action)
    {
        const auto found = told.find({ player, action });
        return found == told.end() ? Nullable<Record>() : PacketsConverterUtil::Read<Record>(found->second);
    }

    QString Create(const QString &player, const RoomOption &option)
    {
        Ask(player, CreateRoom, CreateRoomRequestPacket{ "hokm", option });
        return Told<CreateRoomResponsePacket>(player, CreateRoom)->Id;
    }

    // Returns 0 or the refusal's code.
    int Join(const QString &player, const QString &room, const QString &password = {})
    {
        Ask(player, JoinRoom, JoinRoomRequestPacket{ room, password });
        const auto error = Told<ErrorPacket>(player, JoinRoomError);
        return error ? error->Code : 0;
    }

    std::map<std::pair<QString, OutgoingPacketActions>, QByteArray> told;
    EdgeRooms rooms{ [this](const QString &player, const VexaNetworkOutgoingPacket &packet) {
        told[{ player, packet.Action }] = packet.Payload;
    } };
};

}

TEST_F(EdgeRoomsTest, TheRoomServerIsMasterOfItsRoomAndTakesNoSeat)
{
    const QString id = Create("ali", { .MaxPlayer = 2 });
    const auto room = Told<CreateRoomResponsePacket>("ali", CreateRoom);
    EXPECT_EQ(room->MasterClientId, id);
    EXPECT_EQ(room->PlayerCount, 2) << "lists subtract the server";
    EXPECT_TRUE(room->Players->at(id)->IsMasterClient);
    EXPECT_EQ(room->Players->at("ali")->JoinOrder, 1);
}

TEST_F(EdgeRoomsTest, RoomsCanBeClosedFullOrLocked)
{
    const QString room = Create("ali", { .MaxPlayer = 2, .Password = "w" });
    EXPECT_EQ(Join("sara", "nowhere"), RoomRefusal::Over);
    EXPECT_EQ(Join("sara", room), RoomRefusal::WrongPassword);
    EXPECT_EQ(Join("sara", room, "w"), 0);
    EXPECT_EQ(Join("omid", room, "w"), RoomRefusal::Full);
    Ask("sara", LeaveRoom, LeaveRoomRequestPacket{ .RoomId = room });
    EXPECT_EQ(Told<LeaveRoomResponsePacket>("ali", LeaveRoom)->LeftPlayer->Id, "sara");
    Ask("ali", RoomData,
        RoomDataRequestPacket{ .Action = RoomActions::SetIsOpen, .RoomId = room, .IsOpen = false });
    EXPECT_EQ(Join("omid", room, "w"), RoomRefusal::Over);
    Ask("ali", CreateRoom, CreateRoomRequestPacket{ "hokm", RoomOption() });
    EXPECT_EQ(Told<ErrorPacket>("ali", CreateRoomError)->Code, RoomRefusal::NoSuchRoom);
}

TEST_F(EdgeRoomsTest, FindsRoomsByTheirProperties)
{
    const QString first =
        Create("ali", { .MaxPlayer = 4, .Properties = Properties{ { "fee", "100" }, { "map", "a" } } });
    Create("sara", { .MaxPlayer = 4, .Properties = Properties{ { "fee", "100" }, { "map", "b" } } });
    const std::tuple<const char *, bool, Properties, size_t> cases[] = {
        { "hokm", true, {}, 2 },
        { "chess", true, {}, 0 },
        { "hokm", true, { { "fee", "100" }, { "map", "b" } }, 1 },
        { "hokm", false, { { "fee", "100" }, { "map", "b" } }, 1 },
        { "hokm", false, { { "map", "c" } }, 0 },
        { "hokm", false, { { "map", "a" }, { "clan", "x" } }, 1 },
        { "hokm", true, { { "map", "a" }, { "clan", "x" } }, 0 },
    };
    for (const auto &[type, needsAll, wanted, count] : cases) {
        Ask("omid", FindRooms, FindRoomsRequestPacket{ type, needsAll, wanted });
        EXPECT_EQ(Told<FindRoomsResponsePacket>("omid", FindRooms)->RoomInfos->size(), count);
        Ask("omid", Counter, CounterRequestPacket{ type, needsAll, wanted, "x" });
        EXPECT_EQ(Told<CounterResponsePacket>("omid", Counter)->RoomPlayersCount, int(count));
    }
    Ask("ali", RoomData,
        RoomDataRequestPacket{ .Action = RoomActions::SetIsVisible, .RoomId = first, .IsVisible = false });
    Ask("omid", FindRooms, FindRoomsRequestPacket{ .RoomType = "hokm" });
    EXPECT_EQ(Told<FindRoomsResponsePacket>("omid", FindRooms)->RoomInfos->size(), 1);
}

TEST_F(EdgeRoomsTest, DataAndCallsReachTheirReceivers)
{
    const QString room = Create("ali", { .MaxPlayer = 4 });
    Join("sara", room);
    Join("omid", room);
    const auto hearers = [&](OutgoingPacketActions action) {
        QStringList players;
        for (const auto &[key, payload] : told) {
            if (key.second == action)
                players += key.first;
        }
        return players.join(' ');
    };
    const std::pair<SendOption, const char *> cases[] = {
        { { .ReceiverType = ReceiverType::Others }, "omid sara" },
        { { .ReceiverType = ReceiverType::All }, "ali omid sara" },
        { { .ReceiverType = ReceiverType::MasterClient }, "" },
        { { .TargetPlayers = std::vector<QString>{ "sara", "nobody" } }, "sara" },
    };
    for (const auto &[option, players] : cases) {
        Ask("ali", RoomSendData, RoomSendDataRequestPacket{ room, option, "x" });
        EXPECT_EQ(hearers(RoomSendData), players);
    }
    Ask("sara", RoomRpc, RpcRequestPacket{ .Action = RpcActions::All, .RoomId = room });
    EXPECT_EQ(hearers(RoomRpc), "ali omid") << "the caller has already run it";
    Ask("nobody", RoomRpc, RpcRequestPacket{});
    EXPECT_EQ(hearers(RoomUpdateError), "nobody") << "he isn't in a room";
    Ask("sara", RoomRpc, RpcRequestPacket{ .RoomId = "another" });
    EXPECT_EQ(hearers(RoomDataError), "sara") << "she isn't in that room";
    EXPECT_EQ(hearers(RoomRpc), "");
}

TEST_F(EdgeRoomsTest, PlacesAndRoomsExpire)
{
    const QString room = Create("ali", { .MaxPlayer = 2, .PlayersTtl = 60, .EmptyRoomTtl = 20 });
    Join("sara", room);
    rooms.OnDisconnected("sara");
    Wait(59);
    EXPECT_EQ(rooms.Return("sara")->Id, room);
    rooms.OnDisconnected("sara");
    Wait(61);
    EXPECT_FALSE(rooms.Return("sara"));

    // After leaving for a while or restarting the game, players have to join again.
    Join("sara", room);
    Ask("sara", LeaveRoom, LeaveRoomRequestPacket{ .RoomId = room, .BecomeInactive = true });
    EXPECT_FALSE(rooms.Return("sara"));
    EXPECT_EQ(Join("sara", room), 0);
    rooms.OnDisconnected("sara");
    EXPECT_FALSE(rooms.Return("sara", false));
    EXPECT_FALSE(rooms.Return("sara"));

    rooms.OnDisconnected("ali");
    Wait(19);
    EXPECT_TRUE(rooms.Return("ali"));
    rooms.OnDisconnected("ali");
    Wait(21);
    EXPECT_EQ(Join("ali", room), RoomRefusal::Over);
}

TEST_F(EdgeRoomsTest, ARoomNamedLikeAPlayerDoesntAffectHim)
{
    Ask("omid", JoinOrCreateRoom, JoinOrCreateRoomRequestPacket{ "omid", "hokm", { { .MaxPlayer = 2 } } });
    EXPECT_FALSE(rooms.Has("omid")) << "the room's id would be his";
    Ask("omid", JoinOrCreateRoom, JoinOrCreateRoomRequestPacket{ "sara", "hokm", { { .MaxPlayer = 2 } } });
    const QString room = Create("sara", { .MaxPlayer = 2 });
    Ask("omid", RoomSendData,
        RoomSendDataRequestPacket{ "sara", { { .TargetPlayers = std::vector<QString>{ "sara" } } }, "evil" });
    EXPECT_TRUE(told.empty());
    Ask("omid", LeaveRoom, LeaveRoomRequestPacket{ "sara" });
    Wait(100);
    Ask("sara", LeaveRoom, LeaveRoomRequestPacket{ room });
    EXPECT_TRUE(Told<LeaveRoomResponsePacket>("sara", LeaveRoom));
}

TEST_F(EdgeRoomsTest, RoomsAndPropertiesAreLimited)
{
    for (int i = 0; i < 2100; ++i)
        Create("omid", { .MaxPlayer = 2, .EmptyRoomTtl = 1'000'000'000 });
    const QString room = Create("sara", { .MaxPlayer = 2 });
    for (const QString &key : { "a", "b", "c" })
        Ask("sara", RoomPropertiesUpdate,
            RoomPropertiesRequestPacket{ .RoomId = room,
                                         .RoomProperties = Properties{ { key, QString(30'000, u'x') } } });
    EXPECT_EQ(Told<ErrorPacket>("sara", RoomDataError)->Code, RoomRefusal::Failed);
    EXPECT_EQ(rooms.PropertiesOf(room).size(), 2u);
}
