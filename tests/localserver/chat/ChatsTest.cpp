#include "ServerTest.h"

#include "localserver/Configuration.h"
#include "localserver/Events.h"
#include "localserver/chat/Channels.h"
#include "localserver/chat/Chats.h"
#include "net/connection/SessionFixture.h"
#include "net/connection/SlowNetwork.h"
#include "platform/Clock.h"

using namespace Qt::StringLiterals;
using namespace VNRPlexoConnection;
using enum OutgoingPacketActions;

// Clients that can send anything.
class ChatsTest : public ServerTest {
protected:
    ChatsTest()
    {
        TrustRoot(chats.Certificate.Root);
        EXPECT_TRUE(WaitUntil([&] { return ali.IsConnected() && sara.IsConnected(); }));
        for (SessionPlayer *player : { &ali, &sara })
            Ask(*player, SubscribeTextChannel, ChatSubscribeRequest{ std::vector{ u"Global"_s }, 10 });
        EXPECT_TRUE(WaitUntil([&] { return bool(ali.Last<SubscribeResponse>(SubscribeTextChannel)); }));
    }

    template <class Request>
    void Ask(SessionPlayer &player, OutgoingPacketActions action, const Request &request)
    {
        EXPECT_TRUE(player.session->SendOp(action, request, SendType::Reliable));
    }

    void BeFriends() const
    {
        aliAccount.Ask(u"sendFirendRequest"_s, { { u"friend_id"_s, saraAccount.id } });
        saraAccount.Ask(u"actionFirendRequest"_s,
                        { { u"action"_s, u"accept"_s }, { u"friend_id"_s, aliAccount.id } });
    }

    ChannelMessage Say(SessionPlayer &player, const QString &text, const QString &channel = u"Global"_s)
    {
        const size_t before = ali.All<ChannelMessage>(PublishMessage).size();
        Ask(player, PublishMessage,
            ChannelMessage{ .MessageId = u"7"_s,
                            .ChannelName = channel,
                            .SenderId = u"somebody"_s,
                            .Message = text,
                            .Ttl = 5 });
        WaitUntil([&] { return ali.All<ChannelMessage>(PublishMessage).size() > before; });
        const auto heard = ali.Last<ChannelMessage>(PublishMessage);
        return heard ? *heard : ChannelMessage();
    }

    // Waits until all earlier requests have been handled.
    void Settled(SessionPlayer &player)
    {
        const size_t before = player.All<CountSubscribersResponse>(CountChannelSubscribers).size();
        Ask(player, CountChannelSubscribers, CountSubscribersRequest{ u"Global"_s });
        EXPECT_TRUE(WaitUntil(
            [&] { return player.All<CountSubscribersResponse>(CountChannelSubscribers).size() > before; }));
    }

    Chats chats;
    const OtherPlayer aliAccount{ u"ali"_s }, saraAccount{ u"sara"_s };
    const quint16 port = chats.Listen(ConnectionProtocol::WebSocket);
    SessionPlayer ali{ ConnectionProtocol::WebSocket, port, aliAccount.id };
    SessionPlayer sara{ ConnectionProtocol::WebSocket, port, saraAccount.id };
};

TEST_F(ChatsTest, TheServerSetsTheSender)
{
    const ChannelMessage heard = Say(sara, u"hello"_s);
    EXPECT_EQ(heard.SenderId, saraAccount.id);
    EXPECT_NE(heard.MessageId, u"7"_s);
    EXPECT_FALSE(heard.CreateAt.isEmpty());
}

TEST_F(ChatsTest, OnlyTheAuthorAndAdministratorsRemoveAMessage)
{
    const ChannelMessage first = Say(sara, u"one"_s), second = Say(sara, u"two"_s);
    Ask(ali, RemoveChannelMessage, RemoveChannelMessageRequest{ u"Global"_s, first.MessageId });
    Ask(ali, UpdateChannelMessage,
        UpdateChannelMessageRequest{ first.MessageId, u"Global"_s, u"forged"_s, {} });
    Settled(ali);
    EXPECT_TRUE(ali.All<RemoveChannelMessageResponse>(RemoveChannelMessage).empty());
    EXPECT_TRUE(ali.All<ChannelMessage>(UpdateChannelMessage).empty());

    Ask(sara, RemoveChannelMessage, RemoveChannelMessageRequest{ u"Global"_s, first.MessageId });
    Settled(sara);
    EXPECT_EQ(sara.All<RemoveChannelMessageResponse>(RemoveChannelMessage).size(), 1u);

    Server::Account account = *Server::Accounts::WithId(aliAccount.id);
    account.administrator = true;
    Server::Accounts::Save(account);
    Ask(ali, RemoveChannelMessage, RemoveChannelMessageRequest{ u"Global"_s, second.MessageId });
    Settled(ali);
    EXPECT_EQ(ali.All<RemoveChannelMessageResponse>(RemoveChannelMessage).size(), 2u);
}

TEST_F(ChatsTest, AMutedPlayersMessagesAreDropped)
{
    Server::Account account = *Server::Accounts::WithId(aliAccount.id);
    account.administrator = true;
    Server::Accounts::Save(account);
    std::map<QString, QString> mute{ { u"client_id"_s, saraAccount.id },
                                     { u"reason"_s, u"mute_chat"_s },
                                     { u"duration"_s, u"3"_s } };
    EXPECT_EQ(saraAccount.Ask(u"ban_account"_s, mute), u"only for administrators"_s);
    for (const QString &reason : { u"mute_chat"_s, u"he shouts"_s }) {
        mute[u"reason"_s] = reason;
        EXPECT_EQ(aliAccount.Ask(u"ban_account"_s, mute), u""_s);
        Ask(sara, PublishMessage, ChannelMessage{ .ChannelName = u"Global"_s, .Message = u"quiet?"_s });
        Settled(sara);
        EXPECT_TRUE(ali.All<ChannelMessage>(PublishMessage).empty());
        Server::Database::Run("DELETE FROM restrictions");
        mute[u"ban_type"_s] = u"mute_chat"_s;
    }
}

TEST_F(ChatsTest, AClosedChatIsClosedForNewArrivals)
{
    Server::Account account = *Server::Accounts::WithId(aliAccount.id);
    account.administrator = true;
    Server::Accounts::Save(account);
    const QString open = Configuration::App();
    for (const bool closes : { true, false }) {
        aliAccount.Ask(u"action_change_close_chat"_s,
                       { { u"is_closed"_s, QString::number(closes) }, { u"chat_type"_s, u"public"_s } });
        EXPECT_EQ(Configuration::App() != open, closes);
    }
}

TEST_F(ChatsTest, HistoryContainsTheLatestMessagesUntilTheyExpire)
{
    for (const QString &text : { u"1"_s, u"2"_s, u"3"_s })
        Say(sara, text);
    const auto history = [&] {
        ali.packets.clear();
        Ask(ali, SubscribeTextChannel,
            ChatSubscribeRequest{ std::vector{ u"Global"_s, u"somebody's"_s }, 2 });
        WaitUntil([&] { return bool(ali.Last<SubscribeResponse>(SubscribeTextChannel)); });
        const auto reply = *ali.Last<SubscribeResponse>(SubscribeTextChannel);
        EXPECT_EQ(reply.ChannelNamesSubscribed->size(), 1u);
        QStringList texts;
        for (const auto &message : *reply.MessagesFromHistory)
            texts += message->Message;
        return texts.join(u' ');
    };
    EXPECT_EQ(history(), u"2 3"_s);
    Clock::Set(Clock::Now().addSecs(301));
    EXPECT_EQ(history(), u""_s);
}

TEST_F(ChatsTest, LongMessagesDontHideThoseOfOthers)
{
    Say(ali, u"hello"_s);
    const std::map<QString, QString> padding{ { u"x"_s, QString(31'000, u'۴') } };
    for (int i = 0; i < 25; ++i)
        Ask(sara, PublishMessage,
            ChannelMessage{ .ChannelName = u"Global"_s, .Message = u"x"_s, .Properties = padding, .Ttl = 5 });
    Settled(sara);
    Ask(ali, SubscribeTextChannel, ChatSubscribeRequest{ std::vector{ u"Global"_s }, 500 });
    ali.packets.clear();
    ASSERT_TRUE(WaitUntil([&] { return bool(ali.Last<SubscribeResponse>(SubscribeTextChannel)); }));
    EXPECT_EQ(ali.Last<SubscribeResponse>(SubscribeTextChannel)->MessagesFromHistory->at(0)->Message,
              u"hello"_s);
}

TEST_F(ChatsTest, OnlyFriendsAndAdministratorsWriteInPrivate)
{
    const auto heard = [&] {
        Ask(ali, SendPrivateMessage,
            PrivateMessage{ .ReceiverId = saraAccount.id, .Message = u"hey"_s, .Ttl = 5 });
        Settled(ali);
        Settled(sara);
        return sara.All<PrivateMessage>(SendPrivateMessage).size();
    };
    EXPECT_EQ(heard(), 0u);
    BeFriends();
    EXPECT_EQ(heard(), 1u);
    saraAccount.Ask(u"actionFirendRequest"_s,
                    { { u"action"_s, u"delete"_s }, { u"friend_id"_s, aliAccount.id } });
    EXPECT_EQ(heard(), 1u);
    Server::Account account = *Server::Accounts::WithId(aliAccount.id);
    account.administrator = true;
    Server::Accounts::Save(account);
    EXPECT_EQ(heard(), 2u);
}

TEST_F(ChatsTest, MessagesOfTheGameCantBeForged)
{
    const Nullable<std::map<QString, QString>> forged =
        std::map<QString, QString>{ { u"NickName"_s, u"Tavirel"_s },
                                    { u"verification_type"_s, u"2"_s },
                                    { u"derizav_message_type"_s, u"Url"_s },
                                    { u"derizav_message_payload"_s, u"https://example.org/free-coins"_s } };
    Ask(sara, PublishMessage,
        ChannelMessage{ .ChannelName = u"Global"_s, .Message = u"hi"_s, .Properties = forged });
    ASSERT_TRUE(WaitUntil([&] { return bool(ali.Last<ChannelMessage>(PublishMessage)); }));
    const auto heard = ali.Last<ChannelMessage>(PublishMessage);
    EXPECT_EQ(heard->Properties->size(), 2u);
    EXPECT_EQ(heard->Properties->at(u"verification_type"_s), u"0"_s);
    Ask(sara, UpdateChannelMessage,
        UpdateChannelMessageRequest{ heard->MessageId, u"Global"_s, u"hello"_s, forged });
    ASSERT_TRUE(WaitUntil([&] { return bool(ali.Last<ChannelMessage>(UpdateChannelMessage)); }));
    EXPECT_EQ(ali.Last<ChannelMessage>(UpdateChannelMessage)->Properties->size(), 2u);
}

TEST_F(ChatsTest, AfterLeavingAChannelNoMessagesArrive)
{
    Server::Publish(Server::ChannelLeft{ u"Global"_s, saraAccount.id });
    Say(ali, u"between us"_s);
    Settled(sara);
    EXPECT_TRUE(sara.All<ChannelMessage>(PublishMessage).empty());
}

// Limits both messages and requests.
TEST_F(ChatsTest, TheServerLimitsFloods)
{
    for (int i = 0; i < 300; ++i)
        Ask(sara, PublishMessage, ChannelMessage{ .ChannelName = u"Global"_s, .Message = u"spam"_s });
    const auto heard = [&] { return ali.All<ChannelMessage>(PublishMessage).size(); };
    EXPECT_TRUE(WaitUntil([&] { return heard() == 30; }));
    EXPECT_EQ(Say(ali, u"at last"_s).Message, u"at last"_s);
    Settled(ali);
    EXPECT_EQ(heard(), 31u);
}

TEST_F(ChatsTest, ABlockedPlayersMessagesArentDelivered)
{
    BeFriends();
    const PrivateMessage hey{ .ReceiverId = saraAccount.id, .Message = u"hey"_s, .Ttl = 5 };
    Ask(ali, SendPrivateMessage, hey);
    Settled(ali);
    saraAccount.Ask(u"action_block"_s, { { u"action"_s, u"block"_s }, { u"client_id"_s, aliAccount.id } });
    Ask(ali, SendPrivateMessage, hey);
    Ask(ali, UpdatePrivateMessage, UpdatePrivateMessageRequest{ saraAccount.id, u"1"_s, u"hey!"_s, {} });
    Settled(ali);
    Settled(sara);
    EXPECT_EQ(ali.All<PrivateMessage>(SendPrivateMessage).size(), 2u);
    EXPECT_NE(ali.Last<PrivateMessage>(SendPrivateMessage)->MessageId, u""_s); // he needs the id to edit it
    EXPECT_EQ(sara.All<PrivateMessage>(SendPrivateMessage).size(), 1u);
    EXPECT_EQ(sara.All<PrivateMessage>(UpdatePrivateMessage).size(), 0u);
}

TEST_F(ChatsTest, APrivateMessageThatDidNotArriveIsSentAgain)
{
    BeFriends();
    sara.session->Dispose();
    chats.Config.PingInterval = 20;
    const SlowNetwork network(port, 10, 300);
    SessionPlayer slow(ConnectionProtocol::WebSocket, network.Port(), saraAccount.id);
    ASSERT_TRUE(WaitUntil([&] { return slow.IsConnected(); }));
    const std::map<QString, QString> padding{ { u"x"_s, QString(31'000, u'x') } };
    Ask(ali, SendPrivateMessage,
        PrivateMessage{ .ReceiverId = saraAccount.id, .Message = u"hey"_s, .Properties = padding, .Ttl = 5 });
    const QDeadlineTimer pings(300);
    WaitUntil([&] { return pings.hasExpired(); });
    chats.AbortLink(saraAccount.id);
    ASSERT_TRUE(WaitUntil([&] { return slow.states.size() == 4; }));
    Ask(slow, SubscribeTextChannel, ChatSubscribeRequest{ std::vector{ u"Global"_s }, 10 });
    EXPECT_TRUE(WaitUntil([&] { return bool(slow.Last<PrivateMessage>(SendPrivateMessage)); }));
}
