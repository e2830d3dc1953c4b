#pragma once

#include "VexaNetworkOutgoingPacket.h"

// Records shared by requests, replies and notices about rooms.

namespace VNRPlexoConnection {

NAMED_ENUM(ReceiverType, int, Others, All, MasterClient)

// The first fields of all records that describe a room.
struct RoomDescription {
    QString Id;
    QString Type;
    int PlayerCount = 0;
    quint8 MaxPlayer = 0;
    int PlayersTtl = 0;
    int EmptyRoomTtl = 0;
    bool IsOpen = false;
    bool IsVisible = false;
    bool IsPrivate = false;
    QString MasterClientId;

    void Fields(auto &list)
    {
        list("0", Id)("1", Type)("2", PlayerCount)("3", MaxPlayer)("4", PlayersTtl)("5", EmptyRoomTtl);
        list("6", IsOpen)("7", IsVisible)("8", IsPrivate)("9", MasterClientId);
    }
};

// A room in a list.
struct RoomInfo : RoomDescription {
    TextMap Properties;

    void Fields(auto &list)
    {
        RoomDescription::Fields(list);
        list("10", Properties);
    }
};

// The same in the JSON format of the web service for live rooms.
struct LiveRoomInfo : RoomInfo {
    void Fields(auto &list)
    {
        list.AnyCase()("Id", Id)("Type", Type)("PlayerCount", PlayerCount)("MaxPlayer", MaxPlayer);
        list("PlayersTtl", PlayersTtl)("EmptyRoomTtl", EmptyRoomTtl)("IsOpen", IsOpen)("IsVisible",
                                                                                       IsVisible);
        list("IsPrivate", IsPrivate)("MasterClientId", MasterClientId)("Properties", Properties);
    }
};

struct RoomOption {
    quint8 MaxPlayer = 0;
    int PlayersTtl = 0;
    int EmptyRoomTtl = 0;
    TextMap Properties;
    QString Password;

    void Fields(auto &list)
    {
        list("0", MaxPlayer)("1", PlayersTtl)("2", EmptyRoomTtl)("3", Properties)("4", Password);
    }
};

// The receivers of data.
struct SendOption {
    VNRPlexoConnection::ReceiverType ReceiverType = VNRPlexoConnection::ReceiverType::Others;
    TextList TargetPlayers;

    void Fields(auto &list) { list("0", ReceiverType)("1", TargetPlayers); }
};

struct PlayerInfo {
    QString Id;
    bool IsInactive = false; // has a place in the room, but isn't connected
    bool IsMasterClient = false;
    TextMap Properties;
    int JoinOrder = 0;

    void Fields(auto &list)
    {
        list("0", Id)("1", IsInactive)("2", IsMasterClient)("3", Properties)("4", JoinOrder);
    }
};

}
