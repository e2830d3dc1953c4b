#include "OnlineGameManager.h"

#include "platform/Unbuilt.h"

void OnlineGameManager::ConnectToServer(bool isPlayWithFriend, Action isDone)
{
    UNBUILT("OnlineGameManager::ConnectToServer");
}

void OnlineGameManager::OpenOnlinePanel(float time)
{
    UNBUILT("OnlineGameManager::OpenOnlinePanel");
}

bool OnlineGameManager::IsOnlinePanelOpen() const
{
    UNBUILT("OnlineGameManager::IsOnlinePanelOpen");
    return {};
}

void OnlineGameManager::LeaveGame(bool goToMainMenu)
{
    UNBUILT("OnlineGameManager::LeaveGame");
}

void OnlineGameManager::CancelWaitForPlay()
{
    UNBUILT("OnlineGameManager::CancelWaitForPlay");
}

void OnlineGameManager::SelectGameMode(const QString &mapId, const std::shared_ptr<OnlineGameModeInfo> &map, const Ref<OnlineGameMode> &card, const std::optional<TableInvitation> &invitation, bool fromClan)
{
    UNBUILT("OnlineGameManager::SelectGameMode");
}

void OnlineGameManager::SelectCustomGameMode(const QString &mapId, const std::shared_ptr<OnlineGameModeInfo> &map, const Ref<OnlineGameMode> &card)
{
    UNBUILT("OnlineGameManager::SelectCustomGameMode");
}

void OnlineGameManager::SetRejoinMode(MapType localMapType)
{
    UNBUILT("OnlineGameManager::SetRejoinMode");
}

void OnlineGameManager::ResetFlags()
{
    UNBUILT("OnlineGameManager::ResetFlags");
}

void OnlineGameManager::PlayWithFriends(const TableInvitation &invitation)
{
    UNBUILT("OnlineGameManager::PlayWithFriends");
}

#include "moc_OnlineGameManager.cpp"
