#pragma once

#include "ServerTest.h"

#include "net/services/chat/VexaNetworkChat.h"
#include "platform/services/Preferences.h"
#include "player/TimeManager.h"
#include "server/api/Social.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"

// The main scene with a local server, for a player with an account.
class MainSceneTest : public ServerTest {
protected:
    MainSceneTest() { TimeManager::TakeServerTime({}); } // forgets the last test's

    // A cold start: registers if this device has no account yet, and logs in.
    void Start()
    {
        // Most tests have no chat server, and the failed connections would be logged.
        VexaNetworkChatPlexo::VexaNetworkChat::Settings().logType = VNRPlexoConnection::LogType::None;
        Wait([](const auto &onDone, const auto &onError) {
            Social::RegisterAndLogin(QStringLiteral("phone"), [=] { onDone({}); }, onError);
        });
        Load<UIManager>(QStringLiteral("MainGame"));
        manager = GameManager::instance;
        ui = UIManager::instance;
        Step(3);
        Settle();
    }

    // Waits until all requests are answered, including those that follow from the answers.
    void Settle()
    {
        EXPECT_TRUE(WaitUntil([] { return VexaHttpClient::IsIdle(); }));
    }

    Ref<GameManager> manager;
    Ref<UIManager> ui;
};
