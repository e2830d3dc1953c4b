#pragma once

#include "EdgeRooms.h"
#include "EdgeServer.h"

// The real-time server where the games are played.
class EdgeRoomServer : public EdgeServer {
public:
    EdgeRooms Rooms{ [this](const QString &playerId, const EdgeRooms::Packet &packet) {
        Tell(playerId, packet);
    } };

protected:
    void Handle(const QString &playerId, const EdgeRooms::Packet &packet) override
    {
        Rooms.Handle(playerId, packet);
    }
    void Greet(const QString &playerId, VNRPlexoConnection::RemoteConfigPacket &config) override
    {
        config.RoomCacheData = Rooms.Return(playerId);
    }
    void LoseLink(const QString &playerId) override { Rooms.LoseLink(playerId); }
    void Forget(const QString &playerId) override { Rooms.PutOut(playerId); }
    void Sweep() override { Rooms.Sweep(); }
};
