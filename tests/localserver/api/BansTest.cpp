#include "OnlineTest.h"

#include "localserver/Events.h"
#include "localserver/api/Bans.h"
#include "online/room/OnlineEventManager.h"
#include "server/api/OnlineOperations.h"
#include "server/api/Social.h"

using namespace Qt::StringLiterals;
using VexaNetworkRealTimePlexo::VexaNetworkRealTime;

class BansTest : public OnlineTest {
protected:
    BansTest()
    {
        Start();
        ChangeMine([](Server::Account &mine) { mine.administrator = true; });
    }

    void SitDown()
    {
        Scenes::Stage().FindAll<OnlineEventManager>().at(0)->SetActive(false); // this room has no game
        VexaNetworkRealTime::Connect(Mine().id, {}, [](const QString &why) { FAIL() << why.toStdString(); });
        ASSERT_TRUE(WaitUntil([] { return VexaNetworkRealTime::IsConnected(); }));
        VexaNetworkRealTime::CreateRoom(u"hokm"_s, {});
        ASSERT_TRUE(WaitUntil([] { return VexaNetworkRealTime::InRoom(); }));
    }

    // Allowed for an administrator.
    std::string BanMyself(const QString &reason = u"bad"_s)
    {
        const Ended ended = Wait([&](const auto &onDone, const auto &onError) {
            Social::BanAccount(Mine().id, reason, 3, onDone, onError);
        });
        return ended.how + ' ' + ended.respond.data.toStdString();
    }
};

TEST_F(BansTest, ABannedPlayerLosesHisSeat)
{
    SitDown();
    EXPECT_EQ(BanMyself(), "done ");
    EXPECT_TRUE(WaitUntil([] { return !VexaNetworkRealTime::InRoom(); }));
    EXPECT_TRUE(BanMyself().starts_with("failed {\"ban_type\""));
}

TEST_F(BansTest, DeletingTheAccountFreesTheSeat)
{
    SitDown();
    Wait([](const auto &onDone, const auto &onError) { Social::DeleteAccount(onDone, onError); });
    EXPECT_TRUE(WaitUntil([] { return !VexaNetworkRealTime::InRoom(); }));
}

TEST_F(BansTest, AnOnlineBanAppliesOnlyToRooms)
{
    Scenes::Stage().FindAll<OnlineEventManager>().at(0)->SetActive(false);
    VexaNetworkRealTime::Connect(Mine().id, {}, [](const QString &why) { FAIL() << why.toStdString(); });
    ASSERT_TRUE(WaitUntil([] { return VexaNetworkRealTime::IsConnected(); }));
    EXPECT_EQ(BanMyself(u"online_ban"_s), "done ");
    const Ended told =
        Wait([](const auto &onDone, const auto &onError) { Social::GetOnlineDataAction(onDone, onError); });
    EXPECT_TRUE(told.respond.data.contains(uR"("client_status":"banned")"_s))
        << told.respond.data.toStdString();
    EXPECT_TRUE(told.respond.data.contains(u"3 days left"_s)) << told.respond.data.toStdString();
    VexaNetworkRealTime::Connect(Mine().id, {}, {});
    WaitUntil([] { return VexaNetworkRealTime::IsConnected(); });
    VexaNetworkRealTime::CreateRoom(u"hokm"_s, {});
    Step(60);
    EXPECT_FALSE(VexaNetworkRealTime::InRoom());
}

TEST_F(BansTest, ARefusingListenerRollsEverythingBack)
{
    const Server::Listener<Server::PlayerBanned> refuses(
        [](const Server::PlayerBanned &) { throw Server::Refusal(409, u"not him"_s); });
    EXPECT_EQ(BanMyself(), "failed not him");
    EXPECT_FALSE(Mine().IsBanned());
}
