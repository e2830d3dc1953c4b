#pragma once

#include "MainSceneTest.h"
#include "WindowTest.h"
#include "net/connection/SessionFixture.h"
#include "net/services/rooms/VexaNetworkRealTime.h"

// The game as it is for an online player: the main scene in a window, with the server and its rooms. Use a
// SessionPlayer as a second player.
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
        // What the start would have fetched.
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
        EdgeServer::IsGenuine = nullptr;
    }

    // His next connection comes from an address that the server doesn't know yet.
    static void ChangeAddress()
    {
        EdgeServer::IsGenuine = [](const QString &player, const QHostAddress &address) {
            return Server::Accounts::IsLoggedIn(player, address.toString());
        };
        Server::Database::Run("UPDATE sessions SET address = '10.0.0.2'");
    }

    TestWindow window{ true }; // as the rooms do
    TestRooms rooms;
};
