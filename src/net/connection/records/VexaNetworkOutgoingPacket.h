#pragma once

#include "platform/records/Record.h"

namespace VNRPlexoConnection {

// The type of a packet, which determines the record in its payload. A negative number is the error reply to
// the request with the positive one.
NAMED_ENUM(OutgoingPacketActions, int, Mirror, ConnectWithRemoteConfig = 101, RoomData = 300, RoomRpc,
           CreateRoom, JoinOrCreateRoom, JoinRoom, FindRooms, LeaveRoom, Counter, RoomSendData,
           RoomPropertiesUpdate, RoomPlayerPropertiesUpdate, RoomPropertiesRemove, RoomPlayerPropertiesRemove,
           SubscribeTextChannel = 400, UnSubscribeTextChannel, PublishMessage, SendPrivateMessage,
           RemoveChannelMessage, RemovePrivateMessage, PrivateMessageReceivers, PrivateMessageHistory,
           UpdateChannelMessage, UpdatePrivateMessage, CountChannelSubscribers, SubscribeVoiceChannel = 500,
           UnSubscribeVoiceChannel, VoiceSetOrUpdateProperties, VoiceMasterClientSwitched, VoicePublishData,
           ConnectWithRemoteConfigError = -101, RoomDataError = -300, CreateRoomError = -302,
           JoinRoomError = -304, LeaveRoomError = -305, RoomUpdateError = -306)

NAMED_ENUM(SendType, int, UnReliable, Reliable)

using TextMap = Nullable<std::map<QString, QString>>;
using TextList = Nullable<std::vector<QString>>;

// The packet that contains all data, in both directions and for every protocol.
struct VexaNetworkOutgoingPacket {
    OutgoingPacketActions Action = OutgoingPacketActions::Mirror;
    VNRPlexoConnection::SendType SendType = VNRPlexoConnection::SendType::UnReliable;
    QString ClientToken; // assigned by the server, and repeated by the client
    QString ServerTime;  // Unix milliseconds as decimal text; only from the server
    QByteArray Payload;

    void Fields(auto &list)
    {
        list("0", Action)("1", SendType)("2", ClientToken)("3", ServerTime)("4", Payload);
    }
};

}
