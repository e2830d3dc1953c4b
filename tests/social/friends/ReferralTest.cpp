#include "MainSceneTest.h"

#include "player/ExpManager.h"
#include "social/referral/ReferralManager.h"

using namespace Qt::StringLiterals;

class ReferralTest : public MainSceneTest {
protected:
    std::string States()
    {
        std::string states;
        for (const auto &step : ReferralManager::Instance->referralData->ReferralDataItems)
            states += std::to_string(int(step.Status));
        return states;
    }
};

TEST_F(ReferralTest, EachInvitedFriendCompletesAStep)
{
    Start();
    const auto referral = ReferralManager::Instance;
    EXPECT_EQ(States(), "00000");
    EXPECT_EQ(referral->secondAvatarReward, "avatars/40");
    EXPECT_EQ(referral->legendaryBorderReward, "borders/legendary2");
    const OtherPlayer sara(u"sara"_s), babak(u"babak"_s);
    const std::map<QString, QString> mine{ { u"ref_id"_s, Mine().id } };
    EXPECT_EQ(sara.Ask(u"create_referral_gift"_s, mine), "");
    EXPECT_EQ(sara.Ask(u"create_referral_gift"_s, mine), "referral_before");
    EXPECT_EQ(babak.Ask(u"create_referral_gift"_s, mine), "");
    referral->isLocked = false;
    referral->Open();
    Settle();
    EXPECT_EQ(States(), "11000");
    EXPECT_EQ(referral->GetLevelIndex(), 2);

    const int coins = manager->Coin;
    server.Fail(u"gift"_s, Fault::Drop);
    for (const char *after : { "11000", "21000", "21000" }) { // the third time, nothing is left
        referral->TakeGift(referral->referralData->ReferralDataItems[0].GiftID);
        Settle();
        referral->Open();
        Settle();
        EXPECT_EQ(States(), after);
    }
    EXPECT_EQ(manager->Coin, coins + 2000);
    TakeLog();
}

TEST_F(ReferralTest, AnInvitationIsReportedOnce)
{
    Start();
    const OtherPlayer sara(u"sara"_s);
    Preferences::SetText(u"referral_id"_s, sara.id);
    const auto referral = ReferralManager::Instance;
    server.TakeRequested();
    referral->CheckCanCreateReferralGift();
    manager->Level = 3;
    for (int time = 0; time < 3; ++time) {
        if (time == 0)
            server.RespondWith(u"create_referral_gift"_s, 503);
        referral->CheckCanCreateReferralGift();
        Settle();
    }
    EXPECT_EQ(server.TakeRequested().count(u"create_referral_gift"_s), 2);
    EXPECT_TRUE(sara.Ask(u"get_referral_data"_s).contains(uR"("status":1)"_s));
}
