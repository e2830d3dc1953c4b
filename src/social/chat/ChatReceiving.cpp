#include "Chat.h"

#include "ChatManager.h"

#include "core/store/StoredRecord.h"
#include "core/text/LanguageManager.h"
#include "net/services/chat/VexaNetworkChat.h"
#include "platform/records/Record.h"
#include "platform/services/Preferences.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;
using namespace VexaNetworkChatPlexo;

namespace {

constexpr int LatestCommand = 60;  // seconds; older commands don't punish anybody
constexpr size_t MaxVisited = 500; // the oldest are no longer in the history
const QString Visited = u"visited_replies"_s;

std::vector<QString> VisitedReplies()
{
    return StoredRecord<std::vector<QString>>(Visited);
}

}

// Messages that can't be read aren't shown.
bool Chat::Take(GlobalChatType type, bool isHistory, const std::function<MessageData()> &read)
{
    try {
        MessageData message = read();
        message.isInitAnimRunBefore = isHistory;
        if (!lists[type].Add(std::move(message)))
            return false;
    } catch (const std::exception &failure) {
        qInfo("Chat: %s", failure.what());
        return false;
    }
    if (int(type) == tab)
        emit MessagesChanged();
    return true;
}

void Chat::RecieveMsg(const ChannelMessage &message, bool isHistory)
{
    const bool isTier = ChatManager::instance->IsChatTierChannel(message.ChannelName);
    const GlobalChatType type = isTier ? GlobalChatType::Level : GlobalChatType::Public;
    const QString me = VexaNetworkChat::ChatPlayerId();
    if (message.SenderId == me)
        OnOwnMessage(message.MessageId, message.Message);
    if (!message.Properties || lists[type].Has(message.MessageId))
        return;
    if (ApplyAdminReceiveCommands({ message.Message, message.SenderId, *message.Properties,
                                    isTier ? ChatConfigType::Tiers : ChatConfigType::Public, isHistory }) &&
        !ChatManager::instance->IsChatAdmin())
        return;
    if (!Take(type, isHistory, [&] { return MessageData(message, me); }))
        return;
    const MessageData &taken = *lists[type].Find(message.MessageId);
    if (taken.isMe || !taken.property.isReply || taken.property.r_clientId != me)
        return;
    NoteReply(type, taken);
    if (isChatActive && !isHistory && int(type) == tab)
        AudioManager::instance->PlayAudioEffect(AudioManager::friendPrivateChatReceived);
}

// The chat with a friend contains the private messages of both players, even those from other chats.
void Chat::RecieveMsg(const PrivateMessage &message)
{
    const QString me = VexaNetworkChat::ChatPlayerId();
    const bool isMine = message.SenderId == me;
    const QString other = isMine ? message.ReceiverId : message.SenderId;
    if (isMine)
        OnOwnMessage(message.MessageId, message.Message);
    if (!message.Properties || (chatType == Friends && other != friendId.value()))
        return;
    // Missed messages arrive like new ones, so their age decides whether a command still applies.
    const bool isOld = message.CreateAt.secsTo(VexaNetworkChat::LastServerTime()) > LatestCommand;
    if (ApplyAdminReceiveCommands(
            { message.Message, message.SenderId, *message.Properties, ChatConfigType::Private, isOld }) &&
        !ChatManager::instance->IsChatAdmin())
        return;
    if (Take(GlobalChatType::Private, false, [&] { return MessageData(message, me); }) && !isMine &&
        (tab != Private || !isChatActive))
        unreadPrivateChats = unreadPrivateChats + 1;
}

// --- replies to the player

void Chat::NoteReply(GlobalChatType type, const MessageData &message)
{
    if (std::ranges::count(VisitedReplies(), message.messageId))
        return;
    replies[type] += message.messageId;
    if (replies[type].size() > MessageList::MaxMessages)
        replies[type].removeFirst();
    unseenReplies = int(replies[GlobalChatType(tab.value())].size());
}

void Chat::VisitReply(const QString &messageId)
{
    QStringList &unseen = replies[GlobalChatType(tab.value())];
    if (!unseen.removeOne(messageId))
        return;
    unseenReplies = int(unseen.size());
    std::vector<QString> visited = VisitedReplies();
    visited.push_back(messageId);
    if (visited.size() > MaxVisited)
        visited.erase(visited.begin());
    Preferences::SetText(Visited, ToJson(visited));
}

// Some may have been removed with the oldest messages.
QString Chat::NextReply()
{
    QStringList &unseen = replies[GlobalChatType(tab.value())];
    unseen.removeIf([this](const QString &id) { return !ListOnShow().Has(id); });
    unseenReplies = int(unseen.size());
    return unseen.value(0);
}

void Chat::ClearMessages(GlobalChatType type)
{
    lists[type].Clear();
    replies[type].clear();
    NextReply();
    if (int(type) == tab)
        emit MessagesChanged();
}

// The message stays in the list without its text, which replies no longer quote either.
void Chat::RemovedByAdmin(GlobalChatType type, const QString &messageId)
{
    MessageData *removed = lists[type].Find(messageId);
    if (!removed)
        return;
    const QString notice = LanguageManager::Choose(u"Removed by an admin"_s, u"مدیر پاکش کرد"_s);
    removed->isRemoved = true;
    removed->heights = {};
    for (MessageData &each : lists[type]) {
        if (each.property.r_messageId == messageId)
            each.property.r_msg = notice;
    }
    if (replyFlag && reply.messageId == messageId)
        reply.message = msgReply = notice;
    if (int(type) == tab)
        emit MessagesChanged();
}

void Chat::ForgetMissing(GlobalChatType type, const std::vector<ChannelMessage> &history)
{
    if (lists[type].RemoveMissing(history) && int(type) == tab)
        emit MessagesChanged();
}

void Chat::Forget(const QString &messageId)
{
    for (auto &[type, list] : lists) {
        if (list.Remove(messageId) && int(type) == tab)
            emit MessagesChanged();
    }
}
