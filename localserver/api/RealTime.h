#pragma once

class EdgeServer;

namespace Server {

// The real-time server beside this one, if there is any.
class RealTime {
public:
    static inline EdgeServer *server = nullptr;
};

}
