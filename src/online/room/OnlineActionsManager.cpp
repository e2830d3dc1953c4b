#include "OnlineActionsManager.h"

#include "net/services/rooms/RealTimeRoomInfo.h"
#include "CounterResponse.h"
#include "platform/Unbuilt.h"

void OnlineActionsManager::OnConnected()
{
    UNBUILT("OnlineActionsManager::OnConnected");
}

void OnlineActionsManager::OnDisconnected()
{
    UNBUILT("OnlineActionsManager::OnDisconnected");
}

void OnlineActionsManager::OnConnectFail(int, const QString &)
{
    UNBUILT("OnlineActionsManager::OnConnectFail");
}

void OnlineActionsManager::OnLocalPlayerStateChanged(VNRPlexoConnection::PlayerState)
{
    UNBUILT("OnlineActionsManager::OnLocalPlayerStateChanged");
}

void OnlineActionsManager::OnTimeout()
{
    UNBUILT("OnlineActionsManager::OnTimeout");
}

void OnlineActionsManager::ShowAfterLoginUI()
{
    UNBUILT("OnlineActionsManager::ShowAfterLoginUI");
}

void OnlineActionsManager::OnRoomListReceived(const std::vector<VexaNetworkRealTimePlexo::RealTimeRoomInfo> &)
{
    UNBUILT("OnlineActionsManager::OnRoomListReceived");
}

void OnlineActionsManager::OnJoinRandomFailed()
{
    UNBUILT("OnlineActionsManager::OnJoinRandomFailed");
}

void OnlineActionsManager::OnCreateRoomFailed(int, const QString &)
{
    UNBUILT("OnlineActionsManager::OnCreateRoomFailed");
}

void OnlineActionsManager::OnJoinRoomFailed(int, const QString &)
{
    UNBUILT("OnlineActionsManager::OnJoinRoomFailed");
}

void OnlineActionsManager::Update(float)
{
    UNBUILT("OnlineActionsManager::Update");
}

void OnlineActionsManager::OpenPanelIfAwaited()
{
    UNBUILT("OnlineActionsManager::OpenPanelIfAwaited");
}

void OnlineActionsManager::Leave(bool)
{
    UNBUILT("OnlineActionsManager::Leave");
}

void OnlineActionsManager::LeaveWithWarning()
{
    UNBUILT("OnlineActionsManager::LeaveWithWarning");
}

Task OnlineActionsManager::CountPlayers()
{
    UNBUILT("OnlineActionsManager::CountPlayers");
    co_return;
}

void OnlineActionsManager::ShowCounters(const CounterResponse &)
{
    UNBUILT("OnlineActionsManager::ShowCounters");
}

#include "moc_OnlineActionsManager.cpp"
