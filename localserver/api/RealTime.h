#pragma once

#include <QString>

#include <memory>

class EdgeRoomServer;
class EdgeServer;

namespace Server {

// The real-time servers that run beside this one. The game finds them at v1/<name>/get; each is created on
// first use:
//
//     const RealTime chat("chat", []() -> std::unique_ptr<EdgeServer> { return std::make_unique<Chats>(); });
class RealTime {
public:
    using Make = std::unique_ptr<EdgeServer> (*)();
    RealTime(const char *name, Make make);

    // The room server, if there is one. Set by its owner.
    static inline EdgeRoomServer *rooms = nullptr;
    // Opens the others on fixed ports from this one on, so that games can reconnect after a restart.
    static void OpenAll(quint16 port);
    static void CloseAll();
    // "127.0.0.1:5504" for WebSockets over TLS, for a client that reached this server as `host`.
    static QString AddressOfRooms(const QString &host);
    // The same for the voice server, over ENet: the game that opens a voice channel tells the others.
    static QString AddressOfVoices(const QString &host);
    // The number of players connected to a server.
    static int PeopleAt(const QString &name);
};

}
