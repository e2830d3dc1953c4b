#pragma once

#include "localserver/edge/EdgeRoomServer.h"
#include "net/connection/Connection.h"
#include "net/connection/TrustedRoots.h"

// A local real-time server with short waits. Any fixture can have one.
class TestRooms : public EdgeRoomServer {
public:
    TestRooms()
    {
        using VNRPlexoConnection::Waits;
        Waits::Connect = std::chrono::milliseconds(5000);
        Waits::Config = std::chrono::milliseconds(5000);
        Waits::Retry = std::chrono::milliseconds(20);
        VNRPlexoConnection::TrustRoot(Certificate.Root);
        Config.PingInterval = 50;
        Config.PeerDefaultTtl = 10000;
    }
};
