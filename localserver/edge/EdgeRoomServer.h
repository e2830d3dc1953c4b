#pragma once

#include "EdgeRooms.h"
#include "EdgeServer.h"
#include "platform/Guarded.h"

#include <QTimer>

// The real-time server for rooms, in which the games are played.
class EdgeRoomServer : public EdgeServer {
public:
    EdgeRoomServer()
    {
        playing.callOnTimeout(this, [this] {
            Guarded("Updating the rooms", [this] { Rooms.Sweep(); });
            if (Rooms.IsEmpty())
                playing.stop();
        });
    }

    EdgeRooms Rooms{ [this](const QString &playerId, const EdgeRooms::Packet &packet) {
        Tell(playerId, packet);
    } };

protected:
    void Handle(const QString &playerId, const EdgeRooms::Packet &packet) override
    {
        Rooms.Handle(playerId, packet);
        Sweep();
    }
    void Sweep() override
    {
        if (!playing.isActive() && !Rooms.IsEmpty())
            playing.start(50);
    }
    void Greet(const QString &playerId, bool isSameSession,
               VNRPlexoConnection::RemoteConfigPacket &config) override
    {
        config.RoomCacheData = Rooms.Return(playerId, isSameSession);
    }
    void LoseLink(const QString &playerId) override { Rooms.LoseLink(playerId); }
    void Forget(const QString &playerId) override { Rooms.PutOut(playerId); }

private:
    QTimer playing;
};
