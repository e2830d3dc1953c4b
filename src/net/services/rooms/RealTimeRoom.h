#pragma once

#include "RealTimePlayer.h"
#include "RealTimeRoomInfo.h"

#include "net/connection/records/RoomReplies.h"
#include "platform/Shared.h"

namespace VexaNetworkRealTimePlexo {

// The room that the player has joined. Operations take effect when the server confirms them. They return
// false if nothing can be sent now, and throw VexaNetworkException for wrong use.
class RealTimeRoom : public RealTimeRoomInfo {
public:
    using Values = std::map<QString, QString>;
    using SendType = VNRPlexoConnection::SendType;

    explicit RealTimeRoom(const VNRPlexoConnection::RoomCacheResponsePacket &room);

    std::map<QString, Shared<RealTimePlayer>> Players; // by id, including the room server

    bool SetMasterClient(const QString &masterClientPlayerId) const;
    bool SetPassword(const QString &password) const;
    bool SetOrUpdateProperties(const Values &properties, bool notifyPlayers) const;
    bool RemoveProperties(const std::vector<QString> &keys, bool notifyPlayers) const;
    bool SendData(const QByteArray &rawData, const VNRPlexoConnection::SendOption &sendOption,
                  SendType sendType) const;
    // The client leaves the room immediately. With `becomeInactive`, its seat is kept.
    bool LeaveRoom(bool becomeInactive) const;

    // Calls a function of the room server.
    template <class... Parameters>
    bool Rpc(const QString &functionName, const Parameters &...parameters) const
    {
        return Rpc({ .Action = VNRPlexoConnection::RpcActions::MasterClient,
                     .FunctionName = functionName,
                     .FunctionParameters = std::vector<WireTree>{ ToTree(parameters)... } });
    }

    // Calls a function of the other players' objects of this class, which must be registered with
    // RpcUtil::Add. For All and AllBuffered it is called here first, and if that throws, nothing is sent.
    template <class Receiver, class... Parameters>
    bool Rpc(const QString &functionName, VNRPlexoConnection::RpcActions who,
             const Parameters &...parameters) const
    {
        return Rpc({ .Action = who,
                     .FunctionName = functionName,
                     .FullMethodName = Receiver::FullName,
                     .FunctionParameters = std::vector<WireTree>{ ToTree(parameters)... } });
    }

private:
    friend class VexaNetworkRealTime;

    // --- the server's notices
    void Update(const VNRPlexoConnection::RoomDataResponsePacket &notice);
    void UpdateRoomProperties(const VNRPlexoConnection::RoomPropertiesResponsePacket &notice, bool isRemoval);
    void UpdateRoomPlayerProperties(const VNRPlexoConnection::RoomPlayerPropertiesResponsePacket &notice,
                                    bool isRemoval);
    void JoinPlayer(const VNRPlexoConnection::PlayerInfo &playerInfo, bool isOpen);
    void LeavePlayer(const VNRPlexoConnection::PlayerInfo &playerInfo, bool becomeInactive,
                     const QString &localPlayerId);
    void DataReceived(const VNRPlexoConnection::RoomSendDataResponsePacket &notice, SendType sendType);
    void ApplyRpc(const VNRPlexoConnection::RpcResponsePacket &call);
    void UpdateRoomData(const VNRPlexoConnection::RoomCacheResponsePacket &room);

    void UpdatePlayers(const VNRPlexoConnection::RoomCacheResponsePacket &room);
    void PlayerStateChanged(const VNRPlexoConnection::PlayerInfo &playerInfo);
    Shared<RealTimePlayer> PlayerOf(const QString &id) const; // null if he isn't in the room
    bool Rpc(VNRPlexoConnection::RpcRequestPacket call) const;
};

}
