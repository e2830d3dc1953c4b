#include "MessageList.h"

#include "net/services/chat/ChatMessages.h"

bool MessageList::Add(MessageData message)
{
    if (Has(message.messageId) || unwanted.contains(message.messageId))
        return false;
    // Nearly all messages are newer than the last one.
    auto place = messages.end();
    while (place != messages.begin() && std::prev(place)->createAt > message.createAt)
        --place;
    if (place == messages.begin() && Size() == MaxMessages)
        return false;
    ids.insert(message.messageId);
    messages.insert(place, std::move(message));
    if (Size() > MaxMessages) {
        ids.remove(messages.front().messageId);
        messages.pop_front();
    }
    return true;
}

bool MessageList::Remove(const QString &messageId)
{
    if (!ids.remove(messageId))
        return false;
    unwanted.insert(messageId);
    std::erase_if(messages, [&](const MessageData &each) { return each.messageId == messageId; });
    return true;
}

bool MessageList::RemoveMissing(const std::vector<VexaNetworkChatPlexo::ChannelMessage> &history)
{
    if (history.empty())
        return false;
    QSet<QString> there;
    for (const auto &message : history)
        there.insert(message.MessageId);
    return std::erase_if(messages, [&](const MessageData &each) {
               return each.channelName == history.front().ChannelName &&
                      each.createAt >= history.front().CreateAt && !there.contains(each.messageId) &&
                      ids.remove(each.messageId);
           }) > 0;
}

void MessageList::Clear()
{
    messages.clear();
    ids.clear();
}

MessageData *MessageList::Find(const QString &messageId)
{
    const int index = IndexOf(messageId);
    return index < 0 ? nullptr : &At(index);
}

int MessageList::IndexOf(const QString &messageId) const
{
    if (!Has(messageId))
        return -1;
    return int(std::ranges::find(messages, messageId, &MessageData::messageId) - messages.begin());
}
