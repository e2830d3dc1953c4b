#pragma once

#include "RealTimeCallbacks.h"

#include "net/services/ServiceClient.h"

namespace VexaNetworkRealTimePlexo {

class RealTimeRoom;

// The client for game rooms; the player can be in one of them. Operations are asynchronous: the results are
// sent to every VexaNetworkRealTimeSceneBehaviourCallbacks. They return false if nothing can be sent now, and
// throw VexaNetworkException for wrong use.
class VexaNetworkRealTime : public ServiceClient<VexaNetworkRealTime> {
public:
    using RoomOption = VNRPlexoConnection::RoomOption;
    using Values = std::map<QString, QString>;

    static Shared<RealTimeRoom> CurrentRoom() { return currentRoom; }
    static Shared<RealTimePlayer> LocalPlayer() { return localPlayer; } // set by the first handshake
    static bool InRoom() { return bool(currentRoom); }
    static bool IsDefaultRoom();

    static bool CreateRoom(const QString &roomType, const Nullable<RoomOption> &roomOption);
    static bool JoinOrCreateRoom(const QString &roomType, const QString &roomId,
                                 const Nullable<RoomOption> &roomOption);
    static bool JoinRoom(const QString &roomId, const QString &roomPassword = {});
    // Finds rooms with all of the properties, or with any of them if isRequiredProperties is false.
    static bool FindRooms(const QString &roomType, const Values &propertiesToFind, bool isRequiredProperties);
    static bool Count(const QString &roomType, const Values &propertiesToCount, bool isRequiredProperties,
                      const QString &extraData);

private:
    friend class ServiceClient<VexaNetworkRealTime>;
    friend class RealTimeRoom;

    static constexpr char Name[] = "VexaNetworkRealTime";
    static constexpr char Service[] = "realtime";
    using IConnectionCallbacks = VexaNetworkRealTimePlexo::IConnectionCallbacks;

    static void OnPlayerStateChanged(PlayerState state,
                                     const Nullable<VNRPlexoConnection::RoomCacheResponsePacket> &roomCache,
                                     const Nullable<VNRPlexoConnection::VoiceChannelCacheResponsePacket> &);
    static void OnPacketReceived(const Packet &packet);
    static void Leave();

    static void Welcome(const VNRPlexoConnection::RemoteConfigPacket &config);
    static void Joined(const VNRPlexoConnection::JoinRoomResponsePacket &joined);
    static void Left(const VNRPlexoConnection::LeaveRoomResponsePacket &left);
    static void Found(const VNRPlexoConnection::FindRoomsResponsePacket &found);
    static void LoseRoom();
    template <class Record, class... Arguments>
    static void TellRoom(const Packet &packet, void (RealTimeRoom::*apply)(const Record &, Arguments...),
                         std::type_identity_t<Arguments>... arguments);

    static inline Shared<RealTimeRoom> currentRoom;
    static inline Shared<RealTimePlayer> localPlayer;
};

}

using VexaNetworkRealTimePlexo::VexaNetworkRealTime;
