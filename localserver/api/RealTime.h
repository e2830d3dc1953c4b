#pragma once

#include <QString>

#include <memory>

class EdgeRoomServer;
class EdgeServer;

namespace Server {

// The real-time servers beside this one. The game asks for them at v1/<name>/get; each is made when it is
// first asked for:
//
//     const RealTime chat("chat", []() -> std::unique_ptr<EdgeServer> { return std::make_unique<Chats>(); });
class RealTime {
public:
    using Make = std::unique_ptr<EdgeServer> (*)();
    RealTime(const char *name, Make make);

    // The one for the rooms, if there is any. Its owner says which.
    static inline EdgeRoomServer *rooms = nullptr;
    // The others, from this port on: who was connected before a restart finds them there again.
    static void OpenAll(quint16 port);
    static void CloseAll();
    // "127.0.0.1:5504" for web sockets over TLS, for who has reached this server as the host.
    static QString AddressOfRooms(const QString &host);
    // The same for the voices, over ENet: the one that opens a room names it to the others.
    static QString AddressOfVoices(const QString &host);
    // How many are connected to a server now.
    static int PeopleAt(const QString &name);
};

}
