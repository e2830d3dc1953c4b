#pragma once

#include "GameTest.h"
#include "localserver/LocalServer.h"
#include "platform/services/Web.h"

// The game beside a local server of its own.
class ServerTest : public GameTest {
protected:
    ServerTest() { EXPECT_TRUE(server.Listen(0)); }
    ~ServerTest() override { Web::Close(); }

    QTemporaryDir accounts;
    LocalServer server{ accounts.path() };
};
