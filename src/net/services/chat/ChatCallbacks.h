#pragma once

#include "ChatMessages.h"

#include "net/connection/VNRConnection.h"

// The events of the chat client.

namespace VexaNetworkChatPlexo {

class IConnectionCallbacks {
public:
    virtual void OnConnected() {} // also called after each reconnect
    virtual void OnConnectFail(int errorCode, const QString &message) {}
    virtual void OnDisconnected() {}
    virtual void OnLocalChatClientStateChanged(VNRPlexoConnection::PlayerState playerState) {}
};

class IChatCallbacks {
public:
    virtual void OnSubscribeReceived(const std::vector<SubscribeChannelResult> &subscribedChannels) {}
    virtual void OnUnsubscribeReceived(const std::vector<QString> &unSubscribedChannels) {}
    virtual void OnChannelMessageReceived(const ChannelMessage &channelMessage) {}
    virtual void OnChannelMessageUpdated(const ChannelMessage &channelMessage) {}
    virtual void OnPrivateMessageReceived(const PrivateMessage &privateMessage) {}
    virtual void OnPrivateMessageUpdated(const PrivateMessage &privateMessage) {}
    virtual void OnChannelMessageRemoved(const QString &channelName, const QString &messageId) {}
    virtual void OnPrivateMessageRemoved(const QString &clientId, const QString &messageId) {}
    virtual void OnPrivateMessageReceiversReceived(const std::vector<QString> &receiversClientId) {}
    virtual void OnPrivateMessageHistoryReceived(const QString &receiverId,
                                                 const std::vector<PrivateMessage> &messages)
    {
    }
    virtual void OnCountChannelSubscribersReceived(const QString &channelName, int channelsCount,
                                                   int subscribersCount)
    {
    }
};

}
