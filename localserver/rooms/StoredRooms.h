#pragma once

#include "localserver/edge/EdgeRooms.h"

// Stores the rooms in the server's database, and continues running games after a restart.
class StoredRooms : public RoomStorage {
public:
    explicit StoredRooms(EdgeRooms &rooms);

    void Save(const StoredRoom &room) override;
    void SaveProperties(const QString &roomId, const EdgeRooms::Properties &changed) override;
    void Drop(const QString &roomId) override;
};
