#include "social/chat/ChatFixture.h"

#include "net/connection/VexaNetworkException.h"
#include "net/services/chat/VexaNetworkChatSceneBehaviourCallbacks.h"

using namespace VexaNetworkChatPlexo;

namespace {

// Records the client's events.
class ChatHearer : public VexaNetworkChatSceneBehaviourCallbacks {
public:
    QString Take() { return std::exchange(heard, {}).join(u", "_s); }

protected:
    void OnConnected() override { heard += u"connected"_s; }
    void OnDisconnected() override { heard += u"disconnected"_s; }
    void OnSubscribeReceived(const std::vector<SubscribeChannelResult> &channels) override
    {
        for (const SubscribeChannelResult &channel : channels)
            heard += u"in %1: %2"_s.arg(channel.ChannelName).arg(channel.ChannelMessages.size());
    }
    void OnUnsubscribeReceived(const std::vector<QString> &channels) override
    {
        heard += u"out of "_s + channels.at(0);
    }
    void OnChannelMessageReceived(const ChannelMessage &message) override { Note(u""_s, message); }
    void OnChannelMessageUpdated(const ChannelMessage &message) override { Note(u"now "_s, message); }
    void OnChannelMessageRemoved(const QString &channel, const QString &) override
    {
        heard += u"less in "_s + channel;
    }
    void OnPrivateMessageReceived(const PrivateMessage &message) override { Note(u"only "_s, message); }
    void OnPrivateMessageUpdated(const PrivateMessage &message) override { Note(u"only now "_s, message); }
    void OnPrivateMessageRemoved(const QString &, const QString &) override { heard += u"less to one"_s; }
    void OnPrivateMessageReceiversReceived(const std::vector<QString> &receivers) override
    {
        heard += u"%1 receivers"_s.arg(receivers.size());
    }
    void OnPrivateMessageHistoryReceived(const QString &,
                                         const std::vector<PrivateMessage> &messages) override
    {
        heard += u"%1 before"_s.arg(messages.size());
    }
    void OnCountChannelSubscribersReceived(const QString &channel, int, int subscribers) override
    {
        heard += u"%1 in %2"_s.arg(subscribers).arg(channel);
    }

private:
    void Note(const QString &how, const auto &message)
    {
        last = message.MessageId;
        heard += how + message.Message + (message.EditedAt ? u" (changed)"_s : u""_s);
    }

public:
    QString last; // message
    QStringList heard;
};

class ChatClientTest : public ChatFixture {
protected:
    void ExpectHeard(const QString &what)
    {
        EXPECT_TRUE(WaitUntil([&] { return !hearer->heard.isEmpty(); }));
        Step(3);
        EXPECT_EQ(hearer->Take(), what);
    }

    Ref<ChatHearer> hearer;
};

TEST_F(ChatClientTest, ThrowsForInvalidArguments)
{
    using Chat = VexaNetworkChat;
    const std::vector<QString> none, hole{ u"a"_s, u""_s };
    const struct {
        std::function<void()> ask;
        const char *said;
    } cases[] = {
        { [&] { Chat::Subscribe(none, 5); }, "You Must Set channelNames" },
        { [&] { Chat::Subscribe(hole, 5); }, "One Of channelNames Is NullOrEmpty" },
        { [&] { Chat::Unsubscribe(hole); }, "One Of channelNames Is NullOrEmpty" },
        { [&] { Chat::PublishMessage({}, {}, 1, {}); }, "channelName Cant Be NullOrEmpty" },
        { [&] { Chat::PublishMessage(u"a"_s, {}, 1, {}); }, "Message Cant Be NullOrEmpty" },
        { [&] { Chat::SendPrivateMessage({}, u"x"_s, 1, {}); }, "targetId Cant Be NullOrEmpty" },
        { [&] { Chat::SendPrivateMessage(u"a"_s, {}, 1, {}); }, "message Cant Be NullOrEmpty" },
        { [&] { Chat::UpdateChannelMessage(u"a"_s, {}, u"x"_s, {}); }, "message Cant Be NullOrEmpty" },
        { [&] { Chat::UpdatePrivateMessage({}, u"1"_s, u"x"_s, {}); }, "receiverId Cant Be NullOrEmpty" },
        { [&] { Chat::RemoveChannelMessage({}, u"1"_s); }, "channelName Cant Be NullOrEmpty" },
        { [&] { Chat::RemovePrivateMessage(u"a"_s, {}); }, "message Cant Be NullOrEmpty" },
        { [&] { Chat::GetClientPrivateMessageHistory({}, 1); }, "clientId Cant Be NullOrEmpty" },
        { [&] { Chat::GetClientPrivateMessageHistory(u"a"_s, 0); }, "Invalid messageFromHistory Value" },
    };
    const auto answer = [](const auto &ask) -> std::string {
        try {
            ask();
            return "sent";
        } catch (const VNRPlexoConnection::VexaNetworkException &refusal) {
            return refusal.what();
        }
    };
    for (const auto &[ask, said] : cases)
        EXPECT_TRUE(answer(ask).starts_with("You Must Connect Before ")) << answer(ask);
    Open();
    for (const auto &[ask, said] : cases)
        EXPECT_EQ(answer(ask), said);
    EXPECT_EQ(answer([] { Chat::CountSubscribers({}); }), "sent");
}

TEST_F(ChatClientTest, ReportsEachAnswer)
{
    using Chat = VexaNetworkChat;
    Open();
    hearer = Add<ChatHearer>();
    const QString sara = this->sara->session->PlayerId, global = u"Global"_s;
    Chat::Unsubscribe({ global });
    ExpectHeard(u"out of Global"_s);
    EXPECT_EQ(std::ranges::count(Chat::SubscribedChannels, global), 0);
    SaraSays(u"one"_s);
    ASSERT_TRUE(WaitUntil([&] {
        return bool(
            this->sara->Last<VNRPlexoConnection::ChannelMessage>(OutgoingPacketActions::PublishMessage));
    }));
    Chat::Subscribe({ global, u"somebody's"_s }, 5);
    ExpectHeard(u"in Global: 1"_s);
    EXPECT_EQ(std::ranges::count(Chat::SubscribedChannels, global), 1);
    Chat::CountSubscribers(global);
    ExpectHeard(u"2 in Global"_s);

    Chat::PublishMessage(global, u"two"_s, 5, Looks());
    ExpectHeard(u"two"_s);
    Chat::UpdateChannelMessage(global, hearer->last, u"three"_s, Looks());
    ExpectHeard(u"now three (changed)"_s);
    Chat::RemoveChannelMessage(global, hearer->last);
    ExpectHeard(u"less in Global"_s);

    Chat::SendPrivateMessage(sara, u"four"_s, 5, Looks());
    ExpectHeard(u"only four"_s);
    Chat::GetPrivateMessageReceivers();
    ExpectHeard(u"1 receivers"_s);
    Chat::GetClientPrivateMessageHistory(sara, 5);
    ExpectHeard(u"1 before"_s);
    Chat::UpdatePrivateMessage(sara, hearer->last, u"five"_s, Looks());
    ExpectHeard(u"only now five (changed)"_s);
    Chat::RemovePrivateMessage(sara, hearer->last);
    ExpectHeard(u"less to one"_s);

    QString error;
    Chat::Connect(u"again"_s, {}, [&](const QString &why) { error = why; });
    EXPECT_EQ(error, u"You Must Disconnect Before Connect Again"_s);
    EXPECT_TRUE(Chat::CanChat());
    EXPECT_TRUE(Chat::Disconnect() && Chat::Disconnect());
    EXPECT_EQ(hearer->Take(), u"disconnected"_s);
    EXPECT_TRUE(Chat::SubscribedChannels.empty());
    EXPECT_FALSE(Chat::IsInitialized());
}

}
