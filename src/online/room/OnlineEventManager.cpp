#include "OnlineEventManager.h"

#include "net/services/rooms/RealTimeRoom.h"
#include "platform/Unbuilt.h"

void OnlineEventManager::OnConnected()
{
    UNBUILT("OnlineEventManager::OnConnected");
}

void OnlineEventManager::OnConnectFail(int, const QString &)
{
    UNBUILT("OnlineEventManager::OnConnectFail");
}

void OnlineEventManager::OnDisconnected()
{
    UNBUILT("OnlineEventManager::OnDisconnected");
}

void OnlineEventManager::OnLocalClientStateChanged(PlayerState)
{
    UNBUILT("OnlineEventManager::OnLocalClientStateChanged");
}

void OnlineEventManager::OnCreatedRoom()
{
    UNBUILT("OnlineEventManager::OnCreatedRoom");
}

void OnlineEventManager::OnCreateRoomFailed(int, const QString &)
{
    UNBUILT("OnlineEventManager::OnCreateRoomFailed");
}

void OnlineEventManager::OnJoinedRoom()
{
    UNBUILT("OnlineEventManager::OnJoinedRoom");
}

void OnlineEventManager::OnJoinRoomFailed(int, const QString &)
{
    UNBUILT("OnlineEventManager::OnJoinRoomFailed");
}

void OnlineEventManager::OnLeftRoom(bool)
{
    UNBUILT("OnlineEventManager::OnLeftRoom");
}

void OnlineEventManager::OnPlayerEnteredRoom(const Player &)
{
    UNBUILT("OnlineEventManager::OnPlayerEnteredRoom");
}

void OnlineEventManager::OnPlayerLeftRoom(const Player &, bool)
{
    UNBUILT("OnlineEventManager::OnPlayerLeftRoom");
}

void OnlineEventManager::OnRoomPropertiesUpdate(const Properties &)
{
    UNBUILT("OnlineEventManager::OnRoomPropertiesUpdate");
}

void OnlineEventManager::OnPlayerPropertiesUpdate(const Player &, const Properties &)
{
    UNBUILT("OnlineEventManager::OnPlayerPropertiesUpdate");
}

void OnlineEventManager::OnMasterClientSwitched(const Player &)
{
    UNBUILT("OnlineEventManager::OnMasterClientSwitched");
}

void OnlineEventManager::OnPlayerStateChanged(const Player &, PlayerState)
{
    UNBUILT("OnlineEventManager::OnPlayerStateChanged");
}

void OnlineEventManager::OnRoomSendDataReceived(const Player &, const QByteArray &, const VNRPlexoConnection::SendOption &, VNRPlexoConnection::SendType)
{
    UNBUILT("OnlineEventManager::OnRoomSendDataReceived");
}

void OnlineEventManager::OnRoomListReceived(const Rooms &)
{
    UNBUILT("OnlineEventManager::OnRoomListReceived");
}

void OnlineEventManager::VexaNetworkRPC()
{
    UNBUILT("OnlineEventManager::VexaNetworkRPC");
}

void OnlineEventManager::OnEmojiReaction(int, const QString &)
{
    UNBUILT("OnlineEventManager::OnEmojiReaction");
}

void OnlineEventManager::OnTextReaction(int, const QString &)
{
    UNBUILT("OnlineEventManager::OnTextReaction");
}

void OnlineEventManager::OnInGameMessage(int, const QString &)
{
    UNBUILT("OnlineEventManager::OnInGameMessage");
}

void OnlineEventManager::OnPlayerReactionReceived(ReactionType, const QString &)
{
    UNBUILT("OnlineEventManager::OnPlayerReactionReceived");
}

void OnlineEventManager::OnPlayerCommentReceived(int, const QString &)
{
    UNBUILT("OnlineEventManager::OnPlayerCommentReceived");
}

#include "moc_OnlineEventManager.cpp"
