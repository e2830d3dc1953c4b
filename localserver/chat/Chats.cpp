#include "Chats.h"

#include "Channels.h"
#include "localserver/Accounts.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Times.h"
#include "localserver/api/Bans.h"
#include "localserver/api/Blocks.h"
#include "localserver/api/Friends.h"
#include "localserver/api/RealTime.h"
#include "localserver/api/Subscriptions.h"
#include "net/connection/records/PacketsConverterUtil.h"
#include "platform/Clock.h"

#include <ranges>

using namespace Qt::StringLiterals;
using namespace Server;
using namespace VNRPlexoConnection;

namespace {

constexpr int MaxChannels = 100;               // per request
constexpr int MaxHistory = 1500;               // messages per answer: the client rejects longer lists
constexpr qsizetype MaxAnswerLength = 1 << 20; // bytes: clients with much more unread data are disconnected
constexpr int MaxMessageLength = 4000;         // characters
constexpr qsizetype MaxProperties = 64, MaxPropertiesLength = 32'000;
constexpr int MaxLifetime = 3 * 24 * 60;     // minutes
constexpr int Period = 10, MaxMessages = 30; // seconds, and how many messages a player may send in them
constexpr int MaxRequests = 200;             // requests of any kind in the same time
constexpr int Missed = 1, MaybeMissed = 2;   // private messages: not sent, or not confirmed

const Tables tables("chat",
                    { "CREATE TABLE channel_messages (id INTEGER PRIMARY KEY AUTOINCREMENT, channel TEXT, "
                      "sender TEXT, message TEXT, properties JSON, ttl INTEGER, created INTEGER, "
                      "edited INTEGER, ends INTEGER)",
                      "CREATE INDEX messages_of_channel ON channel_messages (channel, id)",
                      "CREATE INDEX ends_of_channel_messages ON channel_messages (ends)",
                      "CREATE TABLE private_messages (id INTEGER PRIMARY KEY AUTOINCREMENT, sender TEXT, "
                      "receiver TEXT, message TEXT, properties JSON, ttl INTEGER, created INTEGER, "
                      "edited INTEGER, ends INTEGER, missed INTEGER)",
                      "CREATE INDEX messages_of_talk ON private_messages (sender, receiver, id)",
                      "CREATE INDEX ends_of_private_messages ON private_messages (ends)",
                      "CREATE INDEX missed_messages ON private_messages (receiver, missed)",
                      // Whether the sender may not have received his own message back.
                      "ALTER TABLE private_messages ADD COLUMN unconfirmed INTEGER DEFAULT 0",
                      "CREATE INDEX unconfirmed_messages ON private_messages (sender, unconfirmed)" });

const RealTime chat("chat", []() -> std::unique_ptr<EdgeServer> { return std::make_unique<Chats>(); });

// The messages as rows of their tables.
struct ChannelRow : ChannelMessage {
    void Fields(FieldList &list)
    {
        list("id", MessageId)("channel", ChannelName)("sender", SenderId)("message", Message);
        list("properties", Properties)("ttl", Ttl)("created", CreateAt)("edited", EditedAt);
    }
};

struct PrivateRow : PrivateMessage {
    void Fields(FieldList &list)
    {
        list("id", MessageId)("sender", SenderId)("receiver", ReceiverId)("message", Message);
        list("properties", Properties)("ttl", Ttl)("created", CreateAt)("edited", EditedAt);
    }
};

const Listener<ChannelLeft> left([](const ChannelLeft &now) {
    if (Chats::server)
        Chats::server->KickFrom(now.channel, now.player);
});

// Removes what only the game itself may send, such as buttons, and corrects the sender's badge.
void DropForged(const QString &sender, TextMap &properties)
{
    if (!properties)
        return;
    const Subscription badge = Subscription::Of(sender, u"verification"_s);
    std::erase_if(*properties, [](const auto &each) { return each.first.startsWith(u"derizav_"_s); });
    for (auto &[name, value] : *properties) {
        if (name == u"verification_type"_s && !IsChatAdmin(sender)) // a pin keeps its author's badge
            value = QString::number(badge.Days() ? badge.type : 0);
    }
}

// What is needed to decide whether a message fits, without reading all of it.
struct MessageSize {
    qint64 id = 0;
    QString sender;
    qint64 size = 0; // in bytes, about as it is sent

    void Fields(FieldList &list) { list("id", id)("sender", sender)("size", size); }
};

// Returns the latest messages up to the size limit, oldest first. If they don't all fit, nobody's messages
// may fill more than half of it, so that one player can't push out the others. The rest isn't even loaded:
// parsing megabytes for each request would block the server for everybody.
template <class Message, class Row, class... Values>
std::vector<Nullable<Message>> LatestMessages(const QByteArray &table, const char *condition, int most,
                                              qsizetype room, const Values &...values)
{
    auto sizes = Database::All<MessageSize>("SELECT id, sender, 100 + length(CAST(message AS BLOB)) + "
                                            "ifnull(length(CAST(properties AS BLOB)), 0) AS size FROM " +
                                                table + " WHERE " + condition + " ORDER BY id DESC LIMIT ?",
                                            values..., most);
    qsizetype all = 0;
    for (const MessageSize &each : sizes)
        all += each.size;
    const qsizetype share = all > room ? room / 2 : room;
    std::map<QString, qsizetype> said;
    std::erase_if(sizes, [&](const MessageSize &each) {
        return (said[each.sender] += each.size) > share || (room -= each.size) < 0;
    });
    std::vector<Nullable<Message>> messages;
    for (const MessageSize &each : sizes | std::views::reverse)
        messages.push_back(*Database::One<Row>("SELECT * FROM " + table + " WHERE id = ?", each.id));
    return messages;
}

bool IsFit(const QString &message, const TextMap &properties)
{
    if (message.isEmpty() || message.size() > MaxMessageLength)
        return false;
    if (!properties)
        return true;
    qsizetype size = 0;
    for (const auto &[key, value] : *properties)
        size += key.size() + value.size();
    return size <= MaxPropertiesLength && qsizetype(properties->size()) <= MaxProperties;
}

// Sets the fields that the server decides. The id comes from the table.
template <class Message>
qint64 Stamp(Message &message, const QString &sender)
{
    const qint64 now = Clock::Milliseconds();
    message.SenderId = sender;
    message.Ttl = std::clamp(message.Ttl, 1, MaxLifetime);
    message.CreateAt = QString::number(now);
    message.EditedAt = QString();
    return now + message.Ttl * 60'000ll;
}

QString LastId()
{
    return QString::number(*Database::One<qint64>("SELECT last_insert_rowid()"));
}

}

template <class Record>
void Chats::Respond(const QString &playerId, const Packet &request, const Record &record)
{
    SendTo(playerId,
           { .Action = request.Action, .SendType = SendType::Reliable, .Payload = ToMessagePack(record) });
}

template <class Record>
void Chats::SendToChannel(const QString &channel, const Packet &request, const Record &record)
{
    const Packet packet{ .Action = request.Action,
                         .SendType = SendType::Reliable,
                         .Payload = ToMessagePack(record) };
    for (const QString &player : channels[channel])
        SendTo(player, packet);
}

// Sends the change to both players of a private conversation.
template <class Record>
void Chats::SendToBoth(const QString &one, const QString &other, const Packet &request, const Record &record)
{
    Respond(one, request, record);
    if (other != one)
        Respond(other, request, record);
}

void Chats::Handle(const QString &playerId, const Packet &packet)
{
    using enum OutgoingPacketActions;
    static const std::map<OutgoingPacketActions, void (Chats::*)(const QString &, const Packet &)> jobs{
        { SubscribeTextChannel, &Chats::Subscribe },
        { UnSubscribeTextChannel, &Chats::Unsubscribe },
        { PublishMessage, &Chats::Publish },
        { SendPrivateMessage, &Chats::SendPrivate },
        { RemoveChannelMessage, &Chats::RemoveFromChannel },
        { RemovePrivateMessage, &Chats::RemovePrivate },
        { PrivateMessageReceivers, &Chats::Receivers },
        { PrivateMessageHistory, &Chats::PrivateHistory },
        { UpdateChannelMessage, &Chats::UpdateInChannel },
        { UpdatePrivateMessage, &Chats::UpdatePrivate },
        { CountChannelSubscribers, &Chats::Count },
    };
    const auto job = jobs.find(packet.Action);
    if (job == jobs.end() || AsksTooMuch(playerId))
        return;
    try {
        Database::AllOrNothing([&] { (this->*job->second)(playerId, packet); });
    } catch (const std::exception &failure) {
        qWarning("chat: %s", failure.what());
    }
}

void Chats::Subscribe(const QString &player, const Packet &request)
{
    const auto wish = PacketsConverterUtil::PayloadOf<ChatSubscribeRequest>(request);
    if (!wish || !wish->ChannelNames || wish->ChannelNames->size() > MaxChannels)
        return;
    std::set<QString> names(wish->ChannelNames->begin(), wish->ChannelNames->end());
    std::erase_if(names, [&](const QString &name) { return !ChannelRights::Of(player, name).reads; });
    SubscribeResponse reply{ std::vector<QString>(), std::vector<Nullable<ChannelMessage>>() };
    for (const QString &name : *wish->ChannelNames) {
        if (!names.erase(name))
            continue;
        channels[name].insert(player);
        reply.ChannelNamesSubscribed->push_back(name);
        const int shares = int(wish->ChannelNames->size());
        const auto last = LatestMessages<ChannelMessage, ChannelRow>(
            "channel_messages", "channel = ? AND ends > ?",
            std::clamp(wish->MessagesFromHistory, 0, MaxHistory / shares), MaxAnswerLength / shares, name,
            Clock::Milliseconds());
        reply.MessagesFromHistory->insert(reply.MessagesFromHistory->end(), last.begin(), last.end());
    }
    Respond(player, request, reply);
    SendMissed(player);
}

// Private messages that were sent while the player was away, and his own that didn't return to him.
void Chats::SendMissed(const QString &player)
{
    const auto missed = LatestMessages<PrivateMessage, PrivateRow>(
        "private_messages", "((receiver = ?1 AND missed) OR (sender = ?1 AND unconfirmed)) AND ends > ?2",
        MaxHistory, MaxAnswerLength, player, Clock::Milliseconds());
    if (missed.empty())
        return;
    for (const auto &message : missed) {
        told[player] = Mark(player);
        Respond(player, { .Action = OutgoingPacketActions::SendPrivateMessage }, *message);
    }
    Database::Run("UPDATE private_messages SET missed = ? WHERE receiver = ? AND missed", MaybeMissed,
                  player);
}

// On a slow network, private messages can still be on their way when the player's next pings arrive.
void Chats::OnReceived(const QString &playerId, int marker)
{
    const auto unconfirmed = told.find(playerId);
    if (unconfirmed == told.end() || marker < unconfirmed->second)
        return;
    told.erase(unconfirmed);
    Database::Run("UPDATE private_messages SET missed = 0 WHERE receiver = ? AND missed = ?", playerId,
                  MaybeMissed);
    Database::Run("UPDATE private_messages SET unconfirmed = 0 WHERE sender = ? AND unconfirmed", playerId);
}

void Chats::Unsubscribe(const QString &player, const Packet &request)
{
    const auto wish = PacketsConverterUtil::PayloadOf<ChatUnSubscribeRequest>(request);
    if (!wish || !wish->ChannelNames || wish->ChannelNames->size() > MaxChannels)
        return;
    for (const QString &name : *wish->ChannelNames) {
        if (const auto channel = channels.find(name); channel != channels.end())
            channel->second.erase(player);
    }
    Respond(player, request, *wish);
}

void Chats::Publish(const QString &player, const Packet &request)
{
    auto message = PacketsConverterUtil::PayloadOf<ChannelMessage>(request);
    if (!message || IsTooQuick(player) || !ChannelRights::Of(player, message->ChannelName).writes)
        return;
    DropForged(player, message->Properties);
    Publish(player, *message);
}

void Chats::Publish(const QString &sender, ChannelMessage message)
{
    if (!IsFit(message.Message, message.Properties))
        return;
    const qint64 ends = Stamp(message, sender);
    Database::Run("INSERT INTO channel_messages (channel, sender, message, properties, ttl, created, ends) "
                  "VALUES (?, ?, ?, ?, ?, ?, ?)",
                  message.ChannelName, sender, message.Message, message.Properties, message.Ttl,
                  message.CreateAt.toLongLong(), ends);
    message.MessageId = LastId();
    // Deletes what the history no longer shows, except the game's announcements: today's would be published
    // again.
    Database::Run("DELETE FROM channel_messages WHERE channel = ? AND sender != '' AND id <="
                  " (SELECT id FROM channel_messages WHERE channel = ? ORDER BY id DESC LIMIT 1 OFFSET ?)",
                  message.ChannelName, message.ChannelName, MaxHistory);
    SendToChannel(message.ChannelName, { .Action = OutgoingPacketActions::PublishMessage }, message);
}

void Chats::SendPrivate(const QString &player, const Packet &request)
{
    auto message = PacketsConverterUtil::PayloadOf<PrivateMessage>(request);
    if (!message || IsTooQuick(player) || !IsFit(message->Message, message->Properties) ||
        Restriction::Of(player).IsFromChat())
        return;
    // Only friends and administrators can write: a stranger couldn't answer, and a deleted account never
    // reads.
    if (!Friends::Are(player, message->ReceiverId) && !IsChatAdmin(player))
        return;
    DropForged(player, message->Properties);
    const qint64 ends = Stamp(*message, player);
    if (Blocks::Has(message->ReceiverId, player)) { // the sender mustn't notice that he is blocked
        message->MessageId = message->CreateAt;
        return Respond(player, request, *message);
    }
    const bool isThere = Has(message->ReceiverId);
    Database::Run("INSERT INTO private_messages (sender, receiver, message, properties, ttl, created, ends, "
                  "missed, unconfirmed) VALUES (?, ?, ?, ?, ?, ?, ?, ?, 1)",
                  player, message->ReceiverId, message->Message, message->Properties, message->Ttl,
                  message->CreateAt.toLongLong(), ends, isThere ? MaybeMissed : Missed);
    message->MessageId = LastId();
    Database::Run("DELETE FROM private_messages WHERE sender = ? AND receiver = ? AND id <= (SELECT id FROM"
                  " private_messages WHERE sender = ? AND receiver = ? ORDER BY id DESC LIMIT 1 OFFSET ?)",
                  player, message->ReceiverId, player, message->ReceiverId, MaxHistory);
    told[player] = Mark(player);
    if (isThere)
        told[message->ReceiverId] = Mark(message->ReceiverId);
    SendToBoth(player, message->ReceiverId, request, *message);
}

void Chats::RemoveFromChannel(const QString &player, const Packet &request)
{
    const auto wish = PacketsConverterUtil::PayloadOf<RemoveChannelMessageRequest>(request);
    if (!wish)
        return;
    const bool removesAll = ChannelRights::Of(player, wish->ChannelName).removes;
    if (Database::Run("DELETE FROM channel_messages WHERE id = ? AND channel = ? AND (? OR sender = ?)",
                      wish->MessageId, wish->ChannelName, removesAll, player))
        SendToChannel(wish->ChannelName, request, *wish);
}

void Chats::RemovePrivate(const QString &player, const Packet &request)
{
    const auto wish = PacketsConverterUtil::PayloadOf<RemovePrivateMessageRequest>(request);
    if (wish && Database::Run("DELETE FROM private_messages WHERE id = ? AND receiver = ? AND sender = ?",
                              wish->MessageId, wish->ReceiverId, player))
        SendToBoth(player, wish->ReceiverId, request, *wish);
}

void Chats::Receivers(const QString &player, const Packet &request)
{
    Respond(player, request,
            PrivateMessageReceiverResponse{ Database::All<QString>(
                "SELECT DISTINCT receiver FROM private_messages WHERE sender = ? AND ends > ?", player,
                Clock::Milliseconds()) });
}

void Chats::PrivateHistory(const QString &player, const Packet &request)
{
    const auto wish = PacketsConverterUtil::PayloadOf<PrivateMessageHistoryRequest>(request);
    if (!wish)
        return;
    const auto last = LatestMessages<PrivateMessage, PrivateRow>(
        "private_messages", "((sender = ? AND receiver = ?) OR (sender = ? AND receiver = ?)) AND ends > ?",
        std::clamp(wish->Count, 0, MaxHistory), MaxAnswerLength, player, wish->ReceiverId, wish->ReceiverId,
        player, Clock::Milliseconds());
    Respond(player, request, PrivateMessageHistoryResponse{ wish->ReceiverId, last });
}

void Chats::UpdateInChannel(const QString &player, const Packet &request)
{
    auto wish = PacketsConverterUtil::PayloadOf<UpdateChannelMessageRequest>(request);
    if (!wish || IsTooQuick(player) || !IsFit(wish->Message, wish->Properties))
        return;
    DropForged(player, wish->Properties);
    if (!ChannelRights::Of(player, wish->ChannelName).writes ||
        !Database::Run("UPDATE channel_messages SET message = ?, properties = ?, edited = ? "
                       "WHERE id = ? AND channel = ? AND sender = ?",
                       wish->Message, wish->Properties, Clock::Milliseconds(), wish->MessageId,
                       wish->ChannelName, player))
        return;
    const ChannelMessage changed =
        *Database::One<ChannelRow>("SELECT * FROM channel_messages WHERE id = ?", wish->MessageId);
    SendToChannel(wish->ChannelName, request, changed);
}

void Chats::UpdatePrivate(const QString &player, const Packet &request)
{
    auto wish = PacketsConverterUtil::PayloadOf<UpdatePrivateMessageRequest>(request);
    if (!wish || IsTooQuick(player) || !IsFit(wish->Message, wish->Properties))
        return;
    DropForged(player, wish->Properties);
    if (Restriction::Of(player).IsFromChat() || !Friends::Are(player, wish->ReceiverId) ||
        Blocks::Has(wish->ReceiverId, player) ||
        !Database::Run("UPDATE private_messages SET message = ?, properties = ?, edited = ? "
                       "WHERE id = ? AND receiver = ? AND sender = ?",
                       wish->Message, wish->Properties, Clock::Milliseconds(), wish->MessageId,
                       wish->ReceiverId, player))
        return;
    const PrivateMessage changed =
        *Database::One<PrivateRow>("SELECT * FROM private_messages WHERE id = ?", wish->MessageId);
    SendToBoth(player, wish->ReceiverId, request, changed);
}

void Chats::Count(const QString &player, const Packet &request)
{
    const auto wish = PacketsConverterUtil::PayloadOf<CountSubscribersRequest>(request);
    if (!wish)
        return;
    const auto channel = channels.find(wish->ChannelName);
    const int number = channel == channels.end() ? 0 : int(channel->second.size());
    Respond(player, request, CountSubscribersResponse{ wish->ChannelName, int(channels.size()), number });
}

// Far above what the client allows its player.
bool Chats::IsTooQuick(const QString &player)
{
    return ++said[player] > MaxMessages && !IsChatAdmin(player);
}

bool Chats::AsksTooMuch(const QString &player)
{
    return ++asked[player] > MaxRequests && !IsChatAdmin(player);
}

void Chats::KickFrom(const QString &channel, const QString &player)
{
    if (const auto found = channels.find(channel); found != channels.end())
        found->second.erase(player);
}

void Chats::Update()
{
    if (++seconds % Period)
        return;
    said.clear();
    asked.clear();
    std::erase_if(channels, [](const auto &channel) { return channel.second.empty(); });
    const qint64 now = Clock::Milliseconds();
    Database::Run("DELETE FROM channel_messages WHERE ends < ?", now);
    Database::Run("DELETE FROM private_messages WHERE ends < ?", now);
    if (IsClockWrong())
        return;
    // Written while the clock was wrong: these would stay below all newer messages.
    const qint64 latest = now + 2 * MaxLifetime * 60'000ll;
    Database::Run("DELETE FROM channel_messages WHERE ends > ?", latest);
    Database::Run("DELETE FROM private_messages WHERE ends > ?", latest);
}

void Chats::Leave(const QString &playerId)
{
    told.erase(playerId);
    for (auto &[name, players] : channels)
        players.erase(playerId);
}
