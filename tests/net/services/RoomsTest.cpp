#include "net/connection/SessionFixture.h"

#include "localserver/LocalServer.h"
#include "net/connection/VexaNetworkException.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "net/services/rooms/VexaNetworkRealTimeSceneBehaviourCallbacks.h"
#include "server/http/VexaHttpClient.h"

using namespace VexaNetworkRealTimePlexo;
using namespace VNRPlexoConnection;

namespace {

using Values = std::map<QString, QString>;

NAMED_ENUM(Reaction, int, None, Heart)

// Records the client's events, and has functions that other players can call.
class Hearer : public VexaNetworkRealTimeSceneBehaviourCallbacks {
public:
    static constexpr char FullName[] = "OnlineSystem.Cores.OnlineEventManager";

    QStringList heard;
    std::function<void(const QString &)> during = [](const QString &) {};

    QString Take() { return std::exchange(heard, {}).join(", "); }

protected:
    void VexaNetworkRPC() override
    {
        RpcUtil::Add(this, "OnReaction", &Hearer::OnReaction);
        RpcUtil::Add(this, "OnWave", &Hearer::OnWave);
    }
    void OnReaction(Reaction reaction, const QString &senderId)
    {
        Note(QString("reaction %1 of %2").arg(int(reaction)).arg(senderId));
    }
    void OnWave() { Note("wave"); }

    void OnConnected() override { Note("connected"); }
    void OnConnectFail(int code, const QString &message) override { Note("refused", code, message); }
    void OnDisconnected() override { Note("disconnected"); }
    void OnLocalClientStateChanged(PlayerState state) override { Note(NameOf(state)); }
    void OnCreatedRoom() override { Note("created"); }
    void OnCreateRoomFailed(int code, const QString &message) override { Note("not created", code, message); }
    void OnJoinedRoom() override { Note("joined"); }
    void OnJoinRoomFailed(int code, const QString &message) override { Note("not joined", code, message); }
    void OnLeftRoom(bool becomeInactive) override { Note(becomeInactive ? "away" : "left"); }
    void OnPlayerEnteredRoom(const Player &player) override { Note(player->Id + " entered"); }
    void OnPlayerLeftRoom(const Player &player, bool becomeInactive) override
    {
        Note(player->Id + (becomeInactive ? " is away" : " left"));
    }
    void OnRoomPropertiesUpdate(const Properties &changed) override { Note("room " + ToJson(changed)); }
    void OnPlayerPropertiesUpdate(const Player &player, const Properties &changed) override
    {
        Note(player->Id + " " + ToJson(changed));
    }
    void OnMasterClientSwitched(const Player &player) override { Note(player->Id + " is master"); }
    void OnPlayerStateChanged(const Player &player, PlayerState state) override
    {
        Note(player->Id + " " + NameOf(state));
    }
    void OnRoomSendDataReceived(const Player &player, const QByteArray &data, const SendOption &,
                                SendType type) override
    {
        Note(player->Id + " says " + data + " " + NameOf(type));
    }
    void OnRoomListReceived(const std::vector<RealTimeRoomInfo> &rooms) override
    {
        Note(QString("%1 rooms").arg(rooms.size()));
    }
    void OnCounterDataReceived(int rooms, int players, const QString &extraData) override
    {
        Note(QString("%1 rooms with %2 players for %3").arg(rooms).arg(players).arg(extraData));
    }

private:
    void Note(const QString &what)
    {
        heard += what;
        during(what);
    }
    void Note(const char *what, int code, const QString &message)
    {
        Note(QString("%1: %2 %3").arg(what).arg(code).arg(message));
    }
};

// The game's client as "ali", who finds the server through the load balancer, and a second player, "sara".
class RoomsTest : public SessionFixture {
protected:
    RoomsTest()
    {
        EXPECT_TRUE(local.Listen(0));
        local.SetEdge(&server);
        QFile root(accounts.filePath("root.pem"));
        EXPECT_TRUE(root.open(QFile::WriteOnly) && root.write(server.Certificate.Root) > 0);
        TrustRoot({}); // trusts only the root in the settings
        ServiceSettings &settings = VexaNetworkRealTime::Settings();
        settings = ServiceSettings::Read("VexaNetworkRealTime");
        settings.trustedRoot = root.fileName();
        settings.loadBalancerAddress = local.Address();
        settings.logType = LogType::None;
        Step();
    }
    ~RoomsTest() override
    {
        VexaNetworkRealTime::Disconnect();
        VexaHttpClient::Shutdown();
        VexaNetworkRealTime::Settings() = usualSettings;
    }

    void Connect()
    {
        VexaNetworkRealTime::Connect("ali", {},
                                     [](const QString &error) { ADD_FAILURE() << error.toStdString(); });
        ASSERT_TRUE(Hears("connected"));
        ASSERT_TRUE(Until([&] { return sara.IsConnected(); }));
        hearer->heard.clear();
    }

    // Both join a room that ali has created.
    void Meet()
    {
        Connect();
        VexaNetworkRealTime::CreateRoom("hokm", RoomOption{ .MaxPlayer = 2, .PlayersTtl = 5000 });
        ASSERT_TRUE(Hears("created"));
        Ask(JoinRoom, JoinRoomRequestPacket{ .RoomId = Room()->Id() });
        ASSERT_TRUE(Hears("sara entered"));
        hearer->heard.clear();
    }

    bool Hears(const QString &what)
    {
        const bool isHeard = Until([&] { return hearer->heard.contains(what); });
        EXPECT_TRUE(isHeard) << what.toStdString() << " among " << hearer->heard.join(", ").toStdString();
        return isHeard;
    }

    template <class Request>
    void Ask(OutgoingPacketActions action, const Request &request)
    {
        EXPECT_TRUE(sara.session->SendOp(action, request, SendType::Reliable));
    }

    static Shared<RealTimeRoom> Room() { return VexaNetworkRealTime::CurrentRoom(); }

    template <class Record>
    void Say(OutgoingPacketActions action, const Record &record)
    {
        server.SendBytes(
            "ali",
            ToMessagePack(Packet{
                .Action = action, .ClientToken = "t", .ServerTime = "1", .Payload = ToMessagePack(record) }));
    }

    using enum OutgoingPacketActions;

    const ServiceSettings usualSettings = VexaNetworkRealTime::Settings();
    QTemporaryDir accounts;
    LocalServer local{ accounts.path() };
    Ref<Hearer> hearer = Add<Hearer>();
    SessionPlayer sara{ Protocol::WebSocket, server.Listen(Protocol::WebSocket), "sara" };
};

std::string ErrorOf(const std::function<void()> &misuse)
{
    try {
        misuse();
    } catch (const VexaNetworkException &error) {
        return error.what();
    }
    return "";
}

}

TEST_F(RoomsTest, PlayersFindEachOtherAndPlay)
{
    EXPECT_EQ(VexaNetworkRealTime::Ping(), -1);
    EXPECT_EQ(VexaNetworkRealTime::CurrentState(), PlayerState::None);
    Connect();
    EXPECT_TRUE(VexaNetworkRealTime::IsConnected());
    EXPECT_EQ(VexaNetworkRealTime::LocalPlayer()->Id, "ali");

    const RoomOption option{ .MaxPlayer = 2, .Properties = Values{ { "city", "yazd" } } };
    EXPECT_TRUE(VexaNetworkRealTime::CreateRoom("hokm", option));
    ASSERT_TRUE(Hears("created"));
    EXPECT_EQ(Room()->Properties, (Values{ { "city", "yazd" } }));
    EXPECT_EQ(Room()->PlayersTtl(), -1);
    EXPECT_TRUE(Room()->Players.at(Room()->Id())->IsServer());
    EXPECT_TRUE(Room()->Players.at(Room()->Id())->IsMasterClient());
    EXPECT_EQ(VexaNetworkRealTime::LocalPlayer(), Room()->Players.at("ali"));

    Ask(FindRooms, FindRoomsRequestPacket{ "hokm", true, Values{ { "city", "yazd" } } });
    ASSERT_TRUE(Until([&] { return bool(sara.Last<FindRoomsResponsePacket>(FindRooms)); }));
    const QString id = sara.Last<FindRoomsResponsePacket>(FindRooms)->RoomInfos->at(0)->Id;
    Ask(JoinRoom, JoinRoomRequestPacket{ .RoomId = id });
    ASSERT_TRUE(Hears("sara entered"));
    VexaNetworkRealTime::FindRooms("hokm", {}, false);
    VexaNetworkRealTime::Count("hokm", {}, false, "me");
    ASSERT_TRUE(Hears("1 rooms with 2 players for me"));
    EXPECT_EQ(hearer->Take(), "created, sara entered, 1 rooms, 1 rooms with 2 players for me");

    Room()->SetOrUpdateProperties({ { "city", "tabriz" }, { "round", "1" } }, true);
    Room()->RemoveProperties({ "round", "none" }, true);
    VexaNetworkRealTime::LocalPlayer()->SetOrUpdateProperties({ { "hat", "red" } }, true);
    Ask(RoomPlayerPropertiesUpdate,
        RoomPlayerPropertiesRequestPacket{ id, Values{ { "hat", "blue" } }, {}, false });
    Room()->SendData("hi", { .ReceiverType = ReceiverType::All }, SendType::UnReliable);
    ASSERT_TRUE(Hears("ali says hi UnReliable"));
    EXPECT_EQ(hearer->Take(), R"(room {"city":"tabriz","round":"1"}, room {}, ali {"hat":"red"}, )"
                              "ali says hi UnReliable");
    EXPECT_EQ(Room()->Properties, (Values{ { "city", "tabriz" } }));
    ASSERT_TRUE(Until([&] { return Room()->Players.at("sara")->Properties == Values{ { "hat", "blue" } }; }));

    Room()->SetIsOpen(true); // no change
    Room()->SetIsOpen(false);
    ASSERT_TRUE(Until([&] { return bool(sara.Last<RoomDataResponsePacket>(RoomData)); }));
    EXPECT_EQ(sara.All<RoomDataResponsePacket>(RoomData).size(), 1);

    EXPECT_TRUE(Room()->LeaveRoom(true));
    EXPECT_FALSE(VexaNetworkRealTime::InRoom());
    ASSERT_TRUE(Hears("away"));
    VexaNetworkRealTime::JoinRoom(id);
    ASSERT_TRUE(Hears("joined"));
    Ask(LeaveRoom, LeaveRoomRequestPacket{ id });
    ASSERT_TRUE(Hears("sara left"));
    EXPECT_EQ(Room()->Players.size(), 2); // ali and the server
}

TEST_F(RoomsTest, PlayersCallEachOther)
{
    Meet();
    EXPECT_TRUE(Room()->Rpc<Hearer>("OnReaction", RpcActions::Other, 1, QString("ali")));
    ASSERT_TRUE(Until([&] { return bool(sara.Last<RpcResponsePacket>(RoomRpc)); }));
    EXPECT_EQ(hearer->Take(), "");
    EXPECT_TRUE(Room()->Rpc<Hearer>("OnReaction", RpcActions::All, Reaction::Heart, QString("ali")));
    EXPECT_EQ(hearer->Take(), "reaction 1 of ali");

    RpcRequestPacket call = *sara.Last<RpcResponsePacket>(RoomRpc);
    EXPECT_EQ(call.FullMethodName, Hearer::FullName);
    Ask(RoomRpc, call); // sara sends the same call
    ASSERT_TRUE(Hears("reaction 1 of ali"));

    const auto errorOf = [&](const char *name, const char *of,
                             const Nullable<RpcUtil::Parameters> &parameters) {
        return ErrorOf([&] {
            RpcUtil::Call({ .FunctionName = name, .FullMethodName = of, .FunctionParameters = parameters });
        });
    };
    EXPECT_EQ(errorOf("OnWave", "", {}), "this Type  Have No VexaNetworkRPC");
    EXPECT_EQ(
        errorOf("OnWave", Hearer::FullName, RpcUtil::Parameters{ ToTree(1), ToTree(QString("x")) }),
        "Function OnWave (int,string) Not Found! .You Must Set VexaNetworkRPC Attribute For Your Function");
    SceneObject::Destroy(hearer);
    EXPECT_EQ(errorOf("OnWave", Hearer::FullName, {}),
              "no VexaNetworkSceneBehaviourCallbacks Exist for Function With Name OnWave");
    hearer = Add<Hearer>(); // as if the scene were entered again
    EXPECT_EQ(errorOf("OnWave", Hearer::FullName, {}), "");
    EXPECT_EQ(hearer->Take(), "wave");
}

TEST_F(RoomsTest, ADisconnectedPlayerReturnsToHisSeat)
{
    Meet();
    const auto room = Room();
    server.AbortLink("ali");
    ASSERT_TRUE(Hears("connected"));
    EXPECT_EQ(hearer->Take(), "Connecting, Connected, connected");
    EXPECT_EQ(Room(), room);
    EXPECT_EQ(Room()->Players.size(), 3);
    const auto notices = [&] { return sara.All<RoomDataResponsePacket>(RoomData); };
    ASSERT_TRUE(Until([&] { return notices().size() == 2; }));
    EXPECT_TRUE(notices().at(0)->PlayerStateChanged->IsInactive);
    EXPECT_FALSE(notices().at(1)->PlayerStateChanged->IsInactive);

    server.AbortLink("sara");
    ASSERT_TRUE(Hears("sara Connected"));
    EXPECT_EQ(hearer->Take(), "sara Connecting, sara Connected");

    Room()->SetPlayersTtl(0); // gives up the seat at once
    ASSERT_TRUE(Until([&] { return notices().size() == 3; }));
    server.IsSilent = true;
    server.AbortLink("ali");
    Run(20);
    server.Rooms.Update();
    server.IsSilent = false;
    ASSERT_TRUE(Hears("connected"));
    EXPECT_EQ(hearer->Take(), "Connecting, Connected, left, connected");
    EXPECT_FALSE(VexaNetworkRealTime::InRoom());
}

TEST_F(RoomsTest, DisconnectingKeepsTheSeatWithEveryProtocol)
{
    Meet();
    const QString id = Room()->Id();
    for (int link = int(Protocol::Tcp); link <= int(Protocol::Kcp); ++link) {
        hearer->heard.clear();
        EXPECT_TRUE(VexaNetworkRealTime::Disconnect());
        EXPECT_TRUE(VexaNetworkRealTime::Disconnect());
        EXPECT_EQ(hearer->Take(), "disconnected");
        EXPECT_FALSE(VexaNetworkRealTime::InRoom());
        EXPECT_FALSE(VexaNetworkRealTime::LocalPlayer());
        const auto notices = [&] { return sara.All<LeaveRoomResponsePacket>(LeaveRoom); };
        ASSERT_TRUE(Until([&] { return int(notices().size()) == link; }));
        EXPECT_TRUE(notices().back()->BecomeInactive) << link;

        VexaNetworkRealTime::Settings().protocol = Protocol(link);
        Connect();
        VexaNetworkRealTime::JoinRoom(id);
        ASSERT_TRUE(Hears("joined"));
        EXPECT_TRUE(Room()->Players.contains("sara"));
    }
}

TEST_F(RoomsTest, ARefusedClientDisconnects)
{
    server.Refusal = ErrorPacket{ 7, "no" };
    VexaNetworkRealTime::Connect("ali", {}, {});
    ASSERT_TRUE(Hears("disconnected"));
    EXPECT_EQ(hearer->Take(), "Connecting, refused: 7 no, disconnected");
    EXPECT_EQ(VexaNetworkRealTime::CurrentState(), PlayerState::None);
}

TEST_F(RoomsTest, TheLoadBalancerMayFail)
{
    const std::tuple<int, const char *, const char *> cases[] = {
        { 404, "", "404" },
        { 500, R"({"MESSAGE":"full"})", "full" },
        { 200, "", "the load balancer returned no server" },
        { 200, R"({"data":{"address":"10.0.0.5","protocol":4}})", "invalid address: 10.0.0.5" },
        { 200, R"({"data":{"address":"10.0.0.5:70001","protocol":4}})", "invalid address: 10.0.0.5:70001" },
        { 200, R"({"Data":{"Address":":7001:9","Protocol":6}})", "ip Cant Be NullOrEmpty" },
    };
    QString error;
    const auto onError = [&](const QString &text) { error = text; };
    for (const auto &[status, body, expected] : cases) {
        error = {};
        local.RespondWith("loadBalancer", status, body);
        VexaNetworkRealTime::Connect("ali", [] { ADD_FAILURE(); }, onError);
        EXPECT_TRUE(Until([&] { return !error.isNull(); }));
        EXPECT_EQ(error, expected);
        EXPECT_FALSE(VexaNetworkRealTime::Connection);
    }
    EXPECT_EQ(VexaNetworkRealTime::Settings().protocol, Protocol::Kcp); // changed for the next connection
    VexaNetworkRealTime::Settings().loadBalancerAddress = "http://127.0.0.1:1";
    VexaNetworkRealTime::Connect("ali", {}, onError);
    EXPECT_TRUE(Until([&] { return error.startsWith("ConnectionFailure: "); })) << error.toStdString();
}

TEST_F(RoomsTest, OnlyTheLatestAttemptToConnectCounts)
{
    int done = 0;
    const auto fail = [](const QString &error) { ADD_FAILURE() << error.toStdString(); };
    VexaNetworkRealTime::Connect("reza", [] { ADD_FAILURE(); }, fail);
    EXPECT_TRUE(VexaNetworkRealTime::Disconnect());
    VexaNetworkRealTime::Connect("reza", [] { ADD_FAILURE(); }, fail);
    VexaNetworkRealTime::Connect("ali", [&] { ++done; }, fail);
    ASSERT_TRUE(Hears("connected"));
    Run(50);
    EXPECT_EQ(done, 1);
    EXPECT_EQ(hearer->Take(), "Connecting, Connected, connected");
    EXPECT_EQ(VexaNetworkRealTime::LocalPlayer()->Id, "ali");

    QString error;
    VexaNetworkRealTime::Settings().logType = LogType::Error;
    Clock::Set(QDateTime({ 2026, 12, 18 }, { 14, 5, 9 }));
    VexaNetworkRealTime::Connect("ali", {}, [&](const QString &text) { error = text; });
    EXPECT_EQ(error, "You Must Disconnect Before Connect Again");
    EXPECT_EQ(TakeLog(),
              QStringList{ "2026-12-18  2:05:09 PM - [VexaNetworkRealTime ▶ Error F:Connect] : " + error });
}

TEST_F(RoomsTest, MisuseIsRefused)
{
    using Client = VexaNetworkRealTime;
    EXPECT_EQ(ErrorOf([] { Client::CreateRoom("", {}); }), "You Must Connect Before Create Room");
    EXPECT_EQ(ErrorOf([] { Client::FindRooms("", {}, false); }), "You Must Connect Before FindRooms");
    EXPECT_THROW(Client::CurrentRoom()->Id(), MissingObject);
    Meet();
    const auto room = Room();
    const std::pair<std::function<void()>, const char *> cases[] = {
        { [] { Client::CreateRoom("", RoomOption()); }, "roomType cant be NullOrEmpty" },
        { [] { Client::CreateRoom("x", RoomOption()); }, "MaxPlayer cant be zero" },
        { [] { Client::CreateRoom("x", {}); }, "You Must Leave Current Room Before Create Another" },
        { [] { Client::JoinOrCreateRoom("", "", {}); },
          "You Must Leave Current Room Before JoinOrCreate Another" },
        { [] { Client::JoinRoom(""); }, "You Must Leave Current Room Before Join Another" },
        { [&] { room->SetPassword(""); }, "password cant be NullOrEmpty" },
        { [&] { room->Rpc("", 1); }, "functionName cant be NullOrEmpty" },
        { [&] { room->Players.at("sara")->RemoveProperties({}, true); },
          "You Cant Remove Other Players Properties" },
        { [&] {
             Client::Disconnect();
             room->LeaveRoom(false);
         },
          "You Must Connect Before LeaveRoom" },
    };
    for (const auto &[misuse, error] : cases)
        EXPECT_EQ(ErrorOf(misuse), error);
}

TEST_F(RoomsTest, TheServersNoticesAreApplied)
{
    Meet();
    const QString id = Room()->Id();
    const auto change = [&](RoomActions action, const QString &room, const QString &master, int ttl) {
        RoomDataResponsePacket notice;
        notice.Action = action;
        notice.RoomId = room;
        notice.MasterClientId = master;
        notice.EmptyTtl = ttl;
        Say(RoomData, notice);
    };
    change(RoomActions::SetMasterClient, id, "sara", 0);
    change(RoomActions::SetMasterClient, "another", "ali", 0);
    change(RoomActions::SetMasterClient, id, "nobody", 0);
    change(RoomActions::SetTtl, id, "", 0);
    Say(JoinRoomError, ErrorPacket{ 5, "full" });
    ASSERT_TRUE(Hears("not joined: 5 full"));
    EXPECT_EQ(hearer->Take(), "sara is master, not joined: 5 full");
    EXPECT_EQ(Room()->MasterClientId(), "nobody");
    EXPECT_EQ(Room()->EmptyRoomTtl(), 0);

    // First unreadable payloads, then empty ones.
    for (int action = int(RoomData); action <= int(RoomPlayerPropertiesRemove); ++action) {
        Say(OutgoingPacketActions(action), 5);
        if (action != int(CreateRoom))
            Say(OutgoingPacketActions(action), Values());
    }
    Say(LeaveRoomError, ErrorPacket{ 6, "out" });
    ASSERT_TRUE(Hears("left"));
    EXPECT_EQ(hearer->Take(), "0 rooms, 0 rooms with 0 players for , left");
    EXPECT_FALSE(VexaNetworkRealTime::InRoom());
}

TEST_F(RoomsTest, LeavingARoomSucceedsEvenIfListenersFail)
{
    Meet();
    hearer->during = [](const QString &) { throw std::runtime_error("tired"); };
    Say(LeaveRoom, LeaveRoomResponsePacket{ PlayerInfo{ .Id = "ali" } });
    EXPECT_TRUE(Until([] { return !VexaNetworkRealTime::InRoom(); }));
    hearer->during = [](const QString &) {};
    EXPECT_EQ(TakeLog(), QStringList{ "OnPacketReceived failed: tired" });
}

TEST_F(RoomsTest, EnabledObjectsGetCallbacks)
{
    auto &callbacks = VexaNetworkRealTime::Callbacks;
    const auto raise = [&] { callbacks.Raise(&IMatchmakingCallbacks::OnJoinedRoom); };
    const Ref<Hearer> second = Add<Hearer>();
    QStringList order;
    hearer->during = [&](const QString &) { order += "first"; };
    second->during = [&](const QString &) { order += "second"; };
    Step();
    raise();
    hearer->SetActive(false);
    hearer->SetActive(true);
    raise();
    EXPECT_EQ(order.join(' '), "first second second first");

    second->during = [&](const QString &) {
        hearer->SetActive(false);
        throw std::runtime_error("tired");
    };
    order.clear();
    EXPECT_THROW(raise(), std::runtime_error);
    second->during = [](const QString &) {};
    raise();
    EXPECT_TRUE(order.isEmpty());
}
