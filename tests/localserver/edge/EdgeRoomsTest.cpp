#include "localserver/edge/EdgeRooms.h"

#include "net/connection/RequestHandlers.h"
#include "net/connection/records/ConnectionRecords.h"
#include "net/connection/records/PacketsConverterUtil.h"

#include <gtest/gtest.h>

using namespace VNRPlexoConnection;
using enum OutgoingPacketActions;

namespace {

using Properties = std::map<QString, QString>;

class EdgeRoomsTest : public testing::Test {
protected:
    template <class Request>
    void Ask(const QString &player, OutgoingPacketActions action, const Request &request)
    {
        told.clear();
        rooms.Handle(player, RequestHandlers::HandleAction(action, request));
    }

    // What a player was told since the last request. Null when it was something else or nothing.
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

    QString Join(const QString &player, const QString &room, const QString &password = {})
    {
        Ask(player, JoinRoom, JoinRoomRequestPacket{ room, password });
        const auto error = Told<ErrorPacket>(player, JoinRoomError);
        return error ? error->Message : "";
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
    EXPECT_EQ(room->PlayerCount, 1);
    EXPECT_TRUE(room->Players->at(id)->IsMasterClient);
    EXPECT_EQ(room->Players->at("ali")->JoinOrder, 1);

    QString heard;
    rooms.OnCall = [&](const QString &, const QString &player, const RpcRequestPacket &call) {
        heard = player + call.FunctionName;
        rooms.SetProperties(id, { { "round", "1" } });
    };
    Ask("ali", RoomRpc, RpcRequestPacket{ .Action = RpcActions::MasterClient, .FunctionName = "OnPlayCard" });
    EXPECT_EQ(heard, "aliOnPlayCard");
    EXPECT_EQ(Told<RoomPropertiesResponsePacket>("ali", RoomPropertiesUpdate)->RoomProperties->at("round"),
              "1");
}

TEST_F(EdgeRoomsTest, ADoorCanBeClosedFullOrLocked)
{
    const QString room = Create("ali", { .MaxPlayer = 2, .Password = "w" });
    EXPECT_EQ(Join("sara", "nowhere"), "There is no such room");
    EXPECT_EQ(Join("sara", room), "The password is wrong");
    EXPECT_EQ(Join("sara", room, "w"), "");
    EXPECT_EQ(Join("omid", room, "w"), "The room is full");
    Ask("sara", LeaveRoom, LeaveRoomRequestPacket{ .RoomId = room });
    EXPECT_EQ(Told<LeaveRoomResponsePacket>("ali", LeaveRoom)->LeftPlayer->Id, "sara");
    Ask("ali", RoomData, RoomDataRequestPacket{ .Action = RoomActions::SetIsOpen, .IsOpen = false });
    EXPECT_EQ(Join("omid", room, "w"), "The room is closed");
}

TEST_F(EdgeRoomsTest, FindsRoomsByTheirProperties)
{
    Create("ali", { .MaxPlayer = 4, .Properties = Properties{ { "fee", "100" }, { "map", "a" } } });
    Create("sara", { .MaxPlayer = 4, .Properties = Properties{ { "fee", "100" }, { "map", "b" } } });
    const std::tuple<const char *, bool, Properties, size_t> cases[] = {
        { "hokm", true, {}, 2 },
        { "chess", true, {}, 0 },
        { "hokm", true, { { "fee", "100" }, { "map", "b" } }, 1 },
        { "hokm", false, { { "fee", "100" }, { "map", "b" } }, 2 },
        { "hokm", false, { { "map", "c" } }, 0 },
    };
    for (const auto &[type, needsAll, wanted, count] : cases) {
        Ask("omid", FindRooms, FindRoomsRequestPacket{ type, needsAll, wanted });
        EXPECT_EQ(Told<FindRoomsResponsePacket>("omid", FindRooms)->RoomInfos->size(), count);
        Ask("omid", Counter, CounterRequestPacket{ type, needsAll, wanted, "x" });
        EXPECT_EQ(Told<CounterResponsePacket>("omid", Counter)->RoomPlayersCount, int(count));
    }
    Ask("ali", RoomData, RoomDataRequestPacket{ .Action = RoomActions::SetIsVisible, .IsVisible = false });
    Ask("omid", FindRooms, FindRoomsRequestPacket{ .RoomType = "hokm" });
    EXPECT_EQ(Told<FindRoomsResponsePacket>("omid", FindRooms)->RoomInfos->size(), 1);
}

TEST_F(EdgeRoomsTest, DataAndCallsReachThoseTheyAreFor)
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
    Ask("sara", RoomRpc, RpcRequestPacket{ .Action = RpcActions::All });
    EXPECT_EQ(hearers(RoomRpc), "ali omid") << "the caller has run it already";
    Ask("nobody", RoomRpc, RpcRequestPacket{});
    EXPECT_EQ(hearers(RoomUpdateError), "nobody");
}

TEST_F(EdgeRoomsTest, PlacesAndRoomsAreKeptForTheirTime)
{
    const QString room = Create("ali", { .MaxPlayer = 2, .PlayersTtl = 1, .EmptyRoomTtl = 1 });
    Join("sara", room);
    rooms.LoseLink("sara");
    EXPECT_EQ(rooms.Return("sara")->Id, room);
    rooms.LoseLink("sara");
    QDeadlineTimer wait(5);
    while (!wait.hasExpired()) {
    }
    rooms.Sweep();
    EXPECT_FALSE(rooms.Return("sara"));
    Ask("ali", LeaveRoom, LeaveRoomRequestPacket{ .RoomId = room, .BecomeInactive = true });
    wait.setRemainingTime(5);
    while (!wait.hasExpired()) {
    }
    rooms.Sweep();
    EXPECT_EQ(Join("ali", room), "There is no such room");
}
