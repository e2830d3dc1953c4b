#pragma once

#include "platform/records/Record.h"

// The last private message that was exchanged with a friend.
struct FriendPrivateMessageData {
    QString MessageId;
    QString Message;
    Nullable<std::map<QString, QString>> Properties;
    OffsetDateTime CreatedAt;

    void Fields(FieldList &list) { list("0", MessageId)("1", Message)("2", Properties)("3", CreatedAt); }
    bool operator==(const FriendPrivateMessageData &) const = default;
};

struct FriendPrivateMessages {
    std::map<QString, FriendPrivateMessageData> MessagesData; // by the friend's id

    void Fields(FieldList &list) { list("0", MessagesData); }
    bool operator==(const FriendPrivateMessages &) const = default;
};
