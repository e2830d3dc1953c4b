#pragma once

#include "localserver/edge/EdgeRooms.h"

// Stores the rooms in the server's database, and continues running games after a restart.
class KeptRooms : public RoomKeeper {
public:
    explicit KeptRooms(EdgeRooms &rooms);

    void Keep(const KeptRoom &room) override;
    void KeepProperties(const QString &roomId, const EdgeRooms::Properties &changed) override;
    void Drop(const QString &roomId) override;
};
