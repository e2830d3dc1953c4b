#pragma once

#include "MessageData.h"

#include <QSet>

#include <deque>

// The messages of one chat in the order in which they were written, each of them once, and only the latest:
// what is older is gone from here as it is from the screen.
class MessageList {
public:
    static constexpr int Most = 1000;

    bool Add(MessageData message);         // false when it is here already, or older than all that are kept
    bool Remove(const QString &messageId); // for good: it doesn't come again with the history
    // What a channel's history no longer has. It begins somewhere, which says nothing of what is older.
    bool RemoveMissing(const std::vector<VexaNetworkChatPlexo::ChannelMessage> &history);
    void Clear();

    bool Has(const QString &messageId) const { return ids.contains(messageId); }
    MessageData *Find(const QString &messageId); // null when there is none
    int IndexOf(const QString &messageId) const; // -1

    int Size() const { return int(messages.size()); }
    MessageData &At(int index) { return messages.at(size_t(index)); }
    auto begin() { return messages.begin(); }
    auto end() { return messages.end(); }

private:
    std::deque<MessageData> messages;
    QSet<QString> ids;
    QSet<QString> unwanted;
};
