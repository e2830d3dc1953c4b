#include "Chat.h"

#include "ChatManager.h"

#include "core/text/LanguageManager.h"
#include "net/services/chat/VexaNetworkChat.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;
using namespace VexaNetworkChatPlexo;

// What can't be read has no row.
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
    const GlobalChatType type = ChatManager::instance->IsChatTierChannel(message.ChannelName)
                                    ? GlobalChatType::Level
                                    : GlobalChatType::Public;
    if (!message.Properties || lists[type].Has(message.MessageId))
        return;
    if (ApplyAdminReceiveCommands(message, isHistory) && !ChatManager::instance->IsChatAdmin())
        return;
    const QString me = VexaNetworkChat::ChatPlayerId();
    if (!Take(type, isHistory, [&] { return MessageData(message, me); }) || isHistory || int(type) != tab)
        return;
    const MsgProperty &property = lists[type].Find(message.MessageId)->property;
    if (isChatActive && property.isReply && property.r_clientId == me && message.SenderId != me)
        AudioManager::instance->PlayAudioEffect(AudioManager::friendPrivateChatReceived);
}

// A talk with a friend shows what these two have written, wherever that was.
void Chat::RecieveMsg(const PrivateMessage &message)
{
    const QString me = VexaNetworkChat::ChatPlayerId();
    const bool isMine = message.SenderId == me;
    const QString other = isMine ? message.ReceiverId : message.SenderId;
    if (!message.Properties || (chatType == Friends && other != friendId.value()))
        return;
    if (Take(GlobalChatType::Private, false, [&] { return MessageData(message, me); }) && !isMine &&
        tab != Private)
        unreadPrivateChats = unreadPrivateChats + 1;
}

void Chat::ClearMessages(GlobalChatType type)
{
    lists[type].Clear();
    if (int(type) == tab)
        emit MessagesChanged();
}

// It stays in its place. Whoever has answered it quotes it no longer.
void Chat::RemovedByAdmin(GlobalChatType type, const QString &messageId)
{
    MessageData *removed = lists[type].Find(messageId);
    if (!removed)
        return;
    const QString notice = LanguageManager::Choose(u"Removed By Admin"_s, u"توسط ادمین پاک شد"_s);
    removed->isRemoved = true;
    removed->height = 0;
    for (MessageData &each : lists[type]) {
        if (each.property.r_messageId == messageId)
            each.property.r_msg = notice;
    }
    if (replyFlag && reply.messageId == messageId)
        msgReply = notice;
    if (int(type) == tab)
        emit MessagesChanged();
}

void Chat::Forget(const QString &messageId)
{
    for (auto &[type, list] : lists) {
        if (list.Remove(messageId) && int(type) == tab)
            emit MessagesChanged();
    }
}
