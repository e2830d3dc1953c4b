#pragma once

#include "ServerTest.h"

#include "net/services/chat/VexaNetworkChat.h"
#include "platform/services/Preferences.h"
#include "server/api/Social.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"

// The main scene beside a local server, for a player with an account.
class MainSceneTest : public ServerTest {
protected:
    // What a cold start does, on this device or on a fresh one.
    void Start()
    {
        // Most tests have no chat server, for which their game asks in vain.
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

    // Until all questions have their answers, and those that follow from them.
    void Settle()
    {
        EXPECT_TRUE(WaitUntil([] { return VexaHttpClient::IsIdle(); }));
    }

    Ref<GameManager> manager;
    Ref<UIManager> ui;
};
