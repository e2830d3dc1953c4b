#include "RealTimeRoom.h"

#include "RpcUtil.h"
#include "VexaNetworkRealTime.h"
#include "platform/ValueOr.h"

using namespace Qt::StringLiterals;
using namespace VNRPlexoConnection;

namespace VexaNetworkRealTimePlexo {

namespace {

using Client = VexaNetworkRealTime;
using Rule = ServiceLog::Rule;

void Check(const char *operation, std::initializer_list<Rule> rules)
{
    Client::Log().Check("RealTimeRoom", operation, rules);
}

Rule IsConnected(const char *otherwise)
{
    return { bool(Client::Connection), otherwise };
}

Rule HasId(const RealTimeRoom &room)
{
    return { !room.Id().isEmpty(), "Current Room Id cant be NullOrEmpty" };
}

// Sets or removes properties. If the notice demands it, listeners are told the new values.
template <class Notice, class Raise>
void Change(std::map<QString, QString> &properties, const Notice &notice, const TextMap &brought,
            bool isRemoval, const Raise &raise)
{
    const auto values = brought ? *brought : std::map<QString, QString>();
    if (!isRemoval) {
        for (const auto &[key, value] : values)
            properties.insert_or_assign(key, value);
    } else if (notice.KeysToRemove) {
        for (const QString &key : *notice.KeysToRemove)
            properties.erase(key);
    }
    if (notice.NotifyPlayer)
        raise(values);
}

}

RealTimeRoom::RealTimeRoom(const RoomCacheResponsePacket &room) : RealTimeRoomInfo(room)
{
    UpdatePlayers(room);
}

bool RealTimeRoom::SetMasterClient(const QString &masterClientPlayerId) const
{
    Check("SetMasterClient", { IsConnected("You Must Connect Before SetMasterClient"), HasId(*this) });
    return Client::Send(OutgoingPacketActions::RoomData,
                        RoomDataRequestPacket{ .Action = RoomActions::SetMasterClient,
                                               .RoomId = Id(),
                                               .MasterClientId = masterClientPlayerId });
}

bool RealTimeRoom::SetPassword(const QString &password) const
{
    Check("SetPassword", { IsConnected("You Must Connect Before SetPassword"),
                           HasId(*this),
                           { !password.isEmpty(), "password cant be NullOrEmpty" } });
    return Client::Send(
        OutgoingPacketActions::RoomData,
        RoomDataRequestPacket{ .Action = RoomActions::SetPassword, .RoomId = Id(), .Password = password });
}

bool RealTimeRoom::SetOrUpdateProperties(const Values &properties, bool notifyPlayers) const
{
    Check("SetOrUpdateProperties", { IsConnected("You Must Connect Before SetProperties"), HasId(*this) });
    return Client::Send(OutgoingPacketActions::RoomPropertiesUpdate,
                        RoomPropertiesRequestPacket{
                            .RoomId = Id(), .RoomProperties = properties, .NotifyPlayers = notifyPlayers });
}

bool RealTimeRoom::RemoveProperties(const std::vector<QString> &keys, bool notifyPlayers) const
{
    Check("RemoveProperties", { IsConnected("You Must Connect Before RemoveProperties"), HasId(*this) });
    return Client::Send(
        OutgoingPacketActions::RoomPropertiesRemove,
        RoomPropertiesRequestPacket{ .RoomId = Id(), .KeysToRemove = keys, .NotifyPlayers = notifyPlayers });
}

bool RealTimeRoom::SendData(const QByteArray &rawData, const SendOption &sendOption, SendType sendType) const
{
    Check("SendData", { IsConnected("You Must Connect Before PublishData"),
                        { !rawData.isNull(), "rawData cant be Null" } });
    return Client::Send(OutgoingPacketActions::RoomSendData,
                        RoomSendDataRequestPacket{ Id(), sendOption, rawData }, sendType);
}

bool RealTimeRoom::LeaveRoom(bool becomeInactive) const
{
    Check("LeaveRoom", { IsConnected("You Must Connect Before LeaveRoom") });
    const LeaveRoomRequestPacket request{ Id(), becomeInactive };
    Client::currentRoom = nullptr; // this object may be deleted here
    return Client::Send(OutgoingPacketActions::LeaveRoom, request);
}

bool RealTimeRoom::Rpc(RpcRequestPacket call) const
{
    Check("Rpc", { IsConnected("You Must Connect Before Rpc"),
                   { !call.FunctionName.isEmpty(), "functionName cant be NullOrEmpty" } });
    call.RoomId = Id();
    if (call.Action == RpcActions::All || call.Action == RpcActions::AllBuffered)
        RpcUtil::Call(call);
    return Client::Send(OutgoingPacketActions::RoomRpc, call);
}

void RealTimeRoom::ApplyRpc(const RpcResponsePacket &call)
{
    if (call.RoomId == Id())
        RpcUtil::Call(call);
}

void RealTimeRoom::Update(const RoomDataResponsePacket &notice)
{
    if (notice.RoomId != Id())
        return;
    Client::Log().LogNormal("RealTimeRoom", "Update",
                            u"Room [%1] Update Received, Action: [%2]"_s.arg(Id(), NameOf(notice.Action)));
    switch (notice.Action) {
    case RoomActions::None:
    case RoomActions::GetSelf:
        return;
    case RoomActions::SetPassword:
        data.IsPrivate = true;
        return;
    case RoomActions::SetIsOpen:
        data.IsOpen = notice.IsOpen;
        return;
    case RoomActions::SetIsVisible:
        data.IsVisible = notice.IsVisible;
        return;
    case RoomActions::SetMasterClient:
        data.MasterClientId = notice.MasterClientId;
        if (const auto master = PlayerOf(notice.MasterClientId))
            Client::Callbacks.Raise(&IRoomCallbacks::OnMasterClientSwitched, master);
        return;
    case RoomActions::SetTtl:
        data.EmptyRoomTtl = notice.EmptyTtl;
        return;
    case RoomActions::SetPlayersTtl:
        data.PlayersTtl = notice.PlayersTtl;
        return;
    case RoomActions::PlayerStateChanged:
        if (notice.PlayerStateChanged)
            PlayerStateChanged(*notice.PlayerStateChanged);
        return;
    }
    throw std::out_of_range("unexpected change: " + NameOf(notice.Action).toStdString());
}

void RealTimeRoom::PlayerStateChanged(const PlayerInfo &playerInfo)
{
    const auto player = PlayerOf(playerInfo.Id);
    if (!player)
        return;
    const PlayerState state = playerInfo.IsInactive ? PlayerState::Connecting : PlayerState::Connected;
    player->SetState(state);
    player->IsInactive = playerInfo.IsInactive;
    Client::Callbacks.Raise(&IRoomCallbacks::OnPlayerStateChanged, player, state);
}

void RealTimeRoom::UpdateRoomProperties(const RoomPropertiesResponsePacket &notice, bool isRemoval)
{
    if (notice.RoomId != Id())
        return;
    Change(Properties, notice, notice.RoomProperties, isRemoval, [](const Values &values) {
        Client::Callbacks.Raise(&IRoomCallbacks::OnRoomPropertiesUpdate, values);
    });
}

void RealTimeRoom::UpdateRoomPlayerProperties(const RoomPlayerPropertiesResponsePacket &notice,
                                              bool isRemoval)
{
    const auto player = PlayerOf(notice.PlayerId);
    if (notice.RoomId != Id() || !player)
        return;
    Change(player->Properties, notice, notice.PlayerProperties, isRemoval, [&](const Values &values) {
        Client::Callbacks.Raise(&IRoomCallbacks::OnPlayerPropertiesUpdate, player, values);
    });
}

void RealTimeRoom::JoinPlayer(const PlayerInfo &playerInfo, bool isOpen)
{
    if (Players.contains(playerInfo.Id))
        return;
    const auto player = std::make_shared<RealTimePlayer>(playerInfo, false);
    Players.emplace(playerInfo.Id, player);
    data.PlayerCount = int(Players.size());
    data.IsOpen = isOpen;
    Client::Callbacks.Raise(&IRoomCallbacks::OnPlayerEnteredRoom, player);
}

void RealTimeRoom::LeavePlayer(const PlayerInfo &playerInfo, bool becomeInactive,
                               const QString &localPlayerId)
{
    const auto player = PlayerOf(playerInfo.Id);
    if (!player)
        return;
    const auto leave = qScopeGuard([&] { // even if a listener throws
        Players.erase(playerInfo.Id);
        data.PlayerCount = int(Players.size());
    });
    if (playerInfo.Id != localPlayerId)
        Client::Callbacks.Raise(&IRoomCallbacks::OnPlayerLeftRoom, player, becomeInactive);
}

void RealTimeRoom::DataReceived(const RoomSendDataResponsePacket &notice, SendType sendType)
{
    const auto sender = PlayerOf(notice.SenderPlayerId);
    if (notice.RoomId == Id() && sender)
        Client::Callbacks.Raise(&IRoomCallbacks::OnRoomSendDataReceived, sender, notice.RawData,
                                notice.SendOption ? *notice.SendOption : SendOption(), sendType);
}

// Called after a reconnect. No events are raised for players who have come or left in the meantime.
void RealTimeRoom::UpdateRoomData(const RoomCacheResponsePacket &room)
{
    UpdateData(room, room.Properties);
    UpdatePlayers(room);
}

void RealTimeRoom::UpdatePlayers(const RoomCacheResponsePacket &room)
{
    Players.clear();
    if (!room.Players)
        return;
    const QString localId = Client::localPlayer ? Client::localPlayer->Id : QString();
    for (const auto &[id, info] : *room.Players) {
        if (!info)
            continue;
        const auto player = std::make_shared<RealTimePlayer>(*info, id == localId);
        Players.emplace(id, player);
        if (player->IsLocal)
            Client::localPlayer = player;
    }
}

Shared<RealTimePlayer> RealTimeRoom::PlayerOf(const QString &id) const
{
    return ValueOr(Players, id);
}

}
