#include "social/chat/ChatFixture.h"

#include "look/Caption.h"
#include "platform/Clock.h"
#include "social/friends/FriendsManager.h"
#include "social/messages/NotifData.h"
#include "stage/LazyScreen.h"

using VNRPlexoConnection::PrivateMessage;

class FriendTalkTest : public ChatFixture {
protected:
    void SaraWrites(const QString &text)
    {
        Ask(OutgoingPacketActions::SendPrivateMessage,
            PrivateMessage{
                .ReceiverId = VexaNetworkChat::ChatPlayerId(), .Message = text, .Properties = Looks() });
    }
};

TEST_F(FriendTalkTest, AFriendsMessageIsUnreadUntilTheChatIsOpened)
{
    Open();
    const auto friends = FriendsManager::instance;
    friends->Refresh();
    ASSERT_TRUE(WaitUntil([&] { return friends->Find(u"sara"_s); }));
    SaraWrites(u"hi"_s);
    EXPECT_TRUE(WaitUntil([&] { return friends->newMessage == 1; }));
    EXPECT_EQ(friends->friendsData[0].LastMessageData->Message, "hi");
    friends->Refresh(); // as when a notice arrives or the player opens the list
    Settle();
    EXPECT_EQ(friends->newMessage, 1);
    Chats::server->AbortLink(VexaNetworkChat::ChatPlayerId());
    SaraSays(u"good evening"_s);
    ExpectTexts(u"good evening"_s);
    EXPECT_EQ(friends->newMessage, 1);

    friends->OpenChat(u"sara"_s, u"Sara"_s);
    EXPECT_EQ(friends->newMessage, 0);
    chat = friends->chat;
    ExpectTexts(u"hi"_s, GlobalChatType::Private);
    SaraWrites(u"there?"_s);
    ExpectTexts(u"hi|there?"_s, GlobalChatType::Private);
    EXPECT_EQ(friends->newMessage, 0);

    chats->chatConfigs.push_back({ ChatConfigType::Friends, ChatVisibility::Normal });
    chat->CheckGates();
    Write(u"yes"_s);
    ExpectTexts(u"hi|there?|yes"_s, GlobalChatType::Private);
    friends->CloseChat(u"sara"_s);
    ExpectTexts(u""_s, GlobalChatType::Private);
}

TEST_F(FriendTalkTest, AfterLeavingAChatTheNextMessageIsAnnounced)
{
    Open();
    const auto friends = FriendsManager::instance;
    friends->Refresh();
    ASSERT_TRUE(WaitUntil([&] { return friends->Find(u"sara"_s); }));
    friends->OpenChat(u"sara"_s, u"Sara"_s);
    friends->chat->inputText = u"between us"_s;
    friends->chatPage->SetActive(false); // as a game does
    SaraWrites(u"hi"_s);
    EXPECT_TRUE(WaitUntil([&] { return friends->newMessage == 1; }));

    friends->chatPage->SetActive(true);
    chat = friends->chat;
    ExpectTexts(u"hi"_s, GlobalChatType::Private);
    EXPECT_EQ(friends->newMessage, 0);
    EXPECT_EQ(chat->inputText.value(), u"between us"_s);
    friends->OpenChat(u"babak"_s, u"Babak"_s);
    EXPECT_EQ(chat->inputText.value(), u""_s);
}

TEST_F(FriendTalkTest, AFriendsChatConnectsByItself)
{
    ASSERT_FALSE(VexaNetworkChat::IsInitialized());
    const auto friends = FriendsManager::instance;
    friends->OpenChat(u"sara"_s, u"Sara"_s);
    EXPECT_TRUE(WaitUntil([] { return VexaNetworkChat::IsConnected(); }));
    Settle();
    ChangeAddress();
    Chats::server->AbortLink(VexaNetworkChat::ChatPlayerId());
    EXPECT_TRUE(WaitUntil([] { return !VexaNetworkChat::IsInitialized(); })) << "he is refused";
    EXPECT_TRUE(WaitUntil([] { return VexaNetworkChat::IsConnected(); }));
    friends->CloseChat(u"sara"_s);
}

TEST_F(FriendTalkTest, AChatCanBeReadWhileItConnectsAnew)
{
    Open();
    FriendsManager::instance->OpenChat(u"sara"_s, u"Sara"_s);
    chat = FriendsManager::instance->chat;
    SaraWrites(u"hi"_s);
    ExpectTexts(u"hi"_s, GlobalChatType::Private);
    Chats::server->AbortLink(VexaNetworkChat::ChatPlayerId());
    SaraWrites(u"there?"_s);
    EXPECT_TRUE(WaitUntil([&] { return Texts(GlobalChatType::Private) != u"hi"_s; }));
    EXPECT_EQ(Texts(GlobalChatType::Private), u"hi|there?"_s);
}

TEST_F(FriendTalkTest, UnreadMessagesAreMarkedAtHome)
{
    const OtherPlayer babak(u"babak"_s);
    Server::Database::Run("INSERT INTO friends VALUES (?1, ?2, 0, 1), (?2, ?1, 0, 1)", babak.id, Mine().id);
    const qint64 now = Clock::Milliseconds();
    Server::Database::Run("INSERT INTO private_messages (sender, receiver, message, properties, created,"
                          " ends, missed) VALUES (?, ?, 'hi', '{}', ?, ?, 1)",
                          babak.id, Mine().id, now, now + 60'000);
    ASSERT_FALSE(VexaNetworkChat::IsInitialized());
    NotifData notice;
    notice.msg_type = u"normal"_s;
    ui->table->SetActive(true);
    notice.Execute(CloudMessaging::Message{
        .Notification = CloudMessaging::Notification{ FriendsManager::NewMessage, u"babak"_s } });
    Pass(2);
    EXPECT_FALSE(VexaNetworkChat::IsInitialized()) << "not during a game";
    ui->table->SetActive(false);
    EXPECT_TRUE(WaitUntil([] { return FriendsManager::instance->newMessage == 1; }));
}

TEST_F(FriendTalkTest, DeletingTheAccountClosesTheChat)
{
    Open();
    const auto friends = FriendsManager::instance;
    const OtherPlayer babak(u"babak"_s);
    babak.Ask(u"sendFirendRequest"_s, { { u"friend_id"_s, Mine().id } });
    friends->Act(u"accept"_s, babak.id);
    Settle();
    friends->OpenChat(babak.id, u"babak"_s);
    chats->chatConfigs.push_back({ ChatConfigType::Friends, ChatVisibility::Normal });
    chat = friends->chat;
    chat->CheckGates();
    Write(u"hello"_s);
    ExpectTexts(u"hello"_s, GlobalChatType::Private);
    babak.Ask(u"delete_account"_s);
    Write(u"there?"_s);
    EXPECT_TRUE(WaitUntil([&] { return !friends->chatPage->ActiveSelf(); }));
    EXPECT_EQ(friends->chatPlayerId, "");
    EXPECT_TRUE(friends->panel->ActiveSelf());
}

TEST_F(FriendTalkTest, WritingToAFormerFriendFailsVisibly)
{
    Open();
    const auto friends = FriendsManager::instance;
    friends->Refresh();
    ASSERT_TRUE(WaitUntil([&] { return friends->Find(u"sara"_s); }));
    SaraSays(u"Hello!"_s);
    ExpectTexts(u"Hello!"_s);
    chat->Reply(chat->ListOnShow().At(0), true);
    Server::Database::Run("DELETE FROM friends");
    Write(u"hi"_s);
    EXPECT_TRUE(WaitUntil([&] { return !friends->Find(u"sara"_s); }));
    EXPECT_EQ(ui->errorText->en.value(), u"You aren't friends any more"_s);
}
