#pragma once

#include "net/connection/records/RoomRequests.h"

// Thrown to refuse a request about rooms. The game knows these codes.
struct RoomRefusal {
    enum Reason { Over = -302, Full = -303, WrongPassword = -304, Failed = -307, NoSuchRoom = -308 };

    Reason code;
    const char *text;
};

// The server's part in one room: it sees everything that happens there, and decides. EdgeRooms manages the
// places and delivers the messages.
class RoomMaster {
public:
    using Call = VNRPlexoConnection::RpcRequestPacket;

    virtual ~RoomMaster() = default;

    // Throws a RoomRefusal if the player may not enter.
    virtual void Admit(const QString &player, const QString &password) = 0;
    // A hash of the password, with which the next master can check it after a restart.
    virtual QString Lock() const = 0;
    virtual void Entered(const QString &player, int joinOrder) = 0; // for the first time, or again
    virtual void Lost(const QString &player) = 0;                   // he is disconnected, but may return
    virtual void Left(const QString &player) = 0;                   // even if he may return to his place
    virtual void Called(const QString &player, const Call &call) = 0;
    virtual bool MayCallOthers(const QString &player, const Call &call) const = 0;
    virtual void Pass() = 0;               // called regularly
    virtual void Abandoned() = 0;          // the last player has gone, and the room ends
    virtual bool NeedsPlayers() const = 0; // such rooms are listed first
    virtual bool IsListed() const = 0;
};
