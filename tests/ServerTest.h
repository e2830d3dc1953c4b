#pragma once

#include "GameTest.h"
#include "localserver/Accounts.h"
#include "localserver/Database.h"
#include "localserver/LocalServer.h"
#include "localserver/api/Dues.h"
#include "localserver/api/Subscriptions.h"
#include "platform/services/Preferences.h"
#include "server/api/ProfileOperations.h"
#include "server/remoteconfig/VexaNetworkRemoteConfig.h"
#include "server/settings/VexaServicesSetting.h"

// Another player with an account, who sends requests without running a game.
class OtherPlayer {
public:
    explicit OtherPlayer(const QString &name)
    {
        Server::Account account = Server::Accounts::Add(name);
        account.exposed = ToJson(std::map<QString, QString>{ { QStringLiteral("name"), name } });
        Server::Accounts::Save(account);
        id = account.id;
        token = Server::Accounts::LogIn(account);
    }

    // Returns the response's data, or the reason for the refusal.
    QString Ask(const QString &operation, const std::map<QString, QString> &values = {}) const
    {
        QString said;
        try {
            Server::Database::AllOrNothing([&] {
                said = Server::Operations::Do(operation, { .token = token, .values = values }).envelope.data;
            });
        } catch (const Server::Refusal &refusal) {
            said = QString::fromUtf8(refusal.what());
        }
        return said;
    }

    QString id, token;
};

// The game with a local server of its own.
class ServerTest : public GameTest {
protected:
    ServerTest()
    {
        EXPECT_TRUE(server.Listen(0));
        VexaServices::Reload();
        VexaServices::Setting().onlineUrl = server.Address() + '/';
        VexaServices::Setting().timeout = 60; // it can't answer while this thread builds a screen
        VexaNetworkRemoteConfig::Settings().serverUrl = server.Address();
    }
    ~ServerTest() override { VexaHttpClient::Shutdown(); }

    // How a request ended: "done" or "failed", with the response.
    struct Ended {
        std::string how;
        Post::Respond respond;
    };

    // Passes two callbacks to `call` and waits for one of them.
    template <class Call>
    Ended Wait(Call call)
    {
        std::vector<Ended> ends;
        call([&](const Post::Respond &respond) { ends.push_back({ "done", respond }); },
             [&](const Post::Respond &respond) { ends.push_back({ "failed", respond }); });
        EXPECT_TRUE(WaitUntil([&] { return !ends.empty(); }));
        EXPECT_EQ(ends.size(), 1u);
        return ends.at(0);
    }

    // The player's account, as stored on the server.
    static Server::Account Mine()
    {
        return *Server::Accounts::WithId(Preferences::Text(QStringLiteral("client_id")));
    }
    // Changes it without the game's knowledge.
    static void ChangeMine(const std::function<void(Server::Account &mine)> &change)
    {
        Server::Account mine = Mine();
        change(mine);
        Server::Accounts::Save(mine);
    }

    QTemporaryDir accounts;
    LocalServer server{ accounts.path() };
};
