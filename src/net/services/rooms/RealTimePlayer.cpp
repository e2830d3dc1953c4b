#include "RealTimePlayer.h"

#include "RealTimeRoom.h"
#include "VexaNetworkRealTime.h"

using namespace VNRPlexoConnection;

namespace VexaNetworkRealTimePlexo {

RealTimePlayer::RealTimePlayer(const PlayerInfo &info, bool isLocal)
    : Id(info.Id),
      IsLocal(isLocal),
      IsInactive(info.IsInactive),
      JoinOrder(info.JoinOrder),
      Properties(info.Properties ? *info.Properties : Values()),
      state(info.IsInactive ? PlayerState::Connecting : PlayerState::Connected)
{
}

PlayerState RealTimePlayer::State() const
{
    return IsLocal ? VexaNetworkRealTime::CurrentState() : state;
}

bool RealTimePlayer::IsMasterClient() const
{
    return VexaNetworkRealTime::InRoom() && VexaNetworkRealTime::CurrentRoom()->MasterClientId() == Id;
}

bool RealTimePlayer::IsServer() const
{
    return VexaNetworkRealTime::InRoom() && VexaNetworkRealTime::CurrentRoom()->Id() == Id;
}

bool RealTimePlayer::SetOrUpdateProperties(const Values &properties, bool notifyPlayers) const
{
    VexaNetworkRealTime::Log().Check(
        "RealTimePlayer", "SetOrUpdateProperties",
        { { IsLocal, "You Cant Set Other Players Properties" },
          { bool(VexaNetworkRealTime::Connection), "You Must Connect Before SetProperties" },
          { VexaNetworkRealTime::InRoom(), "You Must Join Or Create Before SetProperties" } });
    return VexaNetworkRealTime::Send(
        OutgoingPacketActions::RoomPlayerPropertiesUpdate,
        RoomPlayerPropertiesRequestPacket{ .RoomId = VexaNetworkRealTime::CurrentRoom()->Id(),
                                           .PlayerProperties = properties,
                                           .NotifyPlayers = notifyPlayers });
}

bool RealTimePlayer::RemoveProperties(const std::vector<QString> &keys, bool notifyPlayers) const
{
    VexaNetworkRealTime::Log().Check(
        "RealTimePlayer", "RemoveProperties",
        { { IsLocal, "You Cant Remove Other Players Properties" },
          { bool(VexaNetworkRealTime::Connection), "You Must Connect Before RemoveProperties" },
          { VexaNetworkRealTime::InRoom(), "You Must Join Or Create Before RemoveProperties" } });
    return VexaNetworkRealTime::Send(
        OutgoingPacketActions::RoomPlayerPropertiesRemove,
        RoomPlayerPropertiesRequestPacket{ .RoomId = VexaNetworkRealTime::CurrentRoom()->Id(),
                                           .KeysToRemove = keys,
                                           .NotifyPlayers = notifyPlayers });
}

}
