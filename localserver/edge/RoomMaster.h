#pragma once

#include "net/connection/records/RoomRequests.h"

// Thrown for a request about rooms that is refused. The game acts on these codes.
struct RoomRefusal {
    enum Reason { Over = -302, Full = -303, WrongPassword = -304, Failed = -307, NoSuchRoom = -308 };

    Reason code;
    const char *text;
};

// Plays the server's part in one room: hears what happens there and has the last word on it. EdgeRooms keeps
// the places and carries the messages.
class RoomMaster {
public:
    using Call = VNRPlexoConnection::RpcRequestPacket;

    virtual ~RoomMaster() = default;

    // Throws a RoomRefusal for who can't come in.
    virtual void Admit(const QString &player, const QString &password) = 0;
    // What is kept of a password: by it the next master knows the right one, and nobody finds it out.
    virtual QString Lock() const = 0;
    virtual void Entered(const QString &player, int joinOrder) = 0; // or is back in his place
    virtual void Lost(const QString &player) = 0;                   // his link: he may return
    virtual void Left(const QString &player) = 0;                   // though a place may be kept for him
    virtual void Called(const QString &player, const Call &call) = 0;
    virtual bool MayCallOthers(const QString &player, const Call &call) const = 0;
    virtual void Pass() = 0;               // some time, again and again
    virtual void Abandoned() = 0;          // for good: the room ends
    virtual bool NeedsPlayers() const = 0; // such rooms are listed first
    virtual bool IsListed() const = 0;
};
