#include "MessageList.h"

bool MessageList::Add(MessageData message)
{
    if (Has(message.messageId))
        return false;
    ids.insert(message.messageId);
    // Nearly all are newer than the last one.
    auto place = messages.end();
    while (place != messages.begin() && std::prev(place)->createAt > message.createAt)
        --place;
    messages.insert(place, std::move(message));
    if (Size() > Most) {
        ids.remove(messages.front().messageId);
        messages.pop_front();
    }
    return true;
}

bool MessageList::Remove(const QString &messageId)
{
    ids.remove(messageId);
    return std::erase_if(messages, [&](const MessageData &each) { return each.messageId == messageId; }) > 0;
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
