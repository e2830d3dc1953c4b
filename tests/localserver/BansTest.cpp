#include "OnlineTest.h"

#include "localserver/Events.h"
#include "localserver/api/Bans.h"
#include "online/room/OnlineEventManager.h"

using namespace Qt::StringLiterals;
using VexaNetworkRealTimePlexo::VexaNetworkRealTime;

class BansTest : public OnlineTest {
protected:
    BansTest()
    {
        Start();
        ChangeMine([](Server::Account &mine) { mine.administrator = true; });
    }

    // He may do so.
    std::string BanMyself()
    {
        const Ended ended = Wait([](const auto &onDone, const auto &onError) {
            Social::BanAccount(Mine().id, u"bad"_s, 3, onDone, onError);
        });
        return ended.how + ' ' + ended.respond.data.toStdString();
    }
};

TEST_F(BansTest, WhoIsBannedLosesHisPlaceAtTheTable)
{
    Scenes::Stage().FindAll<OnlineEventManager>().at(0)->SetActive(false); // it isn't a room for a game
    VexaNetworkRealTime::Connect(Mine().id, {}, [](const QString &why) { FAIL() << why.toStdString(); });
    ASSERT_TRUE(WaitUntil([] { return VexaNetworkRealTime::IsConnected(); }));
    VexaNetworkRealTime::CreateRoom(u"hokm"_s, {});
    ASSERT_TRUE(WaitUntil([] { return VexaNetworkRealTime::InRoom(); }));
    EXPECT_EQ(BanMyself(), "done ");
    EXPECT_TRUE(WaitUntil([] { return !VexaNetworkRealTime::InRoom(); }));
    EXPECT_TRUE(BanMyself().starts_with("failed {\"ban_type\""));
}

TEST_F(BansTest, NothingIsKeptWhenAListenerRefuses)
{
    const Server::Hears<Server::PlayerBanned> refuses(
        [](const Server::PlayerBanned &) { throw Server::Refusal(409, u"not him"_s); });
    EXPECT_EQ(BanMyself(), "failed not him");
    EXPECT_FALSE(Mine().IsBanned());
}
