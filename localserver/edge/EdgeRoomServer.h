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
            Guarded("Updating the rooms", [this] { Rooms.Update(); });
            if (Rooms.IsEmpty())
                playing.stop();
        });
    }

    EdgeRooms Rooms{ [this](const QString &playerId, const EdgeRooms::Packet &packet) {
        SendTo(playerId, packet);
    } };

protected:
    void Handle(const QString &playerId, const EdgeRooms::Packet &packet) override
    {
        Rooms.Handle(playerId, packet);
        Update();
    }
    void Update() override
    {
        if (!playing.isActive() && !Rooms.IsEmpty())
            playing.start(50);
    }
    void OnHandshake(const QString &playerId, bool isSameSession,
                     VNRPlexoConnection::RemoteConfigPacket &config) override
    {
        config.RoomCacheData = Rooms.Return(playerId, isSameSession);
    }
    void OnDisconnected(const QString &playerId) override { Rooms.OnDisconnected(playerId); }
    void OnKicked(const QString &playerId) override { Rooms.Kick(playerId); }

private:
    QTimer playing;
};
