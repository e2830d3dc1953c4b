#pragma once

#include "VexaNetworkOutgoingPacket.h"

// Records of the chat server. Times are Unix milliseconds as decimal text, lifetimes are minutes.

namespace VNRPlexoConnection {

// The server sets the id, the sender and the times.
struct ChannelMessage {
    QString MessageId;
    QString ChannelName;
    QString SenderId;
    QString Message;
    TextMap Properties;
    int Ttl = 0;
    QString CreateAt;
    QString EditedAt;

    void Fields(auto &list)
    {
        list("0", MessageId)("1", ChannelName)("2", SenderId)("3", Message)("4", Properties)("5", Ttl);
        list("6", CreateAt)("7", EditedAt);
    }
};

struct PrivateMessage {
    QString MessageId;
    QString SenderId;
    QString ReceiverId;
    QString Message;
    TextMap Properties;
    int Ttl = 0;
    QString CreateAt;
    QString EditedAt;

    void Fields(auto &list)
    {
        list("0", MessageId)("1", SenderId)("2", ReceiverId)("3", Message)("4", Properties)("5", Ttl);
        list("6", CreateAt)("7", EditedAt);
    }
};

struct ChatSubscribeRequest {
    TextList ChannelNames;
    int MessagesFromHistory = 0; // that the reply should contain

    void Fields(auto &list) { list("0", ChannelNames)("1", MessagesFromHistory); }
};

struct SubscribeResponse {
    TextList ChannelNamesSubscribed;
    Nullable<std::vector<Nullable<ChannelMessage>>> MessagesFromHistory;

    void Fields(auto &list) { list("0", ChannelNamesSubscribed)("1", MessagesFromHistory); }
};

struct ChatUnSubscribeRequest {
    TextList ChannelNames;

    void Fields(auto &list) { list("0", ChannelNames); }
};

using UnsubscribeResponse = ChatUnSubscribeRequest;

struct RemoveChannelMessageRequest {
    QString ChannelName;
    QString MessageId;

    void Fields(auto &list) { list("0", ChannelName)("1", MessageId); }
};

using RemoveChannelMessageResponse = RemoveChannelMessageRequest;

struct RemovePrivateMessageRequest {
    QString ReceiverId;
    QString MessageId;

    void Fields(auto &list) { list("0", ReceiverId)("1", MessageId); }
};

using RemovePrivateMessageResponse = RemovePrivateMessageRequest;

struct PrivateMessageReceiverRequest {
    void Fields(FieldList &) {}
};

struct PrivateMessageReceiverResponse {
    TextList ReceiversClientId;

    void Fields(auto &list) { list("0", ReceiversClientId); }
};

struct PrivateMessageHistoryRequest {
    QString ReceiverId;
    int Count = 0;

    void Fields(auto &list) { list("0", ReceiverId)("1", Count); }
};

struct PrivateMessageHistoryResponse {
    QString ReceiverId;
    Nullable<std::vector<Nullable<PrivateMessage>>> Messages;

    void Fields(auto &list) { list("0", ReceiverId)("1", Messages); }
};

struct UpdateChannelMessageRequest {
    QString MessageId;
    QString ChannelName;
    QString Message;
    TextMap Properties;

    void Fields(auto &list) { list("0", MessageId)("1", ChannelName)("2", Message)("3", Properties); }
};

struct UpdatePrivateMessageRequest {
    QString ReceiverId;
    QString MessageId;
    QString Message;
    TextMap Properties;

    void Fields(auto &list) { list("0", ReceiverId)("1", MessageId)("2", Message)("3", Properties); }
};

struct CountSubscribersRequest {
    QString ChannelName;

    void Fields(auto &list) { list("0", ChannelName); }
};

struct CountSubscribersResponse {
    QString ChannelName;
    int ChannelsCount = 0;
    int SubscribersCount = 0;

    void Fields(auto &list) { list("0", ChannelName)("1", ChannelsCount)("2", SubscribersCount); }
};

}
