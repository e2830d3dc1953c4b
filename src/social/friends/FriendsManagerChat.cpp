#include "FriendsManager.h"

#include "UiFriendRequest.h"
#include "net/services/chat/VexaNetworkChat.h"
#include "platform/services/Preferences.h"
#include "social/chat/Chat.h"
#include "social/chat/ChatManager.h"
#include "social/messages/VexaNetworkNotificationManager.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/WhyRefused.h"
#include "stage/audio/AudioManager.h"

#include <algorithm>

using namespace Qt::StringLiterals;
using namespace VexaNetworkChatPlexo;

namespace {

constexpr int WholeTalk = 100, LastMessage = 1; // numbers of messages
constexpr float Timeout = 3;                    // seconds
constexpr float ConnectTimeout = 30;            // seconds, for the connection to the chat server

FriendPrivateMessageData DataOf(const PrivateMessage &message)
{
    return { .MessageId = message.MessageId,
             .Message = message.Message,
             .Properties = message.Properties,
             .CreatedAt = { message.CreateAt } };
}

}

void FriendsManager::OpenChat(const QString &playerId, const QString &playerName)
{
    chatName = playerName;
    pausedChat.clear();
    if (!chatPage->ActiveSelf())
        Panels::instance->OpenPanel(chatPage);
    if (Friend *talked = Find(playerId))
        talked->isNewMessage = false;
    if (playerId != chatPlayerId) {
        chatPlayerId = playerId;
        chat->friendId = playerId;
        chat->privateFlag = true;
        chat->ClearMessages(GlobalChatType::Private);
        if (std::exchange(draftFor, playerId) != playerId)
            chat->ForgetDraft();
        AskHistory(playerId, WholeTalk);
    }
    StartTask(staying, StayConnected());
    LoadfriendsData();
}

// Connects if no other page has done so. After a timeout, starts again, because the server may have moved.
Task FriendsManager::StayConnected()
{
    while (!chatPlayerId.isEmpty()) {
        if (!VexaNetworkChat::IsConnected())
            ChatManager::instance->JoinChat(true);
        co_await Seconds(ConnectTimeout);
        if (!chatPlayerId.isEmpty() && !VexaNetworkChat::IsConnected())
            VexaNetworkChat::Disconnect();
    }
}

void FriendsManager::PauseChat(bool isPaused)
{
    const QString talked = isPaused ? chatPlayerId : pausedChat;
    if (talked.isEmpty())
        return;
    if (!isPaused)
        return OpenChat(talked, chatName);
    CloseChat(talked);
    pausedChat = talked;
}

void FriendsManager::CloseChat(const QString &playerId)
{
    if (playerId != chatPlayerId || playerId.isEmpty())
        return;
    chatPlayerId.clear();
    chat->friendId = QString();
    chat->privateFlag = false;
    chat->ClearMessages(GlobalChatType::Private);
}

// Called when the friend has ended the friendship, or deleted his account.
void FriendsManager::LeaveChat()
{
    CloseChat(chatPlayerId);
    if (!chatPage->ActiveSelf())
        return;
    Open();
    Panels::instance->OpenErrorPanel(
        { chatName + u" isn't your friend any more"_s, chatName + u" دیگر دوست تو نیست"_s });
}

// The server confirms each private message. If it doesn't, the player may no longer be a friend.
Task FriendsManager::CheckIsThere(QString friendId)
{
    ++unconfirmed;
    co_await Seconds(Timeout);
    if (std::exchange(unconfirmed, 0) == 0 || !Find(friendId))
        co_return;
    const bool isTalk = friendId == chatPlayerId; // FetchFriends then closes it, and says why
    co_await Run(FetchFriends(nullptr));
    if (!isTalk && !Find(friendId))
        Panels::instance->OpenErrorPanel(WhyRefused({ .data = u"no such friend"_s }, {}));
}

void FriendsManager::GetLastPrivateMessage(const QString &playerId)
{
    AskHistory(playerId, LastMessage);
}

// Responses only contain the player's id, so the requests are stored in their order.
void FriendsManager::AskHistory(const QString &playerId, int count)
{
    if (VexaNetworkChat::IsConnected() && VexaNetworkChat::GetClientPrivateMessageHistory(playerId, count))
        asked.push_back({ playerId, count });
}

// After each connection, fetches the last messages of all friends, one after the other.
void FriendsManager::OnLocalChatClientStateChanged(VNRPlexoConnection::PlayerState playerState)
{
    if (playerState != VNRPlexoConnection::PlayerState::Connected)
        return;
    asked.clear();
    if (!chatPlayerId.isEmpty())
        AskHistory(chatPlayerId, WholeTalk); // for what was written meanwhile
    AskLastMessages();
}

void FriendsManager::AskLastMessages()
{
    _privateMessageReceiverIds.clear();
    for (const Friend &each : friendsData)
        _privateMessageReceiverIds.push_back(each.client_id);
    AskNext();
}

void FriendsManager::AskNext()
{
    if (_privateMessageReceiverIds.empty()) {
        PrivateMessages.UpdateLastMessageCache();
        return LoadfriendsData();
    }
    const QString next = _privateMessageReceiverIds.front();
    _privateMessageReceiverIds.pop_front();
    AskHistory(next, LastMessage);
}

void FriendsManager::OnPrivateMessageHistoryReceived(const QString &clientId,
                                                     const std::vector<PrivateMessage> &messages)
{
    const auto ask = std::ranges::find(asked, clientId, &Asked::clientId);
    if (ask == asked.end())
        return;
    const int count = ask->count;
    asked.erase(ask);
    if (count == WholeTalk) {
        if (clientId == chatPlayerId) {
            for (const PrivateMessage &each : messages)
                chat->RecieveMsg(each);
        }
        return;
    }
    if (Friend *talked = Find(clientId))
        TakeLast(*talked, messages);
    AskNext();
}

void FriendsManager::TakeLast(Friend &talked, const std::vector<PrivateMessage> &messages)
{
    if (messages.empty()) {
        PrivateMessages.RemoveLastMessageCache(talked.client_id, false);
        talked.LastMessageData = {};
        talked.isNewMessage = false;
        return;
    }
    const FriendPrivateMessageData last = DataOf(messages.back());
    const bool isMine = messages.back().SenderId == VexaNetworkChat::ChatPlayerId();
    // Otherwise `isNewMessage` stays the same.
    if (PrivateMessages.IsNewMessage(talked.client_id, last.MessageId))
        SetNewMessage(talked, !isMine && talked.client_id != chatPlayerId);
    talked.LastMessageData = last;
    PrivateMessages.SetMessage(talked.client_id, last);
}

void FriendsManager::SetNewMessage(Friend &talked, bool isNew)
{
    talked.isNewMessage = isNew;
    if (isNew)
        AudioManager::instance->PlayAudioEffect(AudioManager::friendPrivateChatReceived);
}

void FriendsManager::OnPrivateMessageReceived(const PrivateMessage &privateMessage)
{
    chat->RecieveMsg(privateMessage); // ignores those of other chats
    const bool isMine = privateMessage.SenderId == VexaNetworkChat::ChatPlayerId();
    if (isMine)
        unconfirmed = 0;
    Friend *talked = Find(isMine ? privateMessage.ReceiverId : privateMessage.SenderId);
    if (!talked)
        return;
    SetNewMessage(*talked, !isMine && talked->client_id != chatPlayerId);
    talked->LastMessageData = DataOf(privateMessage);
    PrivateMessages.SetMessage(talked->client_id, *talked->LastMessageData);
    PrivateMessages.UpdateLastMessageCache();
    LoadfriendsData();
}

// Notifies the friend of the first message, and then of every tenth.
void FriendsManager::CheckFriendNotification()
{
    if (chatPlayerId.isEmpty() || _sendMessageCounter[chatPlayerId]++ % 10 != 0)
        return;
    VexaNetworkNotificationManager::SendNotif(
        { .friendId = chatPlayerId,
          .title = NewMessage,
          .message = u"پیام جدید از طرف "_s + Preferences::Text(u"name"_s, u"Guest"_s),
          .type = NotifType::normal });
}
