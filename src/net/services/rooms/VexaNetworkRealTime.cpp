#include "VexaNetworkRealTime.h"

#include "RealTimeRoom.h"

using namespace Qt::StringLiterals;
using namespace VNRPlexoConnection;

namespace VexaNetworkRealTimePlexo {

bool VexaNetworkRealTime::IsDefaultRoom()
{
    return currentRoom && currentRoom->Type() == u"DefaultRoom"_s;
}

bool VexaNetworkRealTime::CreateRoom(const QString &roomType, const Nullable<RoomOption> &roomOption)
{
    Log().Check(Name, "CreateRoom",
                { { bool(Connection), "You Must Connect Before Create Room" },
                  { !roomType.isEmpty(), "roomType cant be NullOrEmpty" },
                  { !roomOption || roomOption->MaxPlayer > 0, "MaxPlayer cant be zero" },
                  { !currentRoom, "You Must Leave Current Room Before Create Another" } });
    return Send(OutgoingPacketActions::CreateRoom, CreateRoomRequestPacket{ roomType, roomOption });
}

bool VexaNetworkRealTime::JoinOrCreateRoom(const QString &roomType, const QString &roomId,
                                           const Nullable<RoomOption> &roomOption)
{
    Log().Check(Name, "JoinOrCreateRoom",
                { { bool(Connection), "You Must Connect Before JoinOrCreateRoom" },
                  { !roomOption || roomOption->MaxPlayer > 0, "MaxPlayer cant be zero" },
                  { !currentRoom, "You Must Leave Current Room Before JoinOrCreate Another" } });
    return Send(OutgoingPacketActions::JoinOrCreateRoom,
                JoinOrCreateRoomRequestPacket{ roomId, roomType, roomOption });
}

bool VexaNetworkRealTime::JoinRoom(const QString &roomId, const QString &roomPassword)
{
    Log().Check(Name, "JoinRoom",
                { { bool(Connection), "You Must Connect Before JoinRoom" },
                  { !currentRoom, "You Must Leave Current Room Before Join Another" },
                  { !roomId.isEmpty(), "roomId cant be NullOrEmpty" } });
    return Send(OutgoingPacketActions::JoinRoom, JoinRoomRequestPacket{ roomId, roomPassword });
}

bool VexaNetworkRealTime::FindRooms(const QString &roomType, const Values &propertiesToFind,
                                    bool isRequiredProperties)
{
    Log().Check(Name, "FindRooms", { { bool(Connection), "You Must Connect Before FindRooms" } });
    return Send(OutgoingPacketActions::FindRooms,
                FindRoomsRequestPacket{ roomType, isRequiredProperties, propertiesToFind });
}

bool VexaNetworkRealTime::Count(const QString &roomType, const Values &propertiesToCount,
                                bool isRequiredProperties, const QString &extraData)
{
    Log().Check(Name, "Count", { { bool(Connection), "You Must Connect Before Count" } });
    return Send(OutgoingPacketActions::Counter,
                CounterRequestPacket{ roomType, isRequiredProperties, propertiesToCount, extraData });
}

// The player's seat is kept for a while.
void VexaNetworkRealTime::Leave()
{
    if (currentRoom)
        currentRoom->LeaveRoom(true);
    localPlayer = nullptr;
}

void VexaNetworkRealTime::OnPlayerStateChanged(PlayerState state,
                                               const Nullable<RoomCacheResponsePacket> &roomCache,
                                               const Nullable<VoiceChannelCacheResponsePacket> &)
{
    const bool isConnected = state == PlayerState::Connected;
    if (localPlayer)
        localPlayer->IsInactive = !isConnected;
    if (roomCache && currentRoom && currentRoom->Id() == roomCache->Id)
        currentRoom->UpdateRoomData(*roomCache);
    if (isConnected)
        Connection->SetIsReady(true);
    Callbacks.Raise(&IConnectionCallbacks::OnLocalClientStateChanged, state);
    if (isConnected && !roomCache && currentRoom)
        LoseRoom();
}

void VexaNetworkRealTime::LoseRoom()
{
    currentRoom = nullptr;
    Callbacks.Raise(&IMatchmakingCallbacks::OnLeftRoom, false);
}

// Notices for a room that the player has left are ignored.
template <class Record, class... Arguments>
void VexaNetworkRealTime::TellRoom(const Packet &packet,
                                   void (RealTimeRoom::*apply)(const Record &, Arguments...),
                                   std::type_identity_t<Arguments>... arguments)
{
    if (const Shared<RealTimeRoom> room = currentRoom) // a copy, because listeners may leave the room
        Read<Record>(packet, [&](const Record &record) { (room.get()->*apply)(record, arguments...); });
}

void VexaNetworkRealTime::OnPacketReceived(const Packet &packet)
{
    using enum OutgoingPacketActions;
    switch (packet.Action) {
    case Mirror:
    case JoinOrCreateRoom: // the server answers with CreateRoom or JoinRoom
        return;
    case ConnectWithRemoteConfig:
        return Read<RemoteConfigPacket>(packet, Welcome);
    case RoomData:
        return TellRoom(packet, &RealTimeRoom::Update);
    case RoomRpc:
        return TellRoom(packet, &RealTimeRoom::ApplyRpc);
    case CreateRoom:
        return Read<CreateRoomResponsePacket>(packet, [](const auto &room) {
            currentRoom = std::make_shared<RealTimeRoom>(room);
            Callbacks.Raise(&IMatchmakingCallbacks::OnCreatedRoom);
        });
    case JoinRoom:
        return Read<JoinRoomResponsePacket>(packet, Joined);
    case FindRooms:
        return Read<FindRoomsResponsePacket>(packet, Found);
    case LeaveRoom:
        return Read<LeaveRoomResponsePacket>(packet, Left);
    case Counter:
        return Read<CounterResponsePacket>(packet, [](const auto &counts) {
            Callbacks.Raise(&IDataCallbacks::OnCounterDataReceived, counts.RoomsCount,
                            counts.RoomPlayersCount, counts.ExtraData);
        });
    case RoomSendData:
        return TellRoom(packet, &RealTimeRoom::DataReceived, packet.SendType);
    case RoomPropertiesUpdate:
    case RoomPropertiesRemove:
        return TellRoom(packet, &RealTimeRoom::UpdateRoomProperties, packet.Action == RoomPropertiesRemove);
    case RoomPlayerPropertiesUpdate:
    case RoomPlayerPropertiesRemove:
        return TellRoom(packet, &RealTimeRoom::UpdateRoomPlayerProperties,
                        packet.Action == RoomPlayerPropertiesRemove);
    case CreateRoomError:
        return Read<ErrorPacket>(packet, [](const auto &error) {
            Callbacks.Raise(&IMatchmakingCallbacks::OnCreateRoomFailed, error.Code, error.Message);
        });
    case JoinRoomError:
        return Read<ErrorPacket>(packet, [](const auto &error) {
            Callbacks.Raise(&IMatchmakingCallbacks::OnJoinRoomFailed, error.Code, error.Message);
        });
    case RoomDataError:
    case LeaveRoomError:
    case RoomUpdateError:
        return Read<ErrorPacket>(packet, [&](const auto &error) {
            Log().LogError(Name, "OnPacketReceived", error.Message);
            if (packet.Action != RoomDataError) // the other two errors mean that the player isn't in a room
                LoseRoom();
        });
    default:
        throw std::out_of_range("unexpected packet: " + NameOf(packet.Action).toStdString());
    }
}

void VexaNetworkRealTime::Welcome(const RemoteConfigPacket &config)
{
    if (!localPlayer)
        localPlayer = std::make_shared<RealTimePlayer>();
    localPlayer->Id = config.PlayerId;
}

void VexaNetworkRealTime::Joined(const JoinRoomResponsePacket &joined)
{
    if (!localPlayer || !joined.JoinedPlayer)
        return;
    if (joined.JoinedPlayer->Id == localPlayer->Id) {
        currentRoom = std::make_shared<RealTimeRoom>(joined);
        Callbacks.Raise(&IMatchmakingCallbacks::OnJoinedRoom);
    } else if (const Shared<RealTimeRoom> room = currentRoom) {
        room->JoinPlayer(*joined.JoinedPlayer, joined.IsOpen);
    }
}

void VexaNetworkRealTime::Left(const LeaveRoomResponsePacket &left)
{
    if (!localPlayer || !left.LeftPlayer)
        return;
    const QString localId = localPlayer->Id;
    if (const Shared<RealTimeRoom> room = currentRoom)
        room->LeavePlayer(*left.LeftPlayer, left.BecomeInactive, localId);
    if (left.LeftPlayer->Id != localId)
        return;
    const auto leave = qScopeGuard([] { currentRoom = nullptr; });
    Callbacks.Raise(&IMatchmakingCallbacks::OnLeftRoom, left.BecomeInactive);
}

void VexaNetworkRealTime::Found(const FindRoomsResponsePacket &found)
{
    std::vector<RealTimeRoomInfo> rooms;
    if (found.RoomInfos) {
        for (const auto &room : *found.RoomInfos) {
            if (room)
                rooms.emplace_back(*room);
        }
    }
    Callbacks.Raise(&IDataCallbacks::OnRoomListReceived, rooms);
}

}
