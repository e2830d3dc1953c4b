#pragma once

#include "MainSceneTest.h"
#include "WindowTest.h"
#include "net/connection/SessionFixture.h"
#include "net/services/rooms/VexaNetworkRealTime.h"

// The game as somebody has it who plays online: the main scene in a window, beside the server and its rooms.
// A second player is a SessionPlayer.
class OnlineTest : public MainSceneTest {
protected:
    OnlineTest()
    {
        server.SetEdge(&rooms);
        ServiceSettings &settings = VexaNetworkRealTimePlexo::VexaNetworkRealTime::Settings();
        settings.loadBalancerAddress = server.Address();
        settings.logType = VNRPlexoConnection::LogType::None;
        ServiceSettings &chat = VexaNetworkChatPlexo::VexaNetworkChat::Settings();
        chat.loadBalancerAddress = server.Address();
        // What the start would have been told.
        Preferences::SetText(QStringLiteral("VN_URL"), server.Address());
        Preferences::SetText(QStringLiteral("VN_HOKM_URL"), server.Address());
        Preferences::SetText(QStringLiteral("VN_DUEL_URL"), server.Address());
        Preferences::SetInt(QStringLiteral("VN_PROTOCOL"), int(settings.protocol));
    }
    ~OnlineTest() override
    {
        VexaNetworkChatPlexo::VexaNetworkChat::Disconnect();
        VexaNetworkRealTimePlexo::VexaNetworkRealTime::Disconnect();
        server.SetEdge(nullptr);
    }

    TestWindow window;
    TestRooms rooms;
};
