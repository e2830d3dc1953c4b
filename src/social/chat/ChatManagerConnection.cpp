#include "ChatManager.h"

#include "Chat.h"
#include "PinHelper.h"

#include "core/store/PlayerData.h"
#include "net/services/chat/VexaNetworkChat.h"
#include "net/services/rooms/RealTimeRoomInfo.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/lobby/OnlineData.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/room/OnlineActionsManager.h"
#include "online/visitors/LiveRoomHelper.h"
#include "platform/services/Preferences.h"
#include "player/IOSFeatureManager.h"
#include "player/OwnPlayer.h"
#include "player/SaveUpload.h"
#include "server/api/Ask.h"
#include "server/api/Social.h"
#include "stage/BackStack.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;
using namespace VexaNetworkChatPlexo;

namespace {

constexpr float Timeout = 5; // seconds

// Sets the server from "host:port". An invalid address changes nothing.
void SetServer(ServiceSettings &settings, const QString &address)
{
    bool isPort = false;
    const quint16 port = address.section(u':', 1).toUShort(&isPort);
    const QString host = address.section(u':', 0, 0);
    if (!isPort || host.isEmpty())
        return;
    qInfo().noquote() << "Chat Config Reset To" << address;
    settings.serverAddress = host;
    settings.serverPort = port;
}

// All chats share the protocol and the load balancer.
void ConfigChatServer(bool useLoadBalancer)
{
    ServiceSettings &settings = VexaNetworkChat::Settings();
    settings.useLoadBalancer = useLoadBalancer;
    settings.protocol = ServiceSettings::ConnectionProtocol(Preferences::Int(u"VN_PROTOCOL"_s, 4));
    settings.loadBalancerAddress = Preferences::Text(u"VN_URL"_s, settings.loadBalancerAddress);
}

}

// Connects the chat in the online lobby, and disconnects it during a game.
void ChatManager::FollowPlayer()
{
    const auto online = OnlineGameManager::Instance;
    const auto lobby = OnlineUIManager::Instance;
    On(online, &OnlineGameManager::LobbyEntered, [this] { JoinGlobalChat(true); });
    On(online, &OnlineGameManager::LobbyLeft, [this] { LeftChat(true, false); });
    On(online, &OnlineGameManager::SitsDown, [this] { LeftChat(true, true); });
    On(online, &OnlineGameManager::Disconnected, [this] { LeftChat(true, true); });
    On(online, &OnlineGameManager::StatusKnown, [this](const OnlineData &data) { TakeStatus(data); });
    On(lobby, &OnlineUIManager::ChatAsked, [this] { VisitGlobalChat(); });
    On(lobby, &OnlineUIManager::WaitingEnds, [this] { chatSheet->SetActive(false); });
    OnlineActionsManager::TakesRoomList = [](const auto &rooms) {
        const bool wanted = !instance->globalChat->liveMap.isEmpty();
        if (wanted)
            instance->globalChat->SendLiveGamePin(rooms);
        return wanted;
    };
    LiveRoomHelper::Pins = [](const auto &room) { instance->globalChat->PinLiveGame(room); };
}

void ChatManager::TakeStatus(const OnlineData &data)
{
    isGlobalChatDisabledFromAdminCommand = data.ClientStatus == u"disable_chat"_s;
    if (data.ClientStatus == u"mute_chat"_s || data.ClientStatus == u"mute_full"_s)
        BanPlayerFromChat({ data.BanReasonEn, data.BanReason });
    else if (isGlobalChatDisabledFromAdminCommand)
        LeftChat(false, true);
    else
        UnbanPlayerFromChat();
}

void ChatManager::OpenGlobalChat()
{
    if (isGlobalChatHidedFromAdminCommand || IsDisabled())
        return Panels::instance->OpenErrorPanel(Closed);
    if (VexaNetworkRealTimePlexo::VexaNetworkRealTime::InRoom())
        Panels::instance->OpenPopup(chatSheet);
    else
        Panels::instance->OpenPanel(chatPage);
    StartTask(entering, Enter());
}

// If the server wasn't available at the start, the account is created here.
Task ChatManager::Enter()
{
    while (!Social::HasAccount() && !co_await Ask<QString>(MakeAccount)) {
        co_await Seconds(Timeout);
        if (!globalChat->isChatActive)
            co_return;
    }
    PinHelper::instance->GetPinMessages();
    JoinGlobalChat(true);
}

void ChatManager::VisitGlobalChat()
{
    if (VexaNetworkRealTimePlexo::VexaNetworkRealTime::InRoom())
        OpenGlobalChat();
    else
        BackStack::Open(qobject_cast<LazyScreen *>(chatPage.OrNull()), [this] { OpenGlobalChat(); });
}

bool ChatManager::IsDisabled() const
{
    return isGlobalChatDisabledFromAdminCommand || IOSFeatureManager::isGlobalChatDisableForIOS;
}

void ChatManager::JoinGlobalChat(bool useLoadBalancer)
{
    if (IsDisabled())
        return;
    if (isConnectedBefore)
        SubscribeAllChannels();
    else if (!VexaNetworkChat::IsInitialized())
        Connect(useLoadBalancer, &ChatManager::JoinGlobalChat);
}

void ChatManager::JoinChat(bool useLoadBalancer)
{
    if (IsDisabled())
        return;
    if (VexaNetworkChat::IsAvailable())
        SubscribeAllChannels();
    else if (!VexaNetworkChat::IsInitialized())
        Connect(useLoadBalancer, &ChatManager::JoinChat);
}

void ChatManager::Connect(bool useLoadBalancer, Join join)
{
    ConfigChatServer(useLoadBalancer);
    isConnectedBefore = true;
    VexaNetworkChat::Connect(PlayerData::OwnId(), {}, [=, self = Ref(this)](const QString &error) {
        qInfo().noquote() << "Chat Connect Error:" << error;
        if (self)
            self->StartTask(self->Retry(join));
    });
}

// Uses the last known server instead of the load balancer, if there is one.
Task ChatManager::Retry(Join join)
{
    SetServer(VexaNetworkChat::Settings(), Preferences::Text(u"CHAT_ADDRESS"_s));
    co_await Seconds(0.5f);
    isConnectedBefore = false;
    VexaNetworkChat::Disconnect();
    (this->*join)(VexaNetworkChat::Settings().serverAddress.isEmpty());
}

void ChatManager::OnConnected()
{
    isConnected = true;
    VexaNetworkChat::SubscribedChannels.clear(); // the server has forgotten them with the last connection
    SubscribeAllChannels();
    if (const auto &online = OnlineGameManager::Instance; !online->IsOnlinePanelOpen())
        online->CheckRestrictions();
}

void ChatManager::OnConnectFail(int errorCode, const QString &message)
{
    qInfo().noquote() << "Chat OnConnectFail:" << errorCode << message;
    if (errorCode == int(VNRPlexoConnection::ConnectErrorCodes::InvalidAppToken))
        OnlineGameManager::Instance->CheckRestrictions(); // tells the server his address, which may be new
}

// Keeps the messages, so that only missing ones are added after the next connection.
void ChatManager::OnDisconnected()
{
    isConnected = false;
    isConnectedBefore = false;
}

void ChatManager::OnLocalChatClientStateChanged(VNRPlexoConnection::PlayerState playerState)
{
    isConnected = playerState == VNRPlexoConnection::PlayerState::Connected;
    for (const Ref<Chat> &chat : chats) {
        if (chat && !isConnected)
            chat->RestoreUnconfirmed();
    }
}

std::vector<QString> ChatManager::ChannelNames() const
{
    std::vector<QString> names;
    for (const Ref<Chat> &chat : chats) {
        if (chat && (chat->chatType == Chat::Global || chat->chatType == Chat::Clan) &&
            !chat->channelName.value().isEmpty())
            names.push_back(chat->channelName);
    }
    if (IsChatAdmin()) {
        for (const LevelChatTier &tier : levelChatTiers)
            names.push_back(tier.serverID);
    } else if (const LevelChatTier tier = GetChatTierByLevel(OwnPlayer::instance->Level); tier.isEnable) {
        names.push_back(tier.serverID);
    }
    std::erase_if(names, [](const QString &name) {
        return name.isEmpty() || std::ranges::find(VexaNetworkChat::SubscribedChannels, name) !=
                                     VexaNetworkChat::SubscribedChannels.end();
    });
    return names;
}

void ChatManager::SubscribeAllChannels()
{
    if (VexaNetworkChat::IsAvailable()) {
        if (const auto names = ChannelNames(); !names.empty())
            VexaNetworkChat::Subscribe(names, chatMessagesCount);
    }
    CheckGates();
}

// A player with a new level may belong to another channel. Administrators read all of them.
void ChatManager::ChangeTier()
{
    if (IsChatAdmin())
        return;
    const QString own = GetChatTierByLevel(OwnPlayer::instance->Level).serverID;
    const auto isOthers = [&](const QString &name) { return name != own && IsChatTierChannel(name); };
    if (std::ranges::any_of(globalChat->GetMessageData(GlobalChatType::Level), isOthers,
                            &MessageData::channelName))
        globalChat->ClearMessages(GlobalChatType::Level);
    std::vector<QString> left;
    std::ranges::copy_if(VexaNetworkChat::SubscribedChannels, std::back_inserter(left), isOthers);
    if (left.empty() || !VexaNetworkChat::IsAvailable())
        return;
    VexaNetworkChat::Unsubscribe(left);
    SubscribeAllChannels();
}

void ChatManager::UnsubscribeAllChannels()
{
    if (!VexaNetworkChat::IsAvailable() || VexaNetworkChat::SubscribedChannels.empty())
        return;
    VexaNetworkChat::Unsubscribe(VexaNetworkChat::SubscribedChannels);
}

void ChatManager::LeftChat(bool onlyUI, bool forceDisconnect)
{
    for (const auto &screen : { chatPage, chatSheet }) {
        if (screen && screen->ActiveSelf())
            Panels::instance->ClosePanel(screen);
    }
    if (forceDisconnect)
        VexaNetworkChat::Disconnect();
    else if (!onlyUI)
        UnsubscribeAllChannels();
}

void ChatManager::Destroyed()
{
    VexaNetworkChat::Disconnect();
    VoiceMessageDownloadProgress.clear(); // unfinished ones are lost with the scene
}

// The channels of all levels belong to the global chat.
Ref<Chat> ChatManager::ChatOf(const QString &channelName) const
{
    if (IsChatTierChannel(channelName))
        return globalChat;
    const auto found = std::ranges::find_if(chats, [&](const Ref<Chat> &chat) {
        return chat && chat->chatType != Chat::JustTalk && !channelName.isEmpty() &&
               chat->channelName.value() == channelName;
    });
    return found == chats.end() ? Ref<Chat>() : *found;
}

GlobalChatType ChatManager::ListOf(const QString &channelName) const
{
    return IsChatTierChannel(channelName) ? GlobalChatType::Level : GlobalChatType::Public;
}

void ChatManager::OnSubscribeReceived(const std::vector<SubscribeChannelResult> &subscribedChannels)
{
    for (const SubscribeChannelResult &channel : subscribedChannels) {
        const Ref<Chat> chat = ChatOf(channel.ChannelName);
        if (!chat)
            continue;
        chat->ForgetMissing(ListOf(channel.ChannelName), channel.ChannelMessages);
        for (const ChannelMessage &message : channel.ChannelMessages)
            chat->RecieveMsg(message, true);
    }
    LeaveHiddenChat();
}

void ChatManager::LeaveHiddenChat()
{
    if (isGlobalChatHidedFromAdminCommand)
        LeftChat(true, false);
}

void ChatManager::OnUnsubscribeReceived(const std::vector<QString> &unSubscribedChannels)
{
    for (const QString &name : unSubscribedChannels) {
        if (const Ref<Chat> chat = ChatOf(name))
            chat->ClearMessages(ListOf(name));
    }
}

void ChatManager::OnChannelMessageReceived(const ChannelMessage &channelMessage)
{
    if (const Ref<Chat> chat = ChatOf(channelMessage.ChannelName))
        chat->RecieveMsg(channelMessage);
}

// A private message belongs to the chat in which it was written.
void ChatManager::OnPrivateMessageReceived(const PrivateMessage &privateMessage)
{
    if (!privateMessage.Properties)
        return;
    const auto name = privateMessage.Properties->find(u"channelName"_s);
    if (name == privateMessage.Properties->end())
        return;
    if (const Ref<Chat> chat = ChatOf(name->second))
        chat->RecieveMsg(privateMessage);
}

void ChatManager::OnChannelMessageRemoved(const QString &channelName, const QString &messageId)
{
    if (const Ref<Chat> chat = ChatOf(channelName))
        chat->RemovedByAdmin(ListOf(channelName), messageId);
}

void ChatManager::OnPrivateMessageRemoved(const QString &, const QString &messageId)
{
    for (const Ref<Chat> &chat : chats) {
        if (chat)
            chat->RemovedByAdmin(GlobalChatType::Private, messageId);
    }
}
