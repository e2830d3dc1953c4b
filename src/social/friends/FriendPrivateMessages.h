#pragma once

#include "core/records/ModelTypes.h"
#include "platform/records/Record.h"

struct Friend;

// The last private message between the player and a friend.
struct FriendPrivateMessageData {
    QString MessageId;
    QString Message;
    Nullable<std::map<QString, QString>> Properties;
    OffsetDateTime CreatedAt;

    void Fields(auto &list) { list("0", MessageId)("1", Message)("2", Properties)("3", CreatedAt); }
    bool operator==(const FriendPrivateMessageData &) const = default;
};

// The last messages of all friends, stored on the device.
struct FriendPrivateMessages {
    std::map<QString, FriendPrivateMessageData> MessagesData; // by the friend's id

    void Fields(auto &list) { list("0", MessagesData); }
    bool operator==(const FriendPrivateMessages &) const = default;

    void LoadToPrivateMessage();
    void UpdateLastMessageCache() const;
    void SetMessage(const QString &clientId, const FriendPrivateMessageData &messageData);
    void RemoveLastMessageCache(const QString &clientId, bool updateCache);
    void ApplyPrivateMessage(std::vector<Friend> &friendsData) const;
    bool IsNewMessage(const QString &clientId, const QString &messageId) const;
};
