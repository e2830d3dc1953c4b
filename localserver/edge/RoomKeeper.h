#pragma once

#include "net/connection/records/RoomReplies.h"

// A room as it is kept; its properties stand beside it.
struct KeptRoom {
    QString id;
    VNRPlexoConnection::RoomCacheResponsePacket room;
    std::vector<QString> gone; // who has left, though a place is kept for him
    QString lock;              // of its master

    void Fields(auto &list) { list("id", id)("room", room)("gone", gone)("lock", lock); }
};

// Writes down what happens in the rooms where a game is played, before anybody is told: so it can go on after
// a restart.
class RoomKeeper {
public:
    virtual ~RoomKeeper() = default;

    virtual void Keep(const KeptRoom &room) = 0;
    virtual void KeepProperties(const QString &roomId, const std::map<QString, QString> &changed) = 0;
    virtual void Drop(const QString &roomId) = 0;
};
