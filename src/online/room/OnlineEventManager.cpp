#include "OnlineEventManager.h"

#include "OnlineActionsManager.h"
#include "OnlineCoreManager.h"
#include "OnlineHokmRoomManager.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/table/OnlineUIHelper.h"
#include "online/visitors/OnlineVisitorUIHelper.h"

using enum OnlinePipeAction;

namespace {

// Queues a call of the manager's handler with these arguments.
template <class Manager, class... Parameters, class... Arguments>
void Then(OnlinePipeAction action, void (Manager::*handler)(Parameters...), const Arguments &...arguments)
{
    OnlineCoreManager::Instance->EnqueueAction(action,
                                               [=] { ((*Manager::Instance).*handler)(arguments...); });
}

// Queues an event of the current room with the room's present properties, because later events may change
// them before its turn. The event is dropped if the player has left the room by then.
template <class... Parameters, class... Arguments>
void ThenInRoom(OnlinePipeAction action, void (OnlineHokmRoomManager::*handler)(Parameters...),
                const Arguments &...arguments)
{
    const auto room = VexaNetworkRealTime::CurrentRoom();
    if (!room)
        return;
    OnlineCoreManager::Instance->EnqueueAction(action, [=, properties = room->Properties] {
        if (room == VexaNetworkRealTime::CurrentRoom())
            ((*OnlineHokmRoomManager::Instance).*handler)(properties, arguments...);
    });
}

}

void OnlineEventManager::OnConnected()
{
    Then(ConnectDone, &OnlineActionsManager::OnConnected);
}

void OnlineEventManager::OnConnectFail(int errorCode, const QString &message)
{
    Then(ConnectFail, &OnlineActionsManager::OnConnectFail, errorCode, message);
}

void OnlineEventManager::OnDisconnected()
{
    Then(Disconnect, &OnlineActionsManager::OnDisconnected);
}

void OnlineEventManager::OnLocalClientStateChanged(PlayerState playerState)
{
    Then(LocalClientStateChanged, &OnlineActionsManager::OnLocalPlayerStateChanged, playerState);
    if (playerState == PlayerState::Connected)
        ThenInRoom(LocalClientStateChanged, &OnlineHokmRoomManager::OnReturned);
}

void OnlineEventManager::OnCreatedRoom()
{
    ThenInRoom(CreatedRoom, &OnlineHokmRoomManager::OnCreatedRoom);
}

void OnlineEventManager::OnCreateRoomFailed(int errorCode, const QString &message)
{
    Then(CreatedRoom, &OnlineActionsManager::OnCreateRoomFailed, errorCode, message);
}

void OnlineEventManager::OnJoinedRoom()
{
    ThenInRoom(JoinedRoom, &OnlineHokmRoomManager::OnJoinedRoom);
}

void OnlineEventManager::OnJoinRoomFailed(int errorCode, const QString &message)
{
    Then(JoinRoomFailed, &OnlineActionsManager::OnJoinRoomFailed, errorCode, message);
}

void OnlineEventManager::OnLeftRoom(bool becomeInactive)
{
    Then(LocalPlayerLeftRoom, &OnlineHokmRoomManager::OnLocalPlayerLeftRoom, becomeInactive);
}

void OnlineEventManager::OnPlayerLeftRoom(const Player &leftPlayer, bool becomeInactive)
{
    Then(RemotePlayerLeftRoom, &OnlineHokmRoomManager::OnRemotePlayerLeftRoom, leftPlayer->Id,
         becomeInactive);
}

void OnlineEventManager::OnRoomPropertiesUpdate(const Properties &)
{
    ThenInRoom(RoomPropertiesUpdate, &OnlineHokmRoomManager::OnRoomPropertiesUpdate);
}

void OnlineEventManager::OnPlayerPropertiesUpdate(const Player &targetPlayer, const Properties &properties)
{
    if (targetPlayer->IsLocal)
        Then(LocalPlayerPropertiesUpdate, &OnlineHokmRoomManager::OnLocalPlayerPropertiesUpdate, properties);
}

void OnlineEventManager::OnPlayerStateChanged(const Player &targetPlayer, PlayerState playerState)
{
    Then(PlayerStateChange, &OnlineHokmRoomManager::OnRemotePlayerStateChanged, targetPlayer->Id,
         playerState);
}

void OnlineEventManager::OnRoomSendDataReceived(const Player &senderPlayer, const QByteArray &rawData,
                                                const VNRPlexoConnection::SendOption &,
                                                VNRPlexoConnection::SendType)
{
    Then(RoomSend, &OnlineHokmRoomManager::OnRoomSendDataReceived, senderPlayer->Id, rawData);
}

void OnlineEventManager::OnRoomListReceived(const Rooms &roomList)
{
    Then(RoomList, &OnlineActionsManager::OnRoomListReceived, roomList);
}

void OnlineEventManager::VexaNetworkRPC()
{
    using VexaNetworkRealTimePlexo::RpcUtil;
    RpcUtil::Add(this, "OnEmojiReaction", &OnlineEventManager::OnEmojiReaction);
    RpcUtil::Add(this, "OnTextReaction", &OnlineEventManager::OnTextReaction);
    RpcUtil::Add(this, "OnInGameMessage", &OnlineEventManager::OnInGameMessage);
    RpcUtil::Add(this, "OnPlayerReactionReceived", &OnlineEventManager::OnPlayerReactionReceived);
    RpcUtil::Add(this, "OnPlayerCommentReceived", &OnlineEventManager::OnPlayerCommentReceived);
}

void OnlineEventManager::OnEmojiReaction(int emojiIndex, const QString &senderId)
{
    OnlineUIHelper::Instance->ShowEmojiReaction(emojiIndex, senderId);
}

void OnlineEventManager::OnTextReaction(int textIndex, const QString &senderId)
{
    OnlineUIHelper::Instance->ShowTextReaction(textIndex, senderId);
}

void OnlineEventManager::OnInGameMessage(int id, const QString &senderId)
{
    OnlineUIHelper::Instance->ShowInGameMessage(id, senderId);
}

void OnlineEventManager::OnPlayerReactionReceived(ReactionType reaction, const QString &senderId)
{
    OnlineVisitorUIHelper::Instance->SetVisitorReaction(senderId, reaction);
}

void OnlineEventManager::OnPlayerCommentReceived(int commentIndex, const QString &senderId)
{
    OnlineVisitorUIHelper::Instance->SetVisitorComment(senderId, commentIndex);
}

#include "moc_OnlineEventManager.cpp"
