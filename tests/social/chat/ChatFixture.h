#pragma once

#include "ChatLooks.h"
#include "OnlineTest.h"

#include "localserver/chat/Chats.h"
#include "net/services/chat/VexaNetworkChat.h"
#include "social/chat/Chat.h"
#include "social/chat/ChatManager.h"

using namespace Qt::StringLiterals;
using VNRPlexoConnection::OutgoingPacketActions;

// The player's game in the public chat with "sara", a friend with a connection of her own.
class ChatFixture : public OnlineTest {
protected:
    ChatFixture()
    {
        Start();
        chats = ChatManager::instance;
        chat = chats->globalChat;
        for (const ChatConfigType kind :
             { ChatConfigType::Public, ChatConfigType::Tiers, ChatConfigType::Private })
            chats->chatConfigs.push_back({ kind, ChatVisibility::Normal });
    }
    void Open()
    {
        chats->OpenGlobalChat();
        ASSERT_TRUE(WaitUntil([] { return !VexaNetworkChat::SubscribedChannels.empty(); }));
        Server::Account friendly;
        friendly.id = friendly.device = u"sara"_s;
        Server::Accounts::Save(friendly);
        Server::Database::Run("INSERT INTO friends VALUES ('sara', ?1, 0, 1), (?1, 'sara', 0, 1)", Mine().id);
        sara = std::make_unique<SessionPlayer>(
            VNRPlexoConnection::ConnectionProtocol::WebSocket,
            Chats::server->PortOf(VNRPlexoConnection::ConnectionProtocol::WebSocket), u"sara"_s);
        ASSERT_TRUE(WaitUntil([&] { return sara->IsConnected(); }));
        Ask(OutgoingPacketActions::SubscribeTextChannel,
            VNRPlexoConnection::ChatSubscribeRequest{ std::vector{ u"Global"_s }, 10 });
        ASSERT_TRUE(WaitUntil([&] {
            return !sara->All<VNRPlexoConnection::SubscribeResponse>(
                            OutgoingPacketActions::SubscribeTextChannel)
                        .empty();
        }));
    }

    template <class Request>
    void Ask(OutgoingPacketActions action, const Request &request)
    {
        EXPECT_TRUE(sara->session->SendOp(action, request, VNRPlexoConnection::SendType::Reliable));
    }

    static ChatProperties Looks(const ChatProperties &others = {})
    {
        return ChatLooks(u"سارا"_s, 7, 3, others);
    }

    void SaraSays(const QString &text, const ChatProperties &others = {})
    {
        Ask(OutgoingPacketActions::PublishMessage,
            VNRPlexoConnection::ChannelMessage{
                .ChannelName = u"Global"_s, .Message = text, .Properties = Looks(others), .Ttl = 60 });
    }

    // The texts of a list.
    QString Texts(GlobalChatType type = GlobalChatType::Public)
    {
        QStringList texts;
        for (const MessageData &message : chat->GetMessageData(type))
            texts += message.text;
        return texts.join(u'|');
    }

    void ExpectTexts(const QString &texts, GlobalChatType type = GlobalChatType::Public)
    {
        EXPECT_TRUE(WaitUntil([&] { return Texts(type) == texts; })) << Texts(type).toStdString();
    }

    void Write(const QString &text)
    {
        chat->inputText = text;
        chat->SendMsg();
    }

    Ref<ChatManager> chats;
    Ref<Chat> chat;
    std::unique_ptr<SessionPlayer> sara;
};
