#pragma once

#include "ChatCallbacks.h"

#include "net/services/ServiceClient.h"

namespace VexaNetworkChatPlexo {

// The client for text chat, with public channels and private messages. Operations are asynchronous: the
// results, including the player's own messages, are sent to every VexaNetworkChatSceneBehaviourCallbacks.
// They return false if nothing can be sent now, and throw VexaNetworkException for wrong use. Lifetimes are
// minutes.
class VexaNetworkChat : public ServiceClient<VexaNetworkChat> {
public:
    using Values = std::map<QString, QString>;
    using Names = std::vector<QString>;

    static inline Names SubscribedChannels; // confirmed by the server; kept while reconnecting

    static QString ChatPlayerId() { return Connection ? Connection->PlayerId : QString(); }
    static bool CanChat() { return IsConnected(); }
    static bool IsInitialized() { return bool(Connection); }

    static bool Subscribe(const Names &channelNames, int messageFromHistory);
    static bool Unsubscribe(const Names &channelNames);
    static bool PublishMessage(const QString &channelName, const QString &message, int ttlInMinutes,
                               const Values &properties);
    static bool SendPrivateMessage(const QString &targetId, const QString &message, int ttlInMinutes,
                                   const Values &properties);
    static bool UpdateChannelMessage(const QString &channelName, const QString &messageId,
                                     const QString &message, const Properties &properties);
    static bool UpdatePrivateMessage(const QString &receiverId, const QString &messageId,
                                     const QString &message, const Properties &properties);
    static bool RemoveChannelMessage(const QString &channelName, const QString &messageId);
    static bool RemovePrivateMessage(const QString &receiverId, const QString &messageId);
    static bool GetPrivateMessageReceivers();
    static bool GetClientPrivateMessageHistory(const QString &clientId, int messageFromHistory);
    static bool CountSubscribers(const QString &channelName);

private:
    friend class ServiceClient<VexaNetworkChat>;

    static constexpr char Name[] = "VexaNetworkChat";
    static constexpr char Service[] = "chat";
    using IConnectionCallbacks = VexaNetworkChatPlexo::IConnectionCallbacks;

    static void OnPlayerStateChanged(PlayerState state,
                                     const Nullable<VNRPlexoConnection::RoomCacheResponsePacket> &,
                                     const Nullable<VNRPlexoConnection::VoiceChannelCacheResponsePacket> &);
    static void OnPacketReceived(const Packet &packet);
    static void Leave() { SubscribedChannels.clear(); }

    static void Subscribed(const VNRPlexoConnection::SubscribeResponse &reply);
    static void Unsubscribed(const VNRPlexoConnection::UnsubscribeResponse &reply);
};

}

using VexaNetworkChatPlexo::VexaNetworkChat;
