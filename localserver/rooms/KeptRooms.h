#pragma once

#include "localserver/edge/EdgeRooms.h"

// Keeps the rooms in the server's database. Those in which a game was running when it ended go on.
class KeptRooms : public RoomKeeper {
public:
    explicit KeptRooms(EdgeRooms &rooms);

    void Keep(const KeptRoom &room) override;
    void KeepProperties(const QString &roomId, const EdgeRooms::Properties &changed) override;
    void Drop(const QString &roomId) override;
};
