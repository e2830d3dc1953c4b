#include "localserver/edge/EdgeServer.h"
#include "localserver/edge/SocketListener.h"
#include "localserver/edge/UdpLink.h"

#include "net/connection/FrameReader.h"
#include "net/connection/RequestHandlers.h"
#include "net/connection/records/PacketsConverterUtil.h"

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QElapsedTimer>
#include <QSslConfiguration>
#include <QSslSocket>
#include <QWebSocket>

#include <gtest/gtest.h>

#include <deque>

using namespace VNRPlexoConnection;

// Malicious and broken clients.
class EdgeLimitsTest : public testing::Test {
protected:
    ~EdgeLimitsTest() override
    {
        TcpTimeout = 20000;
        EdgeServer::IsGenuine = nullptr;
    }

    struct Server : EdgeServer {
        void Handle(const QString &, const VexaNetworkOutgoingPacket &) override { ++handled; }
        void OnDisconnected(const QString &id) override { lost += id; }
        int handled = 0;
        QStringList lost;
    };

    static bool Until(const std::function<bool()> &holds, int milliseconds = 60000)
    {
        const QDeadlineTimer deadline(milliseconds);
        while (!holds() && !deadline.hasExpired())
            QCoreApplication::processEvents(QEventLoop::AllEvents, 10);
        return holds();
    }

    // Sends raw bytes.
    QTcpSocket &Connect(ConnectionProtocol protocol, const QByteArray &bytes = {})
    {
        QTcpSocket &socket = sockets.emplace_back();
        socket.connectToHost(QHostAddress::LocalHost, server.PortOf(protocol));
        socket.write(bytes);
        return socket;
    }

    int Connected() const
    {
        return int(std::ranges::count(sockets, QAbstractSocket::ConnectedState, &QTcpSocket::state));
    }

    // A player who has identified himself.
    struct Player {
        Player(Server &server, const QString &id)
        {
            QObject::connect(&socket, &QWebSocket::connected, &socket, [this, id] { Greet(id); });
            QObject::connect(
                &socket, &QWebSocket::binaryMessageReceived, &socket, [this](const QByteArray &message) {
                    if (const auto packet = PacketsConverterUtil::Read<VexaNetworkOutgoingPacket>(message))
                        heard.push_back(packet->Action);
                });
            QSslConfiguration settings = socket.sslConfiguration();
            settings.setCaCertificates(QSslCertificate::fromData(server.Certificate.Root));
            socket.setSslConfiguration(settings);
            socket.open(QUrl(
                QString("wss://127.0.0.1:%1/vnr").arg(server.PortOf(ConnectionProtocol::WebSocketSecure))));
        }
        void Greet(const QString &id)
        {
            socket.sendBinaryMessage(ToMessagePack(RequestHandlers::HandleAction(
                OutgoingPacketActions::ConnectWithRemoteConfig, ConnectPacket{ "token", 1, id })));
        }
        QWebSocket socket;
        std::vector<OutgoingPacketActions> heard;
    };

    Server server;
    std::deque<QTcpSocket> sockets;
};

TEST_F(EdgeLimitsTest, SilentConnectionsDontBlockOthers)
{
    for (int i = 0; i < 100; ++i)
        Connect(ConnectionProtocol::WebSocketSecure);
    ASSERT_TRUE(Until([&] { return Connected() == 100; }));
    const Player ali(server, "ali");
    EXPECT_TRUE(Until([&] { return server.Has("ali"); }));
}

TEST_F(EdgeLimitsTest, TooManyMessagesAreIgnoredForTheRestOfTheSecond)
{
    Player ali(server, "ali");
    ASSERT_TRUE(Until([&] { return server.Has("ali"); }));
    const QByteArray word = ToMessagePack(
        RequestHandlers::HandleAction(OutgoingPacketActions::LeaveRoom, LeaveRoomRequestPacket()));
    QElapsedTimer since;
    since.start();
    for (int i = 0; i < 3000; ++i)
        ali.socket.sendBinaryMessage(word);
    EXPECT_TRUE(Until([&] { return ali.socket.bytesToWrite() == 0 && server.handled > 0; }));
    EXPECT_LE(server.handled, 250 * (2 + since.elapsed() / 1000)) << "250 per second";
    const int before = server.handled;
    Until([] { return false; }, 1100);
    ali.socket.sendBinaryMessage(word);
    EXPECT_TRUE(Until([&] { return server.handled > before; }));
}

TEST_F(EdgeLimitsTest, InvalidDataEndsAConnection)
{
    TcpTimeout = 200;
    const QByteArray upgrade =
        "GET /vnr HTTP/1.1\r\nHost: a\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n"
        "Sec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\nSec-WebSocket-Version: 13\r\n\r\n";
    const std::tuple<const char *, ConnectionProtocol, QByteArray> cases[] = {
        { "a frame of 100 MB", ConnectionProtocol::Tcp, QByteArray("\0\0\x40\x06\0\0\0\0", 8) },
        { "a header without an end", ConnectionProtocol::WebSocket,
          "GET /vnr HTTP/1.1\r\nX: " + QByteArray(1 << 20, 'x') },
        { "no WebSocket frame", ConnectionProtocol::WebSocket, upgrade + QByteArray(200, '\xff') },
        { "no TLS", ConnectionProtocol::WebSocketSecure, upgrade },
    };
    for (const auto &[why, protocol, bytes] : cases) {
        const QTcpSocket &socket = Connect(protocol, bytes);
        EXPECT_TRUE(Until([&] { return socket.state() == QAbstractSocket::UnconnectedState; }, 9000)) << why;
    }
}

TEST_F(EdgeLimitsTest, PingsAloneDontKeepAConnection)
{
    TcpTimeout = 1000;
    QTcpSocket &socket = Connect(ConnectionProtocol::Tcp);
    const QByteArray ping = FrameReader::Frame(
        ToMessagePack(RequestHandlers::HandleAction(OutgoingPacketActions::Mirror, MirrorPacket())));
    EXPECT_TRUE(Until(
        [&] { return socket.state() == QAbstractSocket::UnconnectedState || socket.write(ping) < 0; }, 9000));
}

TEST_F(EdgeLimitsTest, EndlessMessagesUseLimitedMemory)
{
    const QByteArray most = FrameReader::Frame(QByteArray(250000, 'x')).chopped(1);
    for (int i = 0; i < 150; ++i)
        Connect(ConnectionProtocol::Tcp, most);
    EXPECT_TRUE(Until([&] {
        return std::ranges::none_of(sockets,
                                    [](const QTcpSocket &socket) { return socket.bytesToWrite() > 0; }) &&
               Connected() < 80;
    }));
    const Player ali(server, "ali");
    EXPECT_TRUE(Until([&] { return server.Has("ali"); })) << "other players aren't affected";
}

TEST(UdpLinkTest, RecognisesEncryptedPacketsWithAnyFirstBytes)
{
    struct Link : UdpLink {
        void Write(const QByteArray &, SendType) override {}
        void Abort() override {}
        void Close() override {}
        QHostAddress Address() const override { return {}; }
        using UdpLink::Receive;
    };
    const QByteArray greeting =
        ToMessagePack(VexaNetworkOutgoingPacket{ .Action = OutgoingPacketActions::ConnectWithRemoteConfig });
    QByteArray packed = PacketUtil().CreatePacket(greeting);
    packed[0] = '\x80'; // also the first byte of a record without fields
    for (const QByteArray &first : { greeting, packed }) {
        Link link;
        QByteArray heard;
        link.OnMessage = [&](const QByteArray &message) { heard = message; };
        link.Receive(first);
        EXPECT_EQ(heard, greeting);
    }
}

TEST_F(EdgeLimitsTest, APlayerIsConnectedOnce)
{
    const Player older(server, "ali");
    ASSERT_TRUE(Until([&] { return server.Has("ali"); }));
    Player newer(server, "ali");
    using enum OutgoingPacketActions;
    EXPECT_TRUE(Until([&] { return older.socket.state() == QAbstractSocket::UnconnectedState; }));
    EXPECT_EQ(older.heard, (std::vector{ ConnectWithRemoteConfig, ConnectWithRemoteConfigError }));
    EXPECT_TRUE(Until([&] { return newer.heard == std::vector{ ConnectWithRemoteConfig }; }));
    newer.Greet("babak");
    EXPECT_TRUE(Until([&] { return server.Has("babak"); }));
    EXPECT_EQ(server.lost, QStringList({ "ali", "ali" })) << "the first name is gone then";

    EdgeServer::IsGenuine = [](const QString &id, const QHostAddress &address) {
        return id == "sara" && address == QHostAddress::LocalHost;
    };
    const Player sara(server, "sara"), omid(server, "omid");
    EXPECT_TRUE(Until([&] { return sara.heard.size() + omid.heard.size() == 2; }));
    EXPECT_EQ(omid.heard, std::vector{ ConnectWithRemoteConfigError });
    EXPECT_TRUE(server.Has("sara"));
}

TEST_F(EdgeLimitsTest, ALateHandshakeDoesntEndANewerConnection)
{
    Player late(server, "nobody");
    ASSERT_TRUE(Until([&] { return server.Has("nobody"); }));
    const Player current(server, "ali");
    ASSERT_TRUE(Until([&] { return !current.heard.empty(); }));
    late.Greet("ali");
    EXPECT_TRUE(Until([&] { return late.socket.state() == QAbstractSocket::UnconnectedState; }));
    EXPECT_EQ(current.heard, std::vector{ OutgoingPacketActions::ConnectWithRemoteConfig });
    EXPECT_TRUE(server.Has("ali"));
}
