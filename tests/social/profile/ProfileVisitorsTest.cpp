#include "MainSceneTest.h"

#include "events/leaderboards/ProfileStrip.h"
#include "localserver/Events.h"
#include "social/friends/UiFriendRequest.h"
#include "social/profile/ProfileManager.h"
#include "social/profile/WhoSawMeManager.h"

using namespace Qt::StringLiterals;

class ProfileVisitorsTest : public MainSceneTest {
protected:
    void LookAtMyself()
    {
        ProfileManager::Instance->CheckProfile(Mine().id);
        Settle();
        Step(2);
    }
    int Days() { return Server::Subscription::Of(Mine().id, u"profile_visitor"_s).Days(); }
};

TEST_F(ProfileVisitorsTest, VisitorsAreShownToPayingPlayers)
{
    Start();
    const auto watchers = WhoSawMeManager::Instance;
    const OtherPlayer sara(u"sara"_s);
    sara.Ask(u"getUserProfile"_s, { { u"client_id"_s, Mine().id } });
    LookAtMyself();
    EXPECT_TRUE(watchers->isForSale);
    EXPECT_EQ(watchers->days, "30");
    EXPECT_EQ(watchers->visitors->number, 0);

    // Paid for while the server was unreachable: the days are requested again until it answers.
    Server::Publish(Server::ItemPaid{ Mine().id, u"profile_visitor"_s, {} });
    server.RespondWith(u"profile_visit_action"_s, 503);
    watchers->SetProfileVisitorEnable({});
    Settle();
    EXPECT_EQ(Days(), 0);
    watchers->Init();
    Settle();
    Step(2);
    EXPECT_EQ(Days(), 30);
    watchers->Init(); // they aren't added again
    Settle();
    EXPECT_EQ(Days(), 30);

    LookAtMyself();
    EXPECT_FALSE(watchers->isForSale);
    ASSERT_EQ(watchers->visitors->FindAll<UiFriendRequest>().size(), 1u);
    EXPECT_EQ(watchers->visitors->FindAll<UiFriendRequest>()[0]->clientId, sara.id);
    EXPECT_FALSE(
        sara.Ask(u"getUserProfile"_s, { { u"client_id"_s, Mine().id } }).contains(u"visitors\":["_s));
    TakeLog();
}
