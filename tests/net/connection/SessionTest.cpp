#include "SessionFixture.h"
#include "SlowNetwork.h"

#include "net/connection/NetworkThread.h"
#include "net/connection/PingUtil.h"
#include "platform/Clock.h"

#include <QWebSocket>
#include <QWebSocketServer>

using namespace VNRPlexoConnection;
using enum OutgoingPacketActions;

namespace {

// The same tests for each protocol.
class SessionTest : public SessionFixture, public testing::WithParamInterface<ConnectionProtocol> {
protected:
    void Await(const SessionPlayer &player)
    {
        ASSERT_TRUE(Until([&] { return player.IsConnected(); })) << player.log.join('\n').toStdString();
    }

    quint16 port = server.Listen(GetParam());
};

INSTANTIATE_TEST_SUITE_P(Links, SessionTest,
                         testing::Values(ConnectionProtocol::Tcp, ConnectionProtocol::TcpSecure,
                                         ConnectionProtocol::WebSocket, ConnectionProtocol::WebSocketSecure,
                                         ConnectionProtocol::Enet, ConnectionProtocol::Kcp),
                         [](const auto &link) { return NameOf(link.param).toStdString(); });

}

TEST_P(SessionTest, ConnectsAndGetsAnswers)
{
    const SessionPlayer player(GetParam(), port, {});
    EXPECT_EQ(player.states, std::vector{ PlayerState::Connecting });
    EXPECT_FALSE(player.session->SendOp(FindRooms, FindRoomsRequestPacket(), SendType::Reliable));
    EXPECT_EQ(player.session->GetPing(), -1);

    ASSERT_TRUE(Until([&] { return !player.packets.empty(); })) << player.log.join('\n').toStdString();
    EXPECT_EQ(player.states, (std::vector{ PlayerState::Connecting, PlayerState::Connected }));
    EXPECT_EQ(player.packets.at(0).Action, ConnectWithRemoteConfig);
    EXPECT_FALSE(player.session->PlayerId.isEmpty());
    EXPECT_TRUE(player.session->IsAvailable());

    const QString long_(50000, u'x');
    EXPECT_TRUE(
        player.session->SendOp(Counter, CounterRequestPacket{ .ExtraData = long_ }, SendType::Reliable));
    ASSERT_TRUE(Until([&] { return bool(player.Last<CounterResponsePacket>(Counter)); }));
    EXPECT_EQ(player.Last<CounterResponsePacket>(Counter)->ExtraData, long_);
    EXPECT_TRUE(Until([&] { return player.session->GetPing() != 50; })) << "no ping came back";
    EXPECT_LT(std::abs(player.session->LastServerTime().msecsTo(Clock::Now())), 20000);
}

TEST_P(SessionTest, ReportsARefusal)
{
    server.Refusal = ErrorPacket{ 7, "no" };
    const SessionPlayer player(GetParam(), port, "p1");
    ASSERT_TRUE(Until([&] { return !player.packets.empty(); }));
    EXPECT_EQ(player.Last<ErrorPacket>(ConnectWithRemoteConfigError)->Message, "no");
    EXPECT_FALSE(player.IsConnected());
}

TEST_P(SessionTest, ReconnectsAfterSilence)
{
    Waits::Config = std::chrono::milliseconds(100);
    server.Config.PeerDefaultTtl = 200;
    server.IsSilent = true;
    const SessionPlayer player(GetParam(), port, "p1");
    ASSERT_TRUE(Until([&] { return !player.log.filter("Wait For Config Timeout").isEmpty(); }));
    Waits::Config = std::chrono::milliseconds(5000);
    server.IsSilent = false;
    Await(player);
    server.IsSilent = true;
    ASSERT_TRUE(Until([&] { return !player.IsConnected(); }));
    server.IsSilent = false;
    Await(player);
}

TEST_P(SessionTest, ReconnectsAfterALostConnection)
{
    server.Config.PeerDefaultTtl = 1000; // over UDP, only this detects a loss
    const SessionPlayer player(GetParam(), port, "p1");
    Await(player);
    player.session->SendOp(FindRooms, FindRoomsRequestPacket(), SendType::Reliable);
    std::this_thread::sleep_for(std::chrono::milliseconds(20)); // lets it arrive before the cut
    server.AbortLinks();
    ASSERT_TRUE(Until([&] { return !player.IsConnected(); }));
    Await(player);
}

TEST_P(SessionTest, GivesASlowHandshakeMoreTimeAtTheNextAttempt)
{
    Waits::Config = std::chrono::milliseconds(50);
    if (GetParam() < ConnectionProtocol::Enet) // UDP has no handshake below it
        Waits::Connect = Waits::Config;
    const SlowNetwork network(port, 60, 100'000);
    Await(SessionPlayer(GetParam(), network.Port(), "p1"));
}

TEST_P(SessionTest, IgnoresInvalidData)
{
    const SessionPlayer player(GetParam(), port, "p1");
    Await(player);
    const VexaNetworkOutgoingPacket untimed{ .Action = FindRooms, .ServerTime = "soon" };
    for (const QByteArray &nonsense :
         { QByteArray(), QByteArray("\xC0"), QByteArray("\x85\xA1"), QByteArray(2000, '\x91'),
           QByteArray(200000, 'x'), ToMessagePack(untimed) })
        server.SendBytes("p1", nonsense);
    player.session->SendOp(FindRooms, FindRoomsRequestPacket(), SendType::Reliable);
    ASSERT_TRUE(Until([&] { return player.packets.size() > 1; }));
    EXPECT_EQ(player.packets.size(), 2);
    EXPECT_EQ(player.states.size(), 2);
    EXPECT_TRUE(player.log.contains("OnPacketReceived: a packet without the server's time"));
}

TEST_P(SessionTest, TheLastMessageArrivesBeforeItCloses)
{
    const SessionPlayer player(GetParam(), port, "p1");
    Await(player);
    player.session->SendOp(CreateRoom, CreateRoomRequestPacket{ .Type = "hokm" }, SendType::Reliable);
    player.session->Dispose();
    EXPECT_TRUE(Until([&] { return bool(server.Rooms.Return("p1")); }));
}

TEST_P(SessionTest, RaisesNoEventsAfterDispose)
{
    SessionPlayer player(GetParam(), port, "p1");
    player.session->Dispose();
    SessionPlayer other(GetParam(), port, "p1");
    Await(other);
    other.session->Dispose();
    const auto heard = other.packets.size();
    server.AbortLinks();
    Run(100);
    EXPECT_EQ(player.states.size(), 1);
    EXPECT_TRUE(player.packets.empty());
    EXPECT_EQ(other.packets.size(), heard);
    EXPECT_FALSE(other.session->SendOp(FindRooms, FindRoomsRequestPacket(), SendType::Reliable));
}

TEST_F(SessionFixture, AnUnreachableServerIsRetried)
{
    const std::pair<const char *, const char *> cases[] = {
        { "127.0.0.1", "OnConnectionError: R: Connection refused - C: 1006" },
        { "not an address", "OnConnectionError: Connection TimedOut After 20 ms " },
    };
    for (const auto &[ip, error] : cases) {
        const SessionPlayer player(Protocol::WebSocket, 1, "p1", ip);
        EXPECT_TRUE(Until([&] {
            return player.log.contains(
                "OnConnectionClosed: Connection Reconnect Retry 2 , Wait to Connect...");
        }));
        EXPECT_TRUE(player.log.contains(error)) << player.log.join('\n').toStdString();
        EXPECT_TRUE(player.log.contains("Stop: Websocket Connection Closed"));
        EXPECT_EQ(player.states, std::vector{ PlayerState::Connecting });
    }
}

TEST_F(SessionFixture, TheServersReasonForClosingIsLogged)
{
    QWebSocketServer moving({}, QWebSocketServer::NonSecureMode);
    ASSERT_TRUE(moving.listen(QHostAddress::LocalHost));
    std::vector<std::unique_ptr<QWebSocket>> links;
    QObject::connect(&moving, &QWebSocketServer::newConnection, [&] {
        links.emplace_back(moving.nextPendingConnection())
            ->close(QWebSocketProtocol::CloseCodeGoingAway, "moving");
    });
    const SessionPlayer player(Protocol::WebSocket, moving.serverPort(), "p1");
    EXPECT_TRUE(Until([&] { return player.log.contains("OnConnectionError: R: moving - C: 1001"); }))
        << player.log.join('\n').toStdString();
}

TEST_F(SessionFixture, AnUntrustedCertificateIsRefused)
{
    TrustRoot(OwnCertificate().Root);
    for (const Protocol protocol : { Protocol::TcpSecure, Protocol::WebSocketSecure }) {
        const SessionPlayer player(protocol, server.Listen(protocol), "p1");
        EXPECT_TRUE(Until([&] { return !player.log.filter("Reconnect Retry 2").isEmpty(); }));
        EXPECT_FALSE(player.log.filter("certificate").isEmpty()) << player.log.join('\n').toStdString();
        EXPECT_EQ(player.states, std::vector{ PlayerState::Connecting });
    }
}

TEST(OwnCertificateTest, IsValidAtAnyDate)
{
    const OwnCertificate own;
    for (const QSslCertificate &each : { own.Settings.localCertificate(), QSslCertificate(own.Root) }) {
        EXPECT_LT(each.effectiveDate(), QDateTime({ 2000, 1, 1 }, {}));
        EXPECT_GT(each.expiryDate(), QDateTime({ 2100, 1, 1 }, {}));
    }
}

TEST(OwnCertificateTest, OneForOthersIsAlsoValidOnThisMachineAlone)
{
    const QHostAddress before = std::exchange(EdgeAddress, QHostAddress("192.168.1.5"));
    const QSslCertificate own = OwnCertificate().Settings.localCertificate();
    EdgeAddress = before;
    for (const char *address : { "192.168.1.5", "127.0.0.1" })
        EXPECT_TRUE(own.subjectAlternativeNames().contains(QSsl::IpAddressEntry, address)) << address;
}

TEST_F(SessionFixture, ASessionNeedsATokenAnAddressAndAKnownProtocol)
{
    const auto errorOf = [](const char *token, const char *ip, Protocol protocol) -> std::string {
        try {
            VNRConnection::Create(token, 1, ip, 1, false, protocol, LogType::None);
        } catch (const std::exception &error) {
            return error.what();
        }
        return "";
    };
    EXPECT_EQ(errorOf("", "", Protocol::WebSocket), "appToken Cant Be NullOrEmpty");
    EXPECT_EQ(errorOf("t", "", Protocol::WebSocket), "ip Cant Be NullOrEmpty");
    EXPECT_EQ(errorOf("t", "i", Protocol(7)), "connectionProtocol is 7");
}

TEST_F(SessionFixture, OversizedMessagesAreRefusedAtOnce)
{
    for (const Protocol protocol : { Protocol::Tcp, Protocol::Kcp }) {
        const SessionPlayer player(protocol, server.Listen(protocol), "p1");
        ASSERT_TRUE(Until([&] { return player.IsConnected(); }));
        const RoomSendDataRequestPacket data{ .RawData = QByteArray(200000, 'x') };
        EXPECT_FALSE(player.session->SendOp(RoomSendData, data, SendType::Reliable));
    }
}

// The transfers take longer than the timeout for pings, whose answers wait behind them. They run at the same
// time, so that this timeout can be longer than any pause of a server on a busy machine.
TEST_F(SessionFixture, LargeMessagesArriveOverASlowNetwork)
{
    server.Config.PeerDefaultTtl = 2000;
    std::deque<SlowNetwork> networks;
    std::deque<SessionPlayer> players;
    for (int link = int(Protocol::Tcp); link <= int(Protocol::Kcp); ++link) {
        networks.emplace_back(server.Listen(Protocol(link)), 20, 1400);
        players.emplace_back(Protocol(link), networks.back().Port(), NameOf(Protocol(link)));
    }
    ASSERT_TRUE(Until([&] { return std::ranges::all_of(players, &SessionPlayer::IsConnected); }));
    const QByteArray answer(200'000, 'x');
    for (const SessionPlayer &player : players)
        server.SendTo(player.session->PlayerId,
                      { .Action = FindRooms, .SendType = SendType::Reliable, .Payload = answer });
    const auto isThere = [](const SessionPlayer &player) { return player.packets.size() > 1; };
    ASSERT_TRUE(Until([&] { return std::ranges::all_of(players, isThere); }));
    for (const SessionPlayer &player : players) {
        EXPECT_EQ(player.packets.at(1).Payload, answer);
        EXPECT_EQ(player.states.size(), 2) << player.log.join('\n').toStdString();
    }
}

TEST_F(SessionFixture, AStalledMessageStillArrives)
{
    SlowNetwork network(server.Listen(Protocol::WebSocket), 10, 2000);
    const SessionPlayer player(Protocol::WebSocket, network.Port(), "p1");
    ASSERT_TRUE(Until([&] { return player.IsConnected(); }));
    server.SendTo("p1", { .Action = FindRooms, .Payload = QByteArray(100'000, 'x') });
    Run(100);
    network.Stall(5500);
    EXPECT_TRUE(Until([&] { return player.packets.size() > 1; }));
    EXPECT_EQ(player.states.size(), 2) << player.log.join('\n').toStdString();
}

TEST_F(SessionFixture, NoMoreIsSentThanTheServerReads)
{
    for (const auto protocol : { Protocol::Tcp, Protocol::TcpSecure }) {
        const SessionPlayer player(protocol, server.Listen(protocol), "p1");
        ASSERT_TRUE(Until([&] { return player.IsConnected(); }));
        const auto send = [&] {
            const CounterRequestPacket request{ .ExtraData = QString(50'000, u'x') };
            return player.session->SendOp(Counter, request, SendType::Reliable);
        };
        int sent = 0; // the server reads nothing while this thread is busy here
        while (sent < 400 && (send() || (std::this_thread::sleep_for(std::chrono::milliseconds(10)), send())))
            ++sent;
        EXPECT_LT(sent, 400) << NameOf(protocol).toStdString();
        bool isSent = false;
        EXPECT_TRUE(Until([&] { return isSent || (isSent = send()); })) << "once it reads again";
        EXPECT_EQ(player.states.size(), 2) << "over the same connection";
    }
}

TEST_F(SessionFixture, AnswersReceivedWhileTheThreadWasBlockedCount)
{
    server.Config.TimeoutMin = server.Config.TimeoutMax = 1000;
    const SessionPlayer player(Protocol::Enet, server.Listen(Protocol::Enet), "p1");
    ASSERT_TRUE(Until([&] { return player.IsConnected(); }));
    Run(100);
    NetworkThread::Post([] { std::this_thread::sleep_for(std::chrono::milliseconds(1500)); });
    Run(1600);
    EXPECT_EQ(player.states.size(), 2) << player.log.join('\n').toStdString();
}

TEST_F(SessionFixture, SilenceIsIgnoredWhileTheAppIsPaused)
{
    server.Config.PeerDefaultTtl = 2000;
    const SessionPlayer player(Protocol::WebSocket, server.Listen(Protocol::WebSocket), "p1");
    player.session->SetIsPlexoAppPaused(true);
    ASSERT_TRUE(Until([&] { return player.IsConnected(); }));
    server.IsSilent = true;
    Run(2200);
    EXPECT_TRUE(player.IsConnected());
    player.session->SetIsPlexoAppPaused(false);
    const QDeadlineTimer another(2000);
    EXPECT_TRUE(Until([&] { return !player.IsConnected(); }));
    EXPECT_FALSE(another.hasExpired()) << "the pause counts once it is over";
}

TEST_F(SessionFixture, AHandlerMayEndTheSession)
{
    SessionPlayer player(Protocol::WebSocket, server.Listen(Protocol::WebSocket), "p1");
    bool isOver = false;
    player.session->OnNewClientTokenReceived = [&](const QString &token) {
        EXPECT_FALSE(token.isEmpty());
        player.session->Dispose();
        player.session.reset();
        isOver = true;
    };
    EXPECT_TRUE(Until([&] { return isOver; }));
    Run(30);
    EXPECT_TRUE(player.packets.empty());
}

TEST_F(SessionFixture, AfterADisconnectThePlayerGetsHisSeatBack)
{
    const quint16 port = server.Listen(Protocol::WebSocket);
    const SessionPlayer ali(Protocol::WebSocket, port, "ali");
    const SessionPlayer sara(Protocol::WebSocket, port, "sara");
    ASSERT_TRUE(Until([&] { return ali.IsConnected() && sara.IsConnected(); }));

    ali.session->SendOp(CreateRoom,
                        CreateRoomRequestPacket{ "hokm", RoomOption{ .MaxPlayer = 2, .PlayersTtl = 60 } },
                        SendType::Reliable);
    ASSERT_TRUE(Until([&] { return bool(ali.Last<CreateRoomResponsePacket>(CreateRoom)); }));
    const QString room = ali.Last<CreateRoomResponsePacket>(CreateRoom)->Id;
    sara.session->SendOp(JoinRoom, JoinRoomRequestPacket{ .RoomId = room }, SendType::Reliable);
    ASSERT_TRUE(Until([&] { return bool(ali.Last<JoinRoomResponsePacket>(JoinRoom)); }));
    EXPECT_EQ(ali.Last<JoinRoomResponsePacket>(JoinRoom)->JoinedPlayer->Id, "sara");

    server.AbortLink("sara");
    const auto notices = [&] { return ali.All<RoomDataResponsePacket>(RoomData); };
    ASSERT_TRUE(Until([&] { return notices().size() == 2; }));
    EXPECT_TRUE(notices().at(0)->PlayerStateChanged->IsInactive);
    EXPECT_FALSE(notices().at(1)->PlayerStateChanged->IsInactive);
    ASSERT_TRUE(Until([&] { return sara.states.size() == 4; }));
    EXPECT_EQ(sara.returnedTo, room);
    EXPECT_EQ(ali.states.size(), 2);
}

TEST_F(SessionFixture, LargePropertiesDontHideOtherRooms)
{
    const quint16 port = server.Listen(Protocol::WebSocket);
    const SessionPlayer ali(Protocol::WebSocket, port, "ali");
    const SessionPlayer sara(Protocol::WebSocket, port, "sara");
    ASSERT_TRUE(Until([&] { return ali.IsConnected() && sara.IsConnected(); }));
    const std::map<QString, QString> much{ { "name", QString(65000, u'\u20ac') } };
    const CreateRoomRequestPacket room{
        "hokm", RoomOption{ .MaxPlayer = 4, .EmptyRoomTtl = 60, .Properties = much }
    };
    for (size_t i = 1; i <= 50; ++i) {
        ali.session->SendOp(CreateRoom, room, SendType::Reliable);
        ASSERT_TRUE(Until([&] { return ali.packets.size() > i; }));
    }
    sara.session->SendOp(FindRooms, FindRoomsRequestPacket{ .RoomType = "hokm" }, SendType::Reliable);
    EXPECT_TRUE(
        Until([&] { return sara.Last<FindRoomsResponsePacket>(FindRooms) || sara.states.size() > 2; }));
    EXPECT_EQ(sara.states.size(), 2) << "the response closed her connection";
}

TEST(PingUtilTest, SmoothsTheRoundTripTime)
{
    const std::tuple<int, qint64, int> cases[] = { { 50, 100, 60 },      { 60, 100, 68 },
                                                   { 68, -100, 74 },     { -1, 100, 19 },
                                                   { 50, 40000, 8040 },  { 50, 200000, -25496 },
                                                   { 50, 1ll << 40, -1 } };
    for (const auto &[last, sample, smoothed] : cases)
        EXPECT_EQ(PingUtil::Smoothed(last, 1700000000000, 1700000000000 - sample), smoothed) << sample;
}

TEST_F(SessionFixture, LogEntriesHaveTimeAndOrigin)
{
    Clock::Set(QDateTime({ 2024, 3, 7 }, { 9, 5, 3 }));
    EXPECT_EQ((LogData{ LogType::Error, "x", "VNRConnection", "SendOp" }.ToString()),
              "2024-3-7  9:05:03 AM - [VNRConnection ▶ Error F:SendOp] : x");
}
