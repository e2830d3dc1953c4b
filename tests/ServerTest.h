#pragma once

#include "GameTest.h"
#include "localserver/LocalServer.h"
#include "platform/services/Web.h"

#include <QTest>

// The game beside a local server of its own.
class ServerTest : public GameTest {
protected:
    ServerTest() { EXPECT_TRUE(server.Listen(0)); }
    ~ServerTest() override { Web::Close(); }

    // Steps the game in real time, as the network needs it.
    template <class Condition>
    bool WaitUntil(Condition isMet)
    {
        return QTest::qWaitFor([&] { return Step(), isMet(); });
    }

    QTemporaryDir accounts;
    LocalServer server{ accounts.path() };
};
