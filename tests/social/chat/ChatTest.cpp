#include "ChatFixture.h"

#include "core/text/Fa.h"
#include "net/connection/SlowNetwork.h"
#include "online/visitors/VotingPanelUIHelper.h"
#include "online/voice/VoiceManager.h"
#include "platform/Clock.h"
#include "platform/Scenes.h"
#include "player/ExpManager.h"
#include "shop/ShopPanel.h"
#include "shop/stickers/StickerHelper.h"
#include "social/chat/ChatList.h"
#include "social/chat/ChatObject.h"
#include "social/chat/ChatUtitl.h"
#include "social/chat/DeriZavUtil.h"
#include "social/chat/MessageOptions.h"
#include "social/chat/PinHelper.h"
#include "social/chat/stickers/PackDrawer.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"

using VNRPlexoConnection::ChatSubscribeRequest;
using VNRPlexoConnection::PrivateMessage;
using VNRPlexoConnection::SubscribeResponse;

class ChatTest : public ChatFixture {};

TEST_F(ChatTest, TwoPlayersTalkInPublic)
{
    Open();
    Write(u"سلام به همه"_s);
    ExpectTexts(u"سلام به همه"_s);
    EXPECT_EQ(chat->inputText.value(), u""_s);
    SaraSays(u"Hello!"_s);
    ExpectTexts(u"سلام به همه|Hello!"_s);
    EXPECT_TRUE(WaitUntil([&] {
        return sara->All<VNRPlexoConnection::ChannelMessage>(OutgoingPacketActions::PublishMessage).size() ==
               2;
    }));
    Step(20);
}

TEST_F(ChatTest, MissedMessagesAreShownOnce)
{
    Open();
    SaraSays(u"one"_s);
    ExpectTexts(u"one"_s);
    Chats::server->AbortLink(VexaNetworkChat::ChatPlayerId());
    SaraSays(u"two"_s);
    Ask(OutgoingPacketActions::SendPrivateMessage,
        PrivateMessage{
            .ReceiverId = VexaNetworkChat::ChatPlayerId(), .Message = u"psst"_s, .Properties = Looks() });
    ExpectTexts(u"one|two"_s);
    ExpectTexts(u"psst"_s, GlobalChatType::Private);
    EXPECT_EQ(chat->unreadPrivateChats, 1);
    SaraSays(u"three"_s);
    ExpectTexts(u"one|two|three"_s);
}

TEST_F(ChatTest, ABusyChatOpensWithEveryProtocol)
{
    const qint64 now = Clock::Milliseconds();
    for (int i = 1; i <= chats->chatMessagesCount; ++i)
        Server::Database::Run("INSERT INTO channel_messages (channel, sender, message, properties, created, "
                              "ends) VALUES ('Global', 'sara', ?, ?, ?, ?)",
                              QString(700, u'x'), ToJson(Looks()), now + i, now + 60'000'000);
    using enum VNRPlexoConnection::ConnectionProtocol;
    for (const auto link : { Tcp, WebSocket, Enet, Kcp }) {
        Preferences::SetInt(u"VN_PROTOCOL"_s, int(link));
        chats->OpenGlobalChat();
        EXPECT_TRUE(WaitUntil([] { return !VexaNetworkChat::SubscribedChannels.empty(); }))
            << NameOf(link).toStdString();
        EXPECT_EQ(chat->ListOnShow().Size(), chats->chatMessagesCount);
        VexaNetworkChat::Disconnect();
    }
}

TEST_F(ChatTest, FloodsDontBlockTheChat)
{
    const QString much = ToJson(Looks({ { u"more"_s, QString(30'000, u'x') } }));
    const qint64 now = Clock::Milliseconds();
    for (int i = 1; i <= 300; ++i) {
        Server::Database::Run("INSERT INTO channel_messages (channel, sender, message, properties, created, "
                              "ends) VALUES ('Global', 'sara', ?, ?, ?, ?)",
                              QString::number(i), much, now + i, now + 60'000'000);
        Server::Database::Run("INSERT INTO private_messages (sender, receiver, message, properties, created, "
                              "ends, missed) VALUES ('sara', ?, ?, ?, ?, ?, 1)",
                              Mine().id, QString::number(i), much, now + i, now + 60'000'000);
    }
    Open();
    for (const auto type : { GlobalChatType::Public, GlobalChatType::Private })
        EXPECT_TRUE(WaitUntil([&] { return Texts(type).endsWith(u"|299|300"_s); }));
}

// The server notices a dead connection late.
TEST_F(ChatTest, MessagesLostByTheNetworkAreDeliveredLater)
{
    using enum OutgoingPacketActions;
    Open();
    const auto subscribe = [this] {
        const auto count = [this] { return sara->All<SubscribeResponse>(SubscribeTextChannel).size(); };
        const auto before = count();
        Ask(SubscribeTextChannel, ChatSubscribeRequest{ std::vector{ u"Global"_s } });
        EXPECT_TRUE(WaitUntil([&] { return count() > before; }));
    };
    const auto toldAfterReturn = [&] {
        const auto states = sara->states.size() + 2;
        Chats::server->AbortLink(u"sara"_s);
        EXPECT_TRUE(WaitUntil([&] { return sara->states.size() == states; }));
        subscribe();
        subscribe(); // once this is answered, earlier messages have arrived
        return sara->All<PrivateMessage>(SendPrivateMessage).size();
    };
    sara->session->SetIsPlexoAppPaused(true); // she stops pinging the server
    Step(20);
    VexaNetworkChat::SendPrivateMessage(u"sara"_s, u"psst"_s, 60, Looks());
    EXPECT_TRUE(WaitUntil([&] { return bool(sara->Last<PrivateMessage>(SendPrivateMessage)); }));
    EXPECT_EQ(toldAfterReturn(), 2);
    EXPECT_EQ(toldAfterReturn(), 2);
}

TEST_F(ChatTest, AnUnsentMessageReturnsToTheInputField)
{
    Open();
    Write(u"hello"_s);
    ExpectTexts(u"hello"_s);
    const QString channel = chat->channelName;
    chat->channelName = u"nowhere"_s; // the server doesn't accept it there
    Write(u"hello"_s);
    chat->channelName = channel;
    Chats::server->AbortLink(VexaNetworkChat::ChatPlayerId());
    EXPECT_TRUE(WaitUntil([&] { return chat->inputText.value() == u"hello"_s; }));
    SaraSays(u"hi"_s);
    ExpectTexts(u"hello|hi"_s); // the server repeats only the first hello
    Pass(30);
    chat->RestoreUnconfirmed(); // as if the connection were lost again
    EXPECT_EQ(chat->inputText.value(), u"hello"_s);
    chat->SendMsg();
    ExpectTexts(u"hello|hi|hello"_s);

    Write(u"there?"_s);
    chat->RestoreUnconfirmed(); // although it will arrive
    EXPECT_EQ(chat->inputText.value(), u"there?"_s);
    ExpectTexts(u"hello|hi|hello|there?"_s);
    EXPECT_EQ(chat->inputText.value(), u""_s);

    Write(u"bye"_s);
    chat->ForgetDraft(); // as when switching to another channel
    chat->RestoreUnconfirmed();
    EXPECT_EQ(chat->inputText.value(), u""_s);

    chat->Reply(chat->ListOnShow().At(1), true);
    Write(u"psst"_s);
    chat->Reply(chat->ListOnShow().At(0), true); // to somebody else
    chat->RestoreUnconfirmed();
    EXPECT_EQ(chat->inputText.value(), u""_s);
}

TEST_F(ChatTest, RemovedMessagesDisappear)
{
    Open();
    for (const QString &text : { u"one"_s, u"rude"_s, u"three"_s })
        SaraSays(text);
    ExpectTexts(u"one|rude|three"_s);
    const QString rude = chat->ListOnShow().At(1).messageId;
    Chats::server->AbortLink(VexaNetworkChat::ChatPlayerId());
    Ask(OutgoingPacketActions::RemoveChannelMessage,
        VNRPlexoConnection::RemoveChannelMessageRequest{ u"Global"_s, rude });
    ExpectTexts(u"one|three"_s);

    chat->Forget(chat->ListOnShow().At(0).messageId); // a reported message doesn't come back either
    Chats::server->AbortLink(VexaNetworkChat::ChatPlayerId());
    SaraSays(u"four"_s);
    ExpectTexts(u"three|four"_s);
}

// In whatever order they arrive, for example with the history of another level.
TEST_F(ChatTest, OnlyTheLatestMessagesAreKept)
{
    VexaNetworkChatPlexo::ChannelMessage message;
    message.ChannelName = u"Global"_s;
    message.SenderId = u"sara"_s;
    message.Properties =
        Looks({ { u"reply"_s, u"True"_s }, { u"r_clientId"_s, VexaNetworkChat::ChatPlayerId() } });
    const auto hear = [&](int number) {
        message.MessageId = message.Message = QString::number(number);
        message.CreateAt = QDateTime::fromSecsSinceEpoch(1'790'000'000 + number);
        chat->RecieveMsg(message, true);
    };
    for (int i = 1; i <= MessageList::MaxMessages + 10; ++i)
        hear(i);
    hear(0);
    EXPECT_EQ(chat->ListOnShow().Size(), MessageList::MaxMessages);
    EXPECT_EQ(chat->ListOnShow().At(0).text, u"11"_s);
    EXPECT_EQ(chat->unseenReplies, MessageList::MaxMessages);
}

// At a hundred messages per second, the latest ones can be read, and scrolling up isn't disturbed.
TEST_F(ChatTest, ManyMessagesStayReadable)
{
    Open();
    VexaNetworkChatPlexo::ChannelMessage message;
    message.ChannelName = u"Global"_s;
    message.SenderId = u"sara"_s;
    message.Properties = Looks();
    int number = 0;
    const auto talk = [&] {
        for (int frame = 0; frame < 60; ++frame) {
            for (int i = 0; i < 2; ++i) {
                message.MessageId = message.Message = QString::number(++number);
                message.CreateAt = QDateTime::fromSecsSinceEpoch(1'790'000'000 + number);
                chat->RecieveMsg(message);
            }
            Step();
        }
    };
    for (int second = 0; second < 10; ++second)
        talk();
    const auto list = Scenes::Stage().FindAll<ChatList>().at(0);
    const auto read = [&] {
        const auto row = list->LiveCell(list->FirstLive());
        return row ? qobject_cast<ChatObject *>(row.OrNull())->text.value().toInt() : 0;
    };
    EXPECT_GT(read(), number - 40);
    EXPECT_TRUE(list->isChatAtEnd);

    list->GoToReply(QString::number(number - 200));
    Step(60);
    const int before = read();
    talk();
    EXPECT_EQ(read(), before);
    EXPECT_EQ(list->unseen, 120);

    const auto stickers = Scenes::Stage().FindAll<PackDrawer>().at(0);
    stickers->Open(PackDrawer::Stickers);
    chat->OpenTab(int(GlobalChatType::Private)); // an empty list, while the rows still move
    EXPECT_FALSE(stickers->ActiveSelf()) << "there is nobody to send them to";
    list->SetVerticalPosition(0.5f);
    Step();
    EXPECT_EQ(read(), 0);
}

// Its pack is downloaded first.
TEST_F(ChatTest, AStickerAppearsOnceItIsDownloaded)
{
    Open();
    const auto stickers = StickerHelper::Instance;
    if (!stickers->Find(10))
        stickers->stickerPacks.push_back({ .id = 10 });
    auto &pack = *stickers->Find(10);
    pack.contentType = StickerContentType::URL;
    pack.baseUrl = u"bundles"_s;
    SaraSays(u"Message Not Supported"_s,
             { { u"sticker_pack_id"_s, u"10"_s }, { u"sticker_item_id"_s, u"1"_s } });
    const auto list = Scenes::Stage().FindAll<ChatList>().at(0);
    const auto shown = [&] {
        const auto row = list->LiveCell(0);
        return row ? qobject_cast<ChatObject *>(row.OrNull())->sticker.value() : QString();
    };
    EXPECT_TRUE(WaitUntil([&] { return !shown().isEmpty(); }));
    EXPECT_TRUE(WaitUntil([&] { return stickers->IsStickerPackLoaded(10); }));
    EXPECT_TRUE(WaitUntil([&] { return shown() == stickers->GetSticker(10, 1).sprite; }))
        << shown().toStdString();
}

TEST_F(ChatTest, APrivateReplyReachesOnlyItsReceiver)
{
    Open();
    SaraSays(u"Who is in?"_s);
    ExpectTexts(u"Who is in?"_s);
    chat->Reply(chat->ListOnShow().At(0), true);
    Write(u"Me"_s);
    ExpectTexts(u"Me"_s, GlobalChatType::Private);
    const auto answer = [&] { return sara->Last<PrivateMessage>(OutgoingPacketActions::SendPrivateMessage); };
    ASSERT_TRUE(WaitUntil([&] { return bool(answer()); }));
    const auto heard = answer();
    EXPECT_EQ(heard->Properties->at(u"r_msg"_s), u"Who is in?"_s);
    EXPECT_FALSE(chat->privateFlag); // the next message is public again
    Write(u"And hello"_s);
    ExpectTexts(u"Who is in?|And hello"_s);
}

// His own game learns only from the server that the reply was sent.
TEST_F(ChatTest, APrivateReplyIsShownOnceThoughTheConnectionBroke)
{
    Open();
    SaraSays(u"Who is in?"_s);
    ExpectTexts(u"Who is in?"_s);
    ServiceSettings &settings = VexaNetworkChat::Settings();
    const auto restore = qScopeGuard([&, before = settings] { settings = before; });
    SlowNetwork network(Chats::server->PortOf(settings.protocol), 1, 1 << 20);
    settings.serverAddress = u"127.0.0.1"_s;
    settings.serverPort = network.Port();
    VexaNetworkChat::Disconnect();
    chats->JoinGlobalChat(false);
    ASSERT_TRUE(WaitUntil([] { return !VexaNetworkChat::SubscribedChannels.empty(); }));

    const auto reply = [&] { chat->Reply(chat->ListOnShow().At(0), true); };
    const auto heard = [&] {
        return sara->All<PrivateMessage>(OutgoingPacketActions::SendPrivateMessage).size();
    };
    network.Stall(60'000);
    reply();
    Write(u"Me"_s);
    reply(); // to write more
    ASSERT_TRUE(WaitUntil([&] { return heard() == 1; }));
    Chats::server->Kick(VexaNetworkChat::ChatPlayerId());
    EXPECT_TRUE(WaitUntil([&] { return chat->inputText.value() == u"Me"_s; }));
    EXPECT_EQ(Texts(GlobalChatType::Private), u""_s);
    network.Stall(0);
    ExpectTexts(u"Me"_s, GlobalChatType::Private);
    EXPECT_EQ(chat->inputText.value(), u""_s) << "he would send it twice";
    SaraSays(u"Good"_s);
    ExpectTexts(u"Who is in?|Good"_s);
    EXPECT_EQ(Texts(GlobalChatType::Private), u"Me"_s);
    EXPECT_EQ(heard(), 1);
}

TEST_F(ChatTest, TooManyMessagesRequireAPause)
{
    Open();
    for (int i = 1; i <= 5; ++i)
        Write(QString::number(i));
    Write(u"6"_s);
    ExpectTexts(u"1|2|3|4|5"_s);
    EXPECT_EQ(chats->lockSeconds, 10);
    EXPECT_FALSE(chat->canWrite);
    EXPECT_EQ(chat->inputText.value(), u"6"_s);
    Pass(10.1);
    EXPECT_TRUE(chat->canWrite);
    chats->LimitSendMessageCounter(0);
    EXPECT_TRUE(chat->canWrite);
}

TEST_F(ChatTest, AMutedPlayerIsToldSo)
{
    Server::Database::Run("INSERT INTO restrictions VALUES (?, 'mute_chat', 'هیس', 'Silence', 9999999999)",
                          Mine().id);
    Open();
    EXPECT_TRUE(WaitUntil([&] { return chat->noticeEn == u"Silence"_s; }));
    EXPECT_FALSE(chat->canWrite);
}

TEST_F(ChatTest, EachReasonForMutingEndsSeparately)
{
    Open();
    chats->BanPlayerFromChat({ u"No"_s, u"نه"_s });
    chats->LimitSendMessageCounter(2);
    Pass(2.1);
    chat->OpenTab(Chat::Level);
    EXPECT_FALSE(chat->canWrite);
    EXPECT_EQ(chat->noticeEn.value(), u"No"_s);
    chats->UnbanPlayerFromChat();
    EXPECT_TRUE(chat->canWrite);
}

TEST_F(ChatTest, AfterALevelUpThePlayerJoinsTheChannelOfHisNewLevel)
{
    manager->Level = 9;
    Open();
    chat->OpenTab(Chat::Level);
    Write(u"Anybody below ten?"_s);
    ExpectTexts(u"Anybody below ten?"_s, GlobalChatType::Level);
    manager->Level = 10;
    emit ExpManager::instance->LevelReached(10);
    const auto reads = [](const QString &tier) {
        return std::ranges::count(VexaNetworkChat::SubscribedChannels, tier) > 0;
    };
    EXPECT_TRUE(WaitUntil([&] { return reads(u"level_tier2"_s); }));
    EXPECT_FALSE(reads(u"level_tier1"_s));
    EXPECT_EQ(Texts(GlobalChatType::Level), "");
    Write(u"Good evening"_s);
    ExpectTexts(u"Good evening"_s, GlobalChatType::Level);
}

TEST_F(ChatTest, OnlyCommandsOfAdministratorsWork)
{
    Open();
    const QString me = VexaNetworkChat::ChatPlayerId();
    const ChatProperties toMe{ { u"reply"_s, u"True"_s }, { u"r_clientId"_s, me } };
    SaraSays(u"close chat"_s);
    SaraSays(u"mute 30"_s, toMe);
    ExpectTexts(u"close chat|mute 30"_s);
    EXPECT_TRUE(chat->canWrite);

    chats->chatAdmins = { u"sara"_s };
    SaraSays(u"mute 30"_s, toMe);
    EXPECT_TRUE(WaitUntil([&] { return chats->lockSeconds > 0; }));
    Pass(30);
    SaraSays(u"close chat"_s);
    EXPECT_TRUE(WaitUntil([&] { return !chat->canWrite; }));
    EXPECT_EQ(Texts(), u"close chat|mute 30"_s); // players don't see commands
    SaraSays(u"open chat"_s);
    EXPECT_TRUE(WaitUntil([&] { return chat->canWrite.value(); }));

    // Commands and messages that he has received aren't repeated after a reconnect.
    Chats::server->AbortLink(me);
    SaraSays(u"Welcome back"_s);
    ExpectTexts(u"close chat|mute 30|Welcome back"_s);
    EXPECT_EQ(chats->lockSeconds, 0);
    EXPECT_FALSE(VoiceManager::instance->isVoiceBan);
    SaraSays(u"fullmute 3"_s, toMe);
    EXPECT_TRUE(WaitUntil([] { return VoiceManager::instance->isVoiceBan; }));
    EXPECT_FALSE(chat->canWrite);
}

// If a modified game claims that its player is one, the server refuses, and nobody receives the command.
TEST_F(ChatTest, OnlyAdministratorsCanSendCommands)
{
    const struct {
        QString text;
        const char *operation; // the request to the server
    } commands[] = {
        { u"close chat"_s, "action_change_close_chat" },
        { u"open chat"_s, "action_change_close_chat" },
        { u"pin"_s, "pin" },
        { u"pin vote"_s, "pin" },
        { u"unpin"_s, "pin" },
        { u"mute 3d"_s, "ban_account" },
        { u"fullmute 3"_s, "ban_account" },
        { u"disable 3"_s, "ban_account" },
        { u"onlineban 3"_s, "ban_account" },
        { u"ban"_s, "ban_account" },
    };
    Open();
    const OtherPlayer rude(u"rude"_s);
    VexaNetworkChatPlexo::ChannelMessage message;
    message.MessageId = u"rude one"_s;
    message.ChannelName = u"Global"_s;
    message.SenderId = rude.id;
    message.Message = u"bad words"_s;
    message.Properties = Looks();
    message.CreateAt = Clock::Now();
    chat->RecieveMsg(message);
    chat->isChatAdmin = true; // only in his game
    const auto heard = [&] {
        return sara->All<VNRPlexoConnection::ChannelMessage>(OutgoingPacketActions::PublishMessage).size();
    };
    for (const bool isAdmin : { false, true }) {
        ChangeMine([=](Server::Account &mine) { mine.administrator = isAdmin; });
        for (const auto &[text, operation] : commands) {
            SCOPED_TRACE(text.toStdString());
            const size_t before = heard();
            server.TakeRequested();
            chat->Reply(*chat->ListOnShow().Find(u"rude one"_s), false);
            Write(text);
            Settle();
            EXPECT_TRUE(server.TakeRequested().contains(QLatin1StringView(operation)));
            EXPECT_TRUE(!isAdmin || WaitUntil([&] { return heard() > before; }));
            Step(5);
            EXPECT_EQ(heard(), before + isAdmin);
            EXPECT_EQ(chat->inputText.value(), isAdmin ? u""_s : text);
        }
    }
}

// Even if he opens another channel before the server has answered.
TEST_F(ChatTest, ACommandAppliesToItsChannel)
{
    Open();
    ChangeMine([](Server::Account &mine) { mine.administrator = true; });
    chat->isChatAdmin = true;
    Write(u"close chat"_s);
    chat->OpenTab(Chat::Level);
    const auto heard = [&] {
        return sara->Last<VNRPlexoConnection::ChannelMessage>(OutgoingPacketActions::PublishMessage);
    };
    ASSERT_TRUE(WaitUntil([&] { return bool(heard()); }));
    EXPECT_EQ(heard()->ChannelName, u"Global"_s);
    EXPECT_EQ(heard()->Message, u"close chat"_s);
}

TEST_F(ChatTest, PrivateCommandsOfAdministratorsWork)
{
    Open();
    const auto whisper = [&](const QString &text) {
        Ask(OutgoingPacketActions::SendPrivateMessage,
            PrivateMessage{ .ReceiverId = VexaNetworkChat::ChatPlayerId(),
                            .Message = text,
                            .Properties = Looks({ { u"reply"_s, u"True"_s },
                                                  { u"r_clientId"_s, VexaNetworkChat::ChatPlayerId() } }) });
    };
    whisper(u"mute 30"_s);
    ExpectTexts(u"mute 30"_s, GlobalChatType::Private);
    EXPECT_EQ(chats->lockSeconds, 0);
    chats->chatAdmins = { u"sara"_s };
    whisper(u"mute 30"_s);
    EXPECT_TRUE(WaitUntil([&] { return chats->lockSeconds > 0; }));
    EXPECT_EQ(Texts(GlobalChatType::Private), u"mute 30"_s);
}

TEST_F(ChatTest, PrivateMessagesAreCountedWhileTheChatIsClosed)
{
    Open();
    chat->OpenTab(Chat::Private);
    Panels::instance->OpenPanel(Panels::instance->mainMenu);
    Ask(OutgoingPacketActions::SendPrivateMessage,
        PrivateMessage{
            .ReceiverId = VexaNetworkChat::ChatPlayerId(), .Message = u"psst"_s, .Properties = Looks() });
    EXPECT_TRUE(WaitUntil([&] { return chat->unreadPrivateChats == 1; }));
    chats->OpenGlobalChat();
    Step(2);
    EXPECT_EQ(chat->unreadPrivateChats, 0);
}

TEST_F(ChatTest, RepliesAreMarkedUntilTheyAreSeen)
{
    Open();
    const ChatProperties toMe{ { u"reply"_s, u"True"_s },
                               { u"r_clientId"_s, VexaNetworkChat::ChatPlayerId() } };
    SaraSays(u"Yes"_s, toMe);
    SaraSays(u"No"_s, toMe);
    ExpectTexts(u"Yes|No"_s);
    Step(30);
    EXPECT_EQ(chat->unseenReplies, 0); // he is looking at them
    EXPECT_TRUE(Preferences::Text(u"visited_replies"_s).contains(chat->ListOnShow().At(0).messageId));

    chat->isChatActive = false;
    Panels::instance->ClosePanel(chats->chatPage);
    Step(3);
    SaraSays(u"Perhaps"_s, toMe);
    ExpectTexts(u"Yes|No|Perhaps"_s);
    EXPECT_EQ(chat->unseenReplies, 1);
    EXPECT_EQ(chat->NextReply(), chat->ListOnShow().At(2).messageId);
    chats->OpenGlobalChat();
    Step(30);
    EXPECT_EQ(chat->unseenReplies, 0);
}

TEST_F(ChatTest, LinksInMessagesCanBeTapped)
{
    const QString full = u"https://example.org/a/long/way/to/the/"_s;
    const struct {
        QString text, markup;
    } cases[] = {
        { u"no address, 2 < 3"_s, u""_s },
        { u"file:///etc/passwd javascript://x"_s, u""_s },
        { u"see http://a.b/c?d=1, please"_s,
          u"see <link=http://a.b/c?d=1><color=#9FE8DC>http://a.b/c?d=1</color></link>, please"_s },
        { full + u"\nend"_s, u"<link=%1end><color=#9FE8DC>%1end</color></link>"_s.arg(full) },
        { full + u" \nend"_s, u"<link=%1><color=#9FE8DC>%1</color></link> \nend"_s.arg(full) },
        { u"<link=x>cinema://7"_s,
          u"<\u200Clink=x><link=cinema://7><color=#9FE8DC>cinema://7</color></link>"_s },
    };
    for (const auto &[text, markup] : cases)
        EXPECT_EQ(ChatObject::WithLinks(text), markup) << text.toStdString();
}

TEST_F(ChatTest, ABanNeedsAPlayer)
{
    Open();
    SaraSays(u"bad words"_s);
    ExpectTexts(u"bad words"_s);
    ChangeMine([](Server::Account &mine) { mine.administrator = true; });
    chat->isChatAdmin = true;
    server.TakeRequested();
    Write(u"ban this"_s);
    Settle();
    EXPECT_FALSE(server.TakeRequested().contains(u"ban_account"_s));
    EXPECT_EQ(chat->inputText.value(), u"ban this"_s);
}

TEST_F(ChatTest, AnInvalidMessageAffectsOnlyItsOwnRow)
{
    Open();
    for (const auto &[key, value] : ChatProperties{
             { u"xp_level"_s, u"many"_s }, { u"reply"_s, u"perhaps"_s }, { u"avatar"_s, u"99999999999"_s } })
        SaraSays(u"broken"_s, { { key, value } });
    SaraSays(QString(3000, u'x'),
             { { u"avatar"_s, u"-5"_s }, { u"legendary_boarder"_s, u"9000"_s }, { u"reaction"_s, u"77"_s } });
    SaraSays(u"<b>fine</b>\u202E\u0000"_s, { { u"NickName"_s, u"<color=red>x"_s },
                                             { u"derizav_message_type"_s, u"Url"_s },
                                             { u"derizav_message_payload"_s, u"file:///etc/passwd"_s } });
    SaraSays(QString(3900, u'\n') + u"wall"_s, { { u"NickName"_s, QString(9000, u'n') } });
    SaraSays(u"end"_s, { { u"voice_id"_s, u"7"_s }, { u"voice_duration"_s, u"12.7"_s } });
    EXPECT_TRUE(WaitUntil([&] { return Texts().endsWith(u"|end"_s); }));
    EXPECT_EQ(chat->ListOnShow().Size(), 4);
    EXPECT_EQ(chat->ListOnShow().At(3).property.voiceDuration, 12);
    EXPECT_EQ(chat->ListOnShow().At(2).text, u"\n\nwall"_s);
    EXPECT_LE(chat->ListOnShow().At(0).text.size(), 1201);
    Step(30);
    chat->OnClickDeriZavBtn(chat->ListOnShow().At(1).messageId); // has no game to open
}

TEST_F(ChatTest, GoingBackFromTheShopLeadsToTheChat)
{
    Open();
    DeriZavUtil::Follow(DeriZavMessageType::Shop, u"{\"1\":1}"_s);
    const auto shop = ShopPanel::instance->page;
    ASSERT_TRUE(shop->ActiveSelf());
    Step(3);
    QMetaObject::invokeMethod(&*shop->Screen(), "backAsked");
    Step(3);
    EXPECT_TRUE(chats->chatPage->ActiveSelf());
}

TEST_F(ChatTest, OnlyFriendsCanBeAnsweredPrivately)
{
    Open();
    SaraSays(u"Who is in?"_s);
    ExpectTexts(u"Who is in?"_s);
    const auto options = MessageOptions::instance;
    const auto choose = [&](auto what) {
        chat->OpenOptions(chat->ListOnShow().At(0).messageId);
        ((*options).*what)();
    };
    choose(&MessageOptions::PrivateChat);
    EXPECT_FALSE(chat->replyFlag);
    chat->isChatAdmin = true; // administrators may answer anybody
    choose(&MessageOptions::PrivateChat);
    EXPECT_TRUE(chat->privateFlag);
    EXPECT_EQ(chat->tab, Chat::Private);
    Write(u"Me"_s);
    ExpectTexts(u"Me"_s, GlobalChatType::Private);

    chat->isChatAdmin = false;
    Ask(OutgoingPacketActions::SendPrivateMessage,
        PrivateMessage{
            .ReceiverId = VexaNetworkChat::ChatPlayerId(), .Message = u"psst"_s, .Properties = Looks() });
    ExpectTexts(u"Me|psst"_s, GlobalChatType::Private);
    chat->OpenOptions(chat->ListOnShow().At(1).messageId);
    options->Replay();
    EXPECT_FALSE(chat->replyFlag);

    chat->OpenTab(Chat::Public);
    const QString rude = chat->ListOnShow().At(0).messageId;
    chat->OpenOptions(rude);
    chat->RemovedByAdmin(GlobalChatType::Public, rude); // while its options are open
    options->Replay();
    EXPECT_FALSE(chat->replyFlag) << "a removed message can't be quoted";
}

TEST_F(ChatTest, SwearWordsArentSent)
{
    Open();
    Write(u"تو بی شعور هستی"_s);
    EXPECT_EQ(chat->inputText.value(), u""_s);
    Write(u"push it!"_s);
    ExpectTexts(u"push it!"_s);
}

TEST_F(ChatTest, AnAdministratorCanPinTheMostExpensiveSouvenirs)
{
    Open();
    ChangeMine([](Server::Account &mine) { mine.administrator = true; });
    chat->isChatAdmin = true;
    chats->chatAdmins = { VexaNetworkChat::ChatPlayerId() };
    Write(u"pin souvenir"_s);
    const auto pins = PinHelper::instance;
    ASSERT_TRUE(WaitUntil([&] { return pins->pictures.value().size() == 4; }));
    EXPECT_EQ(pins->titleEn.value(), u"New souvenirs"_s);
    Write(u"unpin"_s);
    EXPECT_TRUE(WaitUntil([&] { return pins->count == 0; }));
}

TEST_F(ChatTest, APinnedPollIsShownInFullBeforeVoting)
{
    Open();
    Server::Database::Run("INSERT INTO pins VALUES (4, '', '')");
    const QString question = u"Shall the winners of the last season begin the next one a level higher?"_s;
    const auto pins = PinHelper::instance;
    pins->SetPinData(
        PinData::Of(PinType::Vote, PinVoteData{ u"Sara"_s, question, VerificationType::None, {} }));
    ASSERT_TRUE(WaitUntil([&] { return !pins->isLoading; }));
    pins->Next();
    const auto panel = VotingPanelUIHelper::Instance;
    EXPECT_EQ(panel->question.value(), question);
    panel->OnClickDisLike();
    EXPECT_TRUE(WaitUntil([&] { return pins->rejected == 1; }));
    Pass(3);
    EXPECT_FALSE(panel->IsOpen());
    pins->Next();
    panel->OnClickLike();
    Settle();
    EXPECT_TRUE(panel->IsOpen()) << "it opens again after the vote";
    EXPECT_EQ(pins->votes, 1);
}

TEST(ChatLinesTest, ForeignWordsKeepTheirSpaces)
{
    const QString hello = Fa::faConvert(u"سلام"_s), me = Fa::faConvert(u"من"_s);
    EXPECT_EQ(ChatUtitl::InDisplayOrder(u"سلام Babak: من 👍"_s), u"👍 "_s + me + u" :Babak "_s + hello);
    EXPECT_EQ(ChatUtitl::InDisplayOrder(u"سلام: من\nWho is in?"_s), me + u" :"_s + hello + u"\nWho is in?"_s);
}

TEST(ChatLinesTest, BreakAtSpacesNearTheEndOrWhereTheyAreFull)
{
    const auto broken = [](const char *text) {
        return ChatUtitl::AddBreakPoints(QString::fromUtf8(text), 5, 4,
                                         [](const QString &line) { return float(line.size()); })
            .replace(u'\n', u'/')
            .toStdString();
    };
    EXPECT_EQ(broken(""), "");
    EXPECT_EQ(broken("short"), "short");
    EXPECT_EQ(broken("abcdefghijklmn"), "abcdef/ghijkl/mn");
    EXPECT_EQ(broken("abcd efghij"), "abcd/ efghi/j");
    EXPECT_EQ(broken("a bcdefghi"), "a bcde/fghi");
    EXPECT_EQ(broken("😀😀😀😀"), "😀😀😀/😀");
}
