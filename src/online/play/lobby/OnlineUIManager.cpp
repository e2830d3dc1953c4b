#include "OnlineUIManager.h"

#include "look/InputField.h"
#include "look/Say.h"
#include "platform/Unbuilt.h"
#include "stage/Later.h"

using namespace Qt::StringLiterals;

const Words OnlineUIManager::Connecting{ u"Connecting…"_s, u"در حال اتصال…"_s };

void OnlineUIManager::GameInit()
{
    UNBUILT("OnlineUIManager::GameInit");
}

void OnlineUIManager::OnlineStart()
{
    UNBUILT("OnlineUIManager::OnlineStart");
}

Ref<OnlineGameMode> OnlineUIManager::CardOf(const QString &mapId) const
{
    UNBUILT("OnlineUIManager::CardOf");
    return {};
}

void OnlineUIManager::ShowWhetherAffordable()
{
    UNBUILT("OnlineUIManager::ShowWhetherAffordable");
}

void OnlineUIManager::ReachLevel(int level)
{
    UNBUILT("OnlineUIManager::ReachLevel");
}

void OnlineUIManager::EnterLobby()
{
    UNBUILT("OnlineUIManager::EnterLobby");
}

void OnlineUIManager::GoToOnlineMode()
{
    UNBUILT("OnlineUIManager::GoToOnlineMode");
}

void OnlineUIManager::OpenOnlineGamePanel()
{
    UNBUILT("OnlineUIManager::OpenOnlineGamePanel");
}

void OnlineUIManager::CloseOnlineGamePanel()
{
    UNBUILT("OnlineUIManager::CloseOnlineGamePanel");
}

void OnlineUIManager::OpenVipPanel()
{
    UNBUILT("OnlineUIManager::OpenVipPanel");
}

void OnlineUIManager::CloseVipPanel()
{
    UNBUILT("OnlineUIManager::CloseVipPanel");
}

void OnlineUIManager::CloseLobbyPopups()
{
    UNBUILT("OnlineUIManager::CloseLobbyPopups");
}

void OnlineUIManager::WaitPageController(bool on, const Words &words, float waitTime)
{
    UNBUILT("OnlineUIManager::WaitPageController");
}

void OnlineUIManager::RestUIPlayers()
{
    UNBUILT("OnlineUIManager::RestUIPlayers");
}

void OnlineUIManager::SetTableName(const OnlineGameModeInfo &map)
{
    UNBUILT("OnlineUIManager::SetTableName");
}

void OnlineUIManager::OpenCreateRoomPanel()
{
    UNBUILT("OnlineUIManager::OpenCreateRoomPanel");
}

void OnlineUIManager::CreateOrJoinRoom()
{
    UNBUILT("OnlineUIManager::CreateOrJoinRoom");
}

void OnlineUIManager::UpdateRoomList()
{
    UNBUILT("OnlineUIManager::UpdateRoomList");
}

void OnlineUIManager::OpenPasswordPanel(const QString &roomName, const VexaNetworkRealTimePlexo::RealTimeRoomInfo &room)
{
    UNBUILT("OnlineUIManager::OpenPasswordPanel");
}

void OnlineUIManager::CheckPassword(const QString &typed)
{
    UNBUILT("OnlineUIManager::CheckPassword");
}

Words OnlineUIManager::WrongName(const QString &name)
{
    UNBUILT("OnlineUIManager::WrongName");
    return {};
}

Words OnlineUIManager::WrongPassword(const QString &password)
{
    UNBUILT("OnlineUIManager::WrongPassword");
    return {};
}

void OnlineUIManager::WaitingFriendList()
{
    UNBUILT("OnlineUIManager::WaitingFriendList");
}

void OnlineUIManager::CloseWaitingFriendListPanel()
{
    UNBUILT("OnlineUIManager::CloseWaitingFriendListPanel");
}

void OnlineUIManager::SendGameRequestInChat()
{
    UNBUILT("OnlineUIManager::SendGameRequestInChat");
}

void OnlineUIManager::Created()
{
    UNBUILT("OnlineUIManager::Created");
}

#include "moc_OnlineUIManager.cpp"
