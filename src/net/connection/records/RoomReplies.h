#pragma once

#include "RoomRequests.h"

// What the server sends about rooms: replies to this client's requests, and notices of what others did, in
// the same records.

namespace VNRPlexoConnection {

// A complete room: a new one, or one that a returning player is still in.
struct RoomCacheResponsePacket : RoomDescription {
    Nullable<std::map<QString, Nullable<PlayerInfo>>> Players; // by id
    TextMap Properties;

    void Fields(auto &list)
    {
        RoomDescription::Fields(list);
        list("10", Players)("11", Properties);
    }
};

using CreateRoomResponsePacket = RoomCacheResponsePacket;

struct JoinRoomResponsePacket : RoomCacheResponsePacket {
    Nullable<PlayerInfo> JoinedPlayer;

    void Fields(auto &list)
    {
        RoomCacheResponsePacket::Fields(list);
        list("12", JoinedPlayer);
    }
};

struct FindRoomsResponsePacket {
    Nullable<std::vector<Nullable<RoomInfo>>> RoomInfos;

    void Fields(auto &list) { list("0", RoomInfos); }
};

struct LeaveRoomResponsePacket {
    Nullable<PlayerInfo> LeftPlayer;
    bool BecomeInactive = false;

    void Fields(auto &list) { list("0", LeftPlayer)("1", BecomeInactive); }
};

struct CounterResponsePacket {
    QString RoomType;
    int RoomsCount = 0;
    int RoomPlayersCount = 0;
    QString ExtraData;

    void Fields(auto &list) { list("0", RoomType)("1", RoomsCount)("2", RoomPlayersCount)("3", ExtraData); }
};

struct RoomSendDataResponsePacket {
    QString RoomId;
    QString SenderPlayerId;
    Nullable<VNRPlexoConnection::SendOption> SendOption;
    QByteArray RawData;

    void Fields(auto &list) { list("0", RoomId)("1", SenderPlayerId)("2", SendOption)("3", RawData); }
};

struct RoomPropertiesResponsePacket {
    QString RoomId;
    QString PlayerId;
    TextMap RoomProperties;
    TextList KeysToRemove;
    bool NotifyPlayer = false;

    void Fields(auto &list)
    {
        list("0", RoomId)("1", PlayerId)("2", RoomProperties)("3", KeysToRemove)("4", NotifyPlayer);
    }
};

struct RoomPlayerPropertiesResponsePacket {
    QString RoomId;
    QString PlayerId; // the owner of the changed properties
    TextMap PlayerProperties;
    TextList KeysToRemove;
    bool NotifyPlayer = false;

    void Fields(auto &list)
    {
        list("0", RoomId)("1", PlayerId)("2", PlayerProperties)("3", KeysToRemove)("4", NotifyPlayer);
    }
};

struct RoomDataResponsePacket : RoomDataRequestPacket {
    QString PlayerId;

    void Fields(auto &list)
    {
        RoomDataRequestPacket::Fields(list);
        list("9", PlayerId);
    }
};

using RpcResponsePacket = RpcRequestPacket;

}
