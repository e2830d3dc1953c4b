#pragma once

#include "MessageData.h"

#include <QSet>

#include <deque>

// The latest messages of a chat, without duplicates, by the time at which they were written.
class MessageList {
public:
    static constexpr int MaxMessages = 1000;

    bool Add(MessageData message);         // returns false if it is already there, or too old
    bool Remove(const QString &messageId); // for good, even if the history still contains it
    // Removes messages that are missing in a channel's history, except for those from before its beginning.
    bool RemoveMissing(const std::vector<VexaNetworkChatPlexo::ChannelMessage> &history);
    void Clear();

    bool Has(const QString &messageId) const { return ids.contains(messageId); }
    MessageData *Find(const QString &messageId); // null if there is none
    int IndexOf(const QString &messageId) const; // -1 if there is none

    int Size() const { return int(messages.size()); }
    MessageData &At(int index) { return messages.at(size_t(index)); }
    auto begin() { return messages.begin(); }
    auto end() { return messages.end(); }

private:
    std::deque<MessageData> messages;
    QSet<QString> ids;
    QSet<QString> unwanted;
};
