#include "OnlineVipUIHelper.h"

#include "look/FetchedList.h"
#include "platform/Unbuilt.h"
#include "table/BasePlayer.h"

void VIP_Room::InitWithVexaNetwork(const VexaNetworkRealTimePlexo::RealTimeRoomInfo &room)
{
    UNBUILT("VIP_Room::InitWithVexaNetwork");
}

void VIP_Room::JoinRoom()
{
    UNBUILT("VIP_Room::JoinRoom");
}

void VIP_Room::OnClickAdminBtn()
{
    UNBUILT("VIP_Room::OnClickAdminBtn");
}

void OnlineVipUIHelper::SetVipOptions(const OnlineGameModeInfo &map)
{
    UNBUILT("OnlineVipUIHelper::SetVipOptions");
}

void OnlineVipUIHelper::OnClickVipRoomList(bool visitor)
{
    UNBUILT("OnlineVipUIHelper::OnClickVipRoomList");
}

void OnlineVipUIHelper::GetVipRooms()
{
    UNBUILT("OnlineVipUIHelper::GetVipRooms");
}

void OnlineVipUIHelper::ShowRooms(std::vector<VexaNetworkRealTimePlexo::RealTimeRoomInfo> found)
{
    UNBUILT("OnlineVipUIHelper::ShowRooms");
}

#include "moc_OnlineVipUIHelper.cpp"
