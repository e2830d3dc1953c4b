#include "VexaNetworkChat.h"

using namespace VNRPlexoConnection;

namespace VexaNetworkChatPlexo {

namespace {

bool HasEmpty(const std::vector<QString> &names)
{
    return std::ranges::any_of(names, [](const QString &name) { return name.isEmpty(); });
}

}

bool VexaNetworkChat::Subscribe(const Names &channelNames, int messageFromHistory)
{
    Log().Check(Name, "Subscribe",
                { { bool(Connection), "You Must Connect Before Subscribe" },
                  { !channelNames.empty(), "You Must Set channelNames" },
                  { !HasEmpty(channelNames), "One Of channelNames Is NullOrEmpty" } });
    return Send(OutgoingPacketActions::SubscribeTextChannel,
                ChatSubscribeRequest{ channelNames, messageFromHistory });
}

bool VexaNetworkChat::Unsubscribe(const Names &channelNames)
{
    Log().Check(Name, "Unsubscribe",
                { { bool(Connection), "You Must Connect Before Unsubscribe" },
                  { !channelNames.empty(), "You Must Set channelNames" },
                  { !HasEmpty(channelNames), "One Of channelNames Is NullOrEmpty" } });
    return Send(OutgoingPacketActions::UnSubscribeTextChannel, ChatUnSubscribeRequest{ channelNames });
}

bool VexaNetworkChat::PublishMessage(const QString &channelName, const QString &message, int ttlInMinutes,
                                     const Values &properties)
{
    Log().Check(Name, "PublishMessage",
                { { bool(Connection), "You Must Connect Before PublishMessage" },
                  { !channelName.isEmpty(), "channelName Cant Be NullOrEmpty" },
                  { !message.isEmpty(), "Message Cant Be NullOrEmpty" } });
    return Send(
        OutgoingPacketActions::PublishMessage,
        VNRPlexoConnection::ChannelMessage{
            .ChannelName = channelName, .Message = message, .Properties = properties, .Ttl = ttlInMinutes });
}

bool VexaNetworkChat::SendPrivateMessage(const QString &targetId, const QString &message, int ttlInMinutes,
                                         const Values &properties)
{
    Log().Check(Name, "SendPrivateMessage",
                { { bool(Connection), "You Must Connect Before SendPrivateMessage" },
                  { !targetId.isEmpty(), "targetId Cant Be NullOrEmpty" },
                  { !message.isEmpty(), "message Cant Be NullOrEmpty" } });
    return Send(
        OutgoingPacketActions::SendPrivateMessage,
        VNRPlexoConnection::PrivateMessage{
            .ReceiverId = targetId, .Message = message, .Properties = properties, .Ttl = ttlInMinutes });
}

bool VexaNetworkChat::UpdateChannelMessage(const QString &channelName, const QString &messageId,
                                           const QString &message, const Properties &properties)
{
    Log().Check(Name, "UpdateChannelMessage",
                { { bool(Connection), "You Must Connect Before UpdateChannelMessage" },
                  { !channelName.isEmpty(), "channelName Cant Be NullOrEmpty" },
                  { !messageId.isEmpty(), "message Cant Be NullOrEmpty" } });
    return Send(OutgoingPacketActions::UpdateChannelMessage,
                UpdateChannelMessageRequest{ messageId, channelName, message, properties });
}

bool VexaNetworkChat::UpdatePrivateMessage(const QString &receiverId, const QString &messageId,
                                           const QString &message, const Properties &properties)
{
    Log().Check(Name, "UpdatePrivateMessage",
                { { bool(Connection), "You Must Connect Before UpdatePrivateMessage" },
                  { !receiverId.isEmpty(), "receiverId Cant Be NullOrEmpty" },
                  { !messageId.isEmpty(), "message Cant Be NullOrEmpty" } });
    return Send(OutgoingPacketActions::UpdatePrivateMessage,
                UpdatePrivateMessageRequest{ receiverId, messageId, message, properties });
}

bool VexaNetworkChat::RemoveChannelMessage(const QString &channelName, const QString &messageId)
{
    Log().Check(Name, "RemoveChannelMessage",
                { { bool(Connection), "You Must Connect Before RemoveChannelMessage" },
                  { !channelName.isEmpty(), "channelName Cant Be NullOrEmpty" },
                  { !messageId.isEmpty(), "message Cant Be NullOrEmpty" } });
    return Send(OutgoingPacketActions::RemoveChannelMessage,
                RemoveChannelMessageRequest{ channelName, messageId });
}

bool VexaNetworkChat::RemovePrivateMessage(const QString &receiverId, const QString &messageId)
{
    Log().Check(Name, "RemovePrivateMessage",
                { { bool(Connection), "You Must Connect Before RemovePrivateMessage" },
                  { !receiverId.isEmpty(), "receiverId Cant Be NullOrEmpty" },
                  { !messageId.isEmpty(), "message Cant Be NullOrEmpty" } });
    return Send(OutgoingPacketActions::RemovePrivateMessage,
                RemovePrivateMessageRequest{ receiverId, messageId });
}

bool VexaNetworkChat::GetPrivateMessageReceivers()
{
    Log().Check(Name, "GetPrivateMessageReceivers",
                { { bool(Connection), "You Must Connect Before GetPrivateMessageReceivers" } });
    return Send(OutgoingPacketActions::PrivateMessageReceivers, PrivateMessageReceiverRequest());
}

bool VexaNetworkChat::GetClientPrivateMessageHistory(const QString &clientId, int messageFromHistory)
{
    Log().Check(Name, "GetClientPrivateMessageHistory",
                { { bool(Connection), "You Must Connect Before GetClientPrivateMessageHistory" },
                  { !clientId.isEmpty(), "clientId Cant Be NullOrEmpty" },
                  { messageFromHistory > 0, "Invalid messageFromHistory Value" } });
    return Send(OutgoingPacketActions::PrivateMessageHistory,
                PrivateMessageHistoryRequest{ clientId, messageFromHistory });
}

bool VexaNetworkChat::CountSubscribers(const QString &channelName)
{
    Log().Check(Name, "CountSubscribers",
                { { bool(Connection), "You Must Connect Before CountSubscribers" } });
    return Send(OutgoingPacketActions::CountChannelSubscribers, CountSubscribersRequest{ channelName });
}

void VexaNetworkChat::OnPlayerStateChanged(PlayerState state, const Nullable<RoomCacheResponsePacket> &,
                                           const Nullable<VoiceChannelCacheResponsePacket> &)
{
    if (state == PlayerState::Connected)
        Connection->SetIsReady(true);
    Callbacks.Raise(&IConnectionCallbacks::OnLocalChatClientStateChanged, state);
}

void VexaNetworkChat::OnPacketReceived(const Packet &packet)
{
    using enum OutgoingPacketActions;
    switch (packet.Action) {
    case ConnectWithRemoteConfig:
        return;
    case SubscribeTextChannel:
        return Read<SubscribeResponse>(packet, Subscribed);
    case UnSubscribeTextChannel:
        return Read<UnsubscribeResponse>(packet, Unsubscribed);
    case PublishMessage:
        return Read<VNRPlexoConnection::ChannelMessage>(packet, [](const auto &message) {
            Callbacks.Raise(&IChatCallbacks::OnChannelMessageReceived, ChannelMessage(message));
        });
    case SendPrivateMessage:
        return Read<VNRPlexoConnection::PrivateMessage>(packet, [](const auto &message) {
            Callbacks.Raise(&IChatCallbacks::OnPrivateMessageReceived, PrivateMessage(message));
        });
    case RemoveChannelMessage:
        return Read<RemoveChannelMessageResponse>(packet, [](const auto &removed) {
            Callbacks.Raise(&IChatCallbacks::OnChannelMessageRemoved, removed.ChannelName, removed.MessageId);
        });
    case RemovePrivateMessage:
        return Read<RemovePrivateMessageResponse>(packet, [](const auto &removed) {
            Callbacks.Raise(&IChatCallbacks::OnPrivateMessageRemoved, removed.ReceiverId, removed.MessageId);
        });
    case PrivateMessageReceivers:
        return Read<PrivateMessageReceiverResponse>(packet, [](const auto &reply) {
            Callbacks.Raise(&IChatCallbacks::OnPrivateMessageReceiversReceived, *reply.ReceiversClientId);
        });
    case PrivateMessageHistory:
        return Read<PrivateMessageHistoryResponse>(packet, [](const auto &history) {
            std::vector<PrivateMessage> messages;
            for (const auto &message : *history.Messages)
                messages.emplace_back(*message);
            Callbacks.Raise(&IChatCallbacks::OnPrivateMessageHistoryReceived, history.ReceiverId, messages);
        });
    case UpdateChannelMessage:
        return Read<VNRPlexoConnection::ChannelMessage>(packet, [](const auto &message) {
            Callbacks.Raise(&IChatCallbacks::OnChannelMessageUpdated, ChannelMessage(message));
        });
    case UpdatePrivateMessage:
        return Read<VNRPlexoConnection::PrivateMessage>(packet, [](const auto &message) {
            Callbacks.Raise(&IChatCallbacks::OnPrivateMessageUpdated, PrivateMessage(message));
        });
    case CountChannelSubscribers:
        return Read<CountSubscribersResponse>(packet, [](const auto &counts) {
            Callbacks.Raise(&IChatCallbacks::OnCountChannelSubscribersReceived, counts.ChannelName,
                            counts.ChannelsCount, counts.SubscribersCount);
        });
    default:
        throw std::out_of_range("unexpected packet: " + NameOf(packet.Action).toStdString());
    }
}

void VexaNetworkChat::Subscribed(const SubscribeResponse &reply)
{
    std::vector<SubscribeChannelResult> results;
    const auto find = [&](const QString &name) {
        return std::ranges::find(results, name, &SubscribeChannelResult::ChannelName);
    };
    for (const QString &name : *reply.ChannelNamesSubscribed) {
        if (std::ranges::find(SubscribedChannels, name) == SubscribedChannels.end())
            SubscribedChannels.push_back(name);
        if (find(name) != results.end())
            throw std::invalid_argument("subscribed twice: " + name.toStdString());
        results.push_back({ name, {} });
    }
    for (const auto &message : *reply.MessagesFromHistory) {
        if (const auto channel = find(message->ChannelName); channel != results.end())
            channel->ChannelMessages.emplace_back(*message);
    }
    Callbacks.Raise(&IChatCallbacks::OnSubscribeReceived, results);
}

void VexaNetworkChat::Unsubscribed(const UnsubscribeResponse &reply)
{
    for (const QString &name : *reply.ChannelNames)
        std::erase(SubscribedChannels, name);
    Callbacks.Raise(&IChatCallbacks::OnUnsubscribeReceived, *reply.ChannelNames);
}

}
