#include "OnlineCoreManager.h"

#include "net/services/rooms/RealTimeRoomInfo.h"
#include "platform/Unbuilt.h"

QString OnlineCoreManager::CurrentPlayerId()
{
    UNBUILT("OnlineCoreManager::CurrentPlayerId");
    return {};
}

void OnlineCoreManager::ConnectToServer(const QString &, bool, bool)
{
    UNBUILT("OnlineCoreManager::ConnectToServer");
}

void OnlineCoreManager::StopConnectWatch()
{
    UNBUILT("OnlineCoreManager::StopConnectWatch");
}

void OnlineCoreManager::Dispose()
{
    UNBUILT("OnlineCoreManager::Dispose");
}

QString OnlineCoreManager::GetRandomVoiceAddress() const
{
    UNBUILT("OnlineCoreManager::GetRandomVoiceAddress");
    return {};
}

void OnlineCoreManager::JoinRoom(const OnlineGameModeData &)
{
    UNBUILT("OnlineCoreManager::JoinRoom");
}

void OnlineCoreManager::JoinNormalRandomRoom(const VexaNetworkRealTimePlexo::RealTimeRoomInfo &)
{
    UNBUILT("OnlineCoreManager::JoinNormalRandomRoom");
}

void OnlineCoreManager::EnqueueAction(OnlinePipeAction, std::function<void()>)
{
    UNBUILT("OnlineCoreManager::EnqueueAction");
}

void OnlineCoreManager::Started()
{
    UNBUILT("OnlineCoreManager::Started");
}

void OnlineCoreManager::Update(float)
{
    UNBUILT("OnlineCoreManager::Update");
}

void OnlineCoreManager::Connect(const QString &, bool)
{
    UNBUILT("OnlineCoreManager::Connect");
}

Task OnlineCoreManager::ConnectDirectly(QString)
{
    UNBUILT("OnlineCoreManager::ConnectDirectly");
    co_return;
}

void OnlineCoreManager::TakeRequest(const OnlineGameModeData &)
{
    UNBUILT("OnlineCoreManager::TakeRequest");
}

void OnlineCoreManager::CreateRoom(const char *, const OnlineGameModeData &)
{
    UNBUILT("OnlineCoreManager::CreateRoom");
}

void OnlineCoreManager::FindRoom(const char *, const OnlineGameModeData &)
{
    UNBUILT("OnlineCoreManager::FindRoom");
}

void OnlineCoreManager::CheckPopup()
{
    UNBUILT("OnlineCoreManager::CheckPopup");
}

#include "moc_OnlineCoreManager.cpp"
