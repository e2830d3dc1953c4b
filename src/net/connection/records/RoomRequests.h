#pragma once

#include "RoomRecords.h"

// A client's requests about rooms.

namespace VNRPlexoConnection {

// The setting that a RoomData packet changes. Only the field for it is used.
NAMED_ENUM(RoomActions, int, None, GetSelf, SetPassword, SetIsOpen, SetIsVisible, SetMasterClient, SetTtl,
           SetPlayersTtl, PlayerStateChanged)

// Who executes a remote call.
NAMED_ENUM(RpcActions, int, All, Other, MasterClient, AllBuffered, OtherBuffered, AllViaServer,
           AllBufferedViaServer)

struct CreateRoomRequestPacket {
    QString Type;
    Nullable<VNRPlexoConnection::RoomOption> RoomOption;

    void Fields(auto &list) { list("0", Type)("1", RoomOption); }
};

struct JoinOrCreateRoomRequestPacket {
    QString RoomId;
    QString RoomType;
    Nullable<VNRPlexoConnection::RoomOption> RoomOption;

    void Fields(auto &list) { list("0", RoomId)("1", RoomType)("2", RoomOption); }
};

struct JoinRoomRequestPacket {
    QString RoomId;
    QString RoomPassword;

    void Fields(auto &list) { list("0", RoomId)("1", RoomPassword); }
};

struct FindRoomsRequestPacket {
    QString RoomType;
    bool IsRequiredProperties = false; // all properties must match, not just one
    TextMap Properties;

    void Fields(auto &list) { list("0", RoomType)("1", IsRequiredProperties)("2", Properties); }
};

struct CounterRequestPacket {
    QString RoomType;
    bool IsRequiredProperties = false;
    TextMap Properties;
    QString ExtraData; // returned with the counts

    void Fields(auto &list)
    {
        list("0", RoomType)("1", IsRequiredProperties)("2", Properties)("3", ExtraData);
    }
};

struct LeaveRoomRequestPacket {
    QString RoomId;
    bool BecomeInactive = false; // keeps the player's place

    void Fields(auto &list) { list("0", RoomId)("1", BecomeInactive); }
};

struct RoomSendDataRequestPacket {
    QString RoomId;
    Nullable<VNRPlexoConnection::SendOption> SendOption;
    QByteArray RawData;

    void Fields(auto &list) { list("0", RoomId)("1", SendOption)("2", RawData); }
};

// Sets or removes properties, depending on the packet's action.
struct RoomPropertiesRequestPacket {
    QString RoomId;
    TextMap RoomProperties;
    TextList KeysToRemove;
    bool NotifyPlayers = false;

    void Fields(auto &list) { list("0", RoomId)("1", RoomProperties)("2", KeysToRemove)("3", NotifyPlayers); }
};

// The same for the sender's own player properties.
struct RoomPlayerPropertiesRequestPacket {
    QString RoomId;
    TextMap PlayerProperties;
    TextList KeysToRemove;
    bool NotifyPlayers = false;

    void Fields(auto &list)
    {
        list("0", RoomId)("1", PlayerProperties)("2", KeysToRemove)("3", NotifyPlayers);
    }
};

struct RoomDataRequestPacket {
    RoomActions Action = RoomActions::None;
    QString RoomId;
    QString Password;
    bool IsOpen = false;
    bool IsVisible = false;
    int EmptyTtl = 0;
    int PlayersTtl = 0;
    QString MasterClientId;
    Nullable<PlayerInfo> PlayerStateChanged; // only in notices

    void Fields(auto &list)
    {
        list("0", Action)("1", RoomId)("2", Password)("3", IsOpen)("4", IsVisible)("5", EmptyTtl);
        list("6", PlayersTtl)("7", MasterClientId)("8", PlayerStateChanged);
    }
};

struct RpcRequestPacket {
    RpcActions Action = RpcActions::All;
    QString RoomId;
    QString FunctionName;
    QString FullMethodName; // the class that contains the function
    QString CreateTime;
    Nullable<std::vector<WireTree>> FunctionParameters;

    void Fields(auto &list)
    {
        list("0", Action)("1", RoomId)("2", FunctionName)("3", FullMethodName)("4", CreateTime);
        list("5", FunctionParameters);
    }
};

}
