#pragma once

#include <memory>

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
    static inline EdgeServer *rooms = nullptr;
    static void CloseAll();
};

}
