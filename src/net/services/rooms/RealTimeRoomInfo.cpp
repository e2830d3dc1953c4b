#include "RealTimeRoomInfo.h"

#include "VexaNetworkRealTime.h"

using namespace VNRPlexoConnection;

namespace VexaNetworkRealTimePlexo {

void RealTimeRoomInfo::UpdateData(const RoomDescription &room, const TextMap &properties)
{
    data = room;
    if (data.PlayersTtl == 0)
        data.PlayersTtl = -1;
    if (data.EmptyRoomTtl == 0)
        data.EmptyRoomTtl = -1;
    Properties = properties ? *properties : std::map<QString, QString>();
}

template <class T>
void RealTimeRoomInfo::Set(RoomActions action, T &field, T value, T RoomDataRequestPacket::*sent)
{
    if (field == value)
        return;
    field = value;
    RoomDataRequestPacket request{ .Action = action, .RoomId = Id() };
    request.*sent = value;
    VexaNetworkRealTime::Send(OutgoingPacketActions::RoomData, request);
}

void RealTimeRoomInfo::SetIsOpen(bool isOpen)
{
    Set(RoomActions::SetIsOpen, data.IsOpen, isOpen, &RoomDataRequestPacket::IsOpen);
}

void RealTimeRoomInfo::SetIsVisible(bool isVisible)
{
    Set(RoomActions::SetIsVisible, data.IsVisible, isVisible, &RoomDataRequestPacket::IsVisible);
}

void RealTimeRoomInfo::SetPlayersTtl(int ttl)
{
    Set(RoomActions::SetPlayersTtl, data.PlayersTtl, ttl, &RoomDataRequestPacket::PlayersTtl);
}

void RealTimeRoomInfo::SetEmptyRoomTtl(int ttl)
{
    Set(RoomActions::SetTtl, data.EmptyRoomTtl, ttl, &RoomDataRequestPacket::EmptyTtl);
}

}
