#pragma once

#include "net/connection/records/RoomReplies.h"

// A stored room, without its properties.
struct StoredRoom {
    QString id;
    VNRPlexoConnection::RoomCacheResponsePacket room;
    std::vector<QString> gone; // players who have left the game but may return
    QString lock;              // the master's hashed password

    void Fields(auto &list) { list("id", id)("room", room)("gone", gone)("lock", lock); }
};

// Stores each change to a game's room before it is announced, so that the game can continue after a restart.
class RoomStorage {
public:
    virtual ~RoomStorage() = default;

    virtual void Save(const StoredRoom &room) = 0;
    virtual void SaveProperties(const QString &roomId, const std::map<QString, QString> &changed) = 0;
    virtual void Drop(const QString &roomId) = 0;
};
