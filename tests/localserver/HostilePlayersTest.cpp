#include "ServerTest.h"

#include "localserver/Configuration.h"
#include "localserver/Events.h"
#include "localserver/Pages.h"
#include "localserver/api/Gifts.h"
#include "localserver/api/Letters.h"
#include "localserver/api/Profiles.h"
#include "localserver/edge/EdgeRoomServer.h"
#include "localserver/voice/VoiceRights.h"
#include "net/connection/RequestHandlers.h"
#include "platform/records/AnyJson.h"
#include "platform/services/Web.h"

#include <limits>

using namespace Qt::StringLiterals;
using Json = nlohmann::json;

class HostilePlayersTest : public ServerTest {
protected:
    const OtherPlayer sara{ u"sara"_s }, babak{ u"babak"_s };
};

TEST_F(HostilePlayersTest, GuessingGiftCodesIsSlowedDownAndThenRefused)
{
    const auto open = [](const OtherPlayer &player, const QString &code) {
        return player.Ask(u"gift"_s, { { u"gift_id"_s, code } });
    };
    const QString toldToAll = TextOf(Configuration::Table(u"gift_codes"_s).at(0), "code");
    EXPECT_EQ(open(sara, u"A1"_s), u"wrong code"_s);
    EXPECT_EQ(open(sara, u"A2"_s), u"wrong code"_s);
    EXPECT_EQ(open(sara, u"A3"_s), u"wait"_s);
    Server::Database::Run("UPDATE guesses SET wrong = 10, last = last - 3600");
    EXPECT_EQ(open(sara, toldToAll), u"too_many_codes"_s);
    EXPECT_EQ(open(babak, u"A3"_s), u"wrong code"_s);
    // Her own gifts can still be opened.
    const QString given = Server::MakeGift(Json::object({ { "coin", 5 } }));
    EXPECT_TRUE(open(sara, given).contains(u"\"coin\":5"_s));
    EXPECT_EQ(open(babak, given), u"limit reached"_s);
}

TEST_F(HostilePlayersTest, PlayersCantForgeABadgeOrAnEndlessName)
{
    const Json exposed = { { "client_id", sara.id.toStdString() },
                           { "name", std::string(5000, 'x') + "\nsara" },
                           { "VIP", 1 },
                           { "VIPm", "1" },
                           { "VERIFICATION_TYPE", 3 },
                           { "achievements", std::string(100'000, '7') },
                           { "boarder", 2'000'000'000 },
                           { "is_king", "True" },
                           { "chamber_cups", "broken" } };
    sara.Ask(u"setUserProfile"_s, { { u"exposed_data"_s, QString::fromStdString(exposed.dump()) } });
    const Json shown = Server::ExposedOf(sara.id);
    EXPECT_EQ(shown.at("name"), std::string(40, 'x'));
    EXPECT_EQ(shown.at("VIP"), 0);
    EXPECT_EQ(shown.at("VIPm"), 0);
    EXPECT_EQ(Server::SummaryOf(sara.id).at("VERIFICATION_TYPE"), 0);
    Server::Subscription badge{ .type = 3 };
    badge.Extend(5);
    badge.Save(sara.id, u"verification"_s);
    EXPECT_EQ(Server::SummaryOf(sara.id).at("VERIFICATION_TYPE"), 3);
    EXPECT_EQ(Server::ExposedOf(sara.id).contains("achievements"), false);
    EXPECT_EQ(Server::ExposedOf(sara.id).at("boarder"), "999");
    EXPECT_EQ(Server::ExposedOf(sara.id).at("is_king"), "False");
    // He can't change another player's profile.
    babak.Ask(u"setUserProfile"_s,
              { { u"exposed_data"_s, QString::fromStdString(exposed.dump()) }, { u"data"_s, u"{}"_s } });
    EXPECT_EQ(TextOf(Server::ExposedOf(babak.id), "name"), u"babak"_s);
}

TEST_F(HostilePlayersTest, OnlyItsOwnerPassesOnAWonAvatarWithAShortText)
{
    Server::Letter{ .type = u"auction_gift"_s, .title = u"won"_s, .gift = u"7"_s }.SendTo(sara.id);
    const QString letter = QString::number(*Server::Database::One<int>("SELECT id FROM letters"));
    const auto pass = [&](const OtherPlayer &from, const OtherPlayer &to) {
        return from.Ask(u"msg_action"_s, { { u"action"_s, u"add"_s },
                                           { u"friend_id"_s, to.id },
                                           { u"msg_id"_s, letter },
                                           { u"title"_s, QString(9000, u'x') },
                                           { u"msg"_s, QString(9000, u'x') } });
    };
    EXPECT_EQ(pass(babak, sara), u"no such gift"_s);
    EXPECT_EQ(pass(sara, babak), QString());
    EXPECT_EQ(pass(sara, babak), u"no such gift"_s);
    EXPECT_EQ(*Server::Database::One<int>("SELECT max(length(title) + length(msg)) FROM letters"), 260);
}

TEST_F(HostilePlayersTest, PlayersCantClaimMoreVipThanADayCanBring)
{
    const auto take = [&](int days) {
        return sara.Ask(
            u"vip_action"_s,
            { { u"action"_s, u"set"_s }, { u"type"_s, u"1"_s }, { u"duration"_s, QString::number(days) } });
    };
    EXPECT_EQ(take(1), QString());
    EXPECT_EQ(take(std::numeric_limits<int>::max()), u"not due"_s);
}

TEST_F(HostilePlayersTest, FloodingTheInboxRemovesNoGiftsOfOthers)
{
    const OtherPlayer reza{ u"reza"_s };
    const QString prize = Server::MakeGift(Json::object({ { "coin", 5 } }));
    Server::Letter{ .type = u"gift"_s, .gift = prize }.SendTo(sara.id);
    reza.Ask(u"send_donate_gift"_s, { { u"client_id"_s, sara.id },
                                      { u"type"_s, u"profile"_s },
                                      { u"donation_type"_s, u"2"_s },
                                      { u"amount"_s, u"5"_s } });
    for (int i = 0; i < 120; ++i)
        babak.Ask(u"send_birthday_message"_s, { { u"client_id"_s, sara.id }, { u"message"_s, u"hey"_s } });
    EXPECT_TRUE(sara.Ask(u"getMessages"_s).contains(prize));
    EXPECT_TRUE(sara.Ask(u"getMessages"_s).contains(reza.id));
    EXPECT_TRUE(sara.Ask(u"push"_s).contains(reza.id));
    EXPECT_LE(*Server::Database::One<int>("SELECT count(*) FROM letters"), 101);
}

TEST_F(HostilePlayersTest, PlainLettersRemoveNoGiftsOfAGenerousFriend)
{
    const OtherPlayer reza{ u"reza"_s }, omid{ u"omid"_s };
    for (int i = 0; i < 40; ++i) {
        reza.Ask(u"send_donate_gift"_s, { { u"client_id"_s, sara.id },
                                          { u"type"_s, u"profile"_s },
                                          { u"donation_type"_s, u"1"_s },
                                          { u"amount"_s, u"200"_s } });
    }
    for (int i = 0; i < 35; ++i) {
        for (const OtherPlayer &other : { babak, omid })
            other.Ask(u"send_birthday_message"_s,
                      { { u"client_id"_s, sara.id }, { u"message"_s, u"hey"_s } });
    }
    EXPECT_EQ(sara.Ask(u"getMessages"_s).count(u"profile_gift"_s), 40);
}

TEST_F(HostilePlayersTest, BannedPlayersCantUseTheRealTimeServers)
{
    const auto comesIn = [&] { return Server::Accounts::IsLoggedIn(sara.id, u"127.0.0.1"_s); };
    EXPECT_TRUE(comesIn());
    Server::Account account = *Server::Accounts::WithId(sara.id);
    account.ban = Server::Ban{ .reason = u"cheats"_s };
    Server::Accounts::Save(account);
    EXPECT_FALSE(comesIn());
}

TEST_F(HostilePlayersTest, GiftCodesCantBeDownloaded)
{
    std::optional<WebResponse> answer;
    Web::Send({ .method = "GET",
                .url = QUrl(server.Address() + u"/bundles/..%2Fassets%2Fconfig%2Fgift_codes.json"_s) },
              [&](const WebResponse &came) { answer = came; });
    EXPECT_TRUE(WaitUntil([&] { return answer.has_value(); }));
    EXPECT_EQ(answer->status, 404);
}

TEST_F(HostilePlayersTest, APathWithManyPartsIsParsedQuickly)
{
    EXPECT_STREQ(Server::Pages::At(u"films/"_s + QString(80'000, u'/'))->name, "feedFilm");
    EXPECT_FALSE(Server::Pages::At(u"films"_s));
}

TEST_F(HostilePlayersTest, AnEndlessRequestIsCutOff)
{
    QTcpSocket stranger;
    stranger.connectToHost(QHostAddress::LocalHost, quint16(QUrl(server.Address()).port()));
    stranger.write("POST /register/ HTTP/1.1\r\nContent-Length: 1000000000\r\n\r\n" +
                   QByteArray(20 << 20, 'x'));
    EXPECT_TRUE(stranger.waitForConnected());
    EXPECT_TRUE(WaitUntil([&] { return stranger.state() == QTcpSocket::UnconnectedState; }));
}

TEST_F(HostilePlayersTest, InvalidPropertiesOfARoomWithoutAGameAreHarmless)
{
    using namespace VNRPlexoConnection;
    EdgeRoomServer rooms;
    server.SetEdge(&rooms);
    const std::map<QString, QString> broken{ { u"room_meta_data"_s, u"broken"_s } };
    const JoinOrCreateRoomRequestPacket den{
        u"den"_s, u"hokm"_s, { { .MaxPlayer = 2, .EmptyRoomTtl = 9, .Properties = broken } }
    };
    rooms.Rooms.Handle(sara.id, RequestHandlers::HandleAction(OutgoingPacketActions::JoinOrCreateRoom, den));
    EXPECT_FALSE(rooms.Rooms.IsEmpty());
    EXPECT_FALSE(Answered(Server::VoiceChannelEntered{ den.RoomId, sara.id }).allowed);
    EXPECT_TRUE(babak.Ask(u"vexa_cinema_action"_s, { { u"action"_s, u"get"_s } })
                    .contains(u"new_visitors_game_modes"_s));
    server.SetEdge(nullptr);
}
