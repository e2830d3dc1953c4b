#include "MainSceneTest.h"

#include "look/Caption.h"
#include "platform/Clock.h"
#include "player/VerificationManager.h"
#include "shop/VipManager.h"

using namespace Qt::StringLiterals;

// VIP and verification, whose days the server counts.
class TimedStatusTest : public MainSceneTest {
protected:
    TimedStatusTest()
    {
        Start();
        for (const QString &item : { u"vip"_s, u"vipm"_s, u"green_verification"_s })
            Server::Due::Add(Mine().id, item, 100);
    }

    // The requests that this causes.
    std::string Asked(const std::function<void()> &job)
    {
        server.TakeRequested();
        job();
        Settle();
        return server.TakeRequested().join(' ').toStdString();
    }

    std::string Vip() { return VipManager::VIP() ? "VIP+" : VipManager::VIPm() ? "VIP" : "none"; }
};

TEST_F(TimedStatusTest, TheServerDecidesOnSubscriptions)
{
    const struct {
        int status;
        const char *data, *before, *after;
    } cases[] = {
        { 200, R"({\"days\":3,\"type\":1})", "VIPm", "VIP+" },
        { 200, R"({\"days\":9,\"type\":2})", "VIP", "VIP" },
        { 200, R"({\"days\":0,\"type\":2})", "VIPm", "none" },
        { 200, R"({\"days\":0,\"type\":0})", "VIP", "VIP+" },
        { 200, "", "VIP", "VIP+" },
        { 500, "no", "VIP", "none" },
    };
    for (const auto &[status, data, before, after] : cases) {
        SCOPED_TRACE(data);
        Preferences::SetInt(u"VIP"_s, before == "VIP"_L1);
        Preferences::SetInt(u"VIPm"_s, before == "VIPm"_L1);
        server.RespondWith(u"vip_action"_s, status, QByteArray("{\"data\":\"") + data + "\"}");
        VipManager::CheckVip();
        Settle();
        EXPECT_EQ(Vip(), after);
    }
    server.RespondWith(u"vip_action"_s, 200, R"({"data":"{\"days\":3,\"type\":1}"})");
    VipManager::CheckVip();
    Settle();
    Preferences::SetText(u"lan"_s, u"en"_s);
    EXPECT_EQ(VipManager::DaysLeft(),
              u"You have  <color=yellow><size=50>3</size></color>  days of VIP+ left"_s);
    EXPECT_EQ(VipManager::GetVipXp(101), 50);
}

TEST_F(TimedStatusTest, ASubscriptionWhoseAnswerWasLostCountsOnce)
{
    server.Fail(u"vip_action"_s, Fault::Drop);
    VipManager::ActivateVip(30, VipType::Normal, true, false);
    EXPECT_EQ(Vip(), "VIP"); // active at once
    Settle();
    EXPECT_EQ(ui->errorText->en.value(), u"Please check your internet connection"_s);
    EXPECT_EQ(Vip(), "VIP");
    EXPECT_EQ(Server::Subscription::Of(Mine().id, u"vip"_s).Days(), 30);
    EXPECT_EQ(VipManager::creditTime, 30);
    EXPECT_FALSE(Preferences::Text(u"vip_buy_time"_s).isEmpty());

    VipManager::ActivateVip(10, VipType::Normal, true, false); // adds days
    Settle();
    EXPECT_EQ(VipManager::creditTime, 40);
    EXPECT_EQ(Preferences::Int(u"vip_duration"_s), 40);

    VipManager::ActivateVip(5, VipType::Plus, true, false); // a better type
    Settle();
    EXPECT_EQ(Vip(), "VIP+");
    EXPECT_EQ(VipManager::creditTime, 5);
}

TEST_F(TimedStatusTest, VipIsPausedDuringVipPlus)
{
    VipManager::ActivateVip(10, VipType::Normal, true, false);
    Settle();
    VipManager::ActivateVip(5, VipType::Plus, true, false);
    Settle();
    VipManager::BuyVIP(u"vip_30"_s);
    EXPECT_EQ(ui->errorText->en.value(), u"You can't buy VIP while VIP+ is active"_s);
    VipManager::ActivateVip(30, VipType::Normal, true, false); // paid for earlier, but only delivered now
    EXPECT_EQ(ui->errorText->en.value(), u"Your VIP starts when VIP+ ends"_s);
    Settle();
    EXPECT_EQ(Vip(), "VIP+");
    EXPECT_EQ(VipManager::creditTime, 5);

    VipManager::ActivateVip(2, VipType::Plus, true, false);
    Settle();
    Clock::Set(Clock::Now().addSecs(7 * 24 * 3600 + 60));
    VipManager::CheckVip();
    Settle();
    EXPECT_EQ(Vip(), "VIP");
    EXPECT_EQ(VipManager::creditTime, 40);
}

TEST_F(TimedStatusTest, ABadgeSurvivesAStartWithoutNetwork)
{
    EXPECT_EQ(Asked([] { VerificationManager::SetVerification(30, false); }),
              "verification_action verification_action setUserProfile");
    EXPECT_EQ(VerificationManager::GetVerificationType(), VerificationType::Green);
    EXPECT_EQ(VerificationManager::GetVerificationDurationInDays(), 30);
    EXPECT_TRUE(Mine().exposed.contains(u"\"VERIFICATION_TYPE\":\"3\""_s));

    server.RespondWith(u"verification_action"_s, 500);
    EXPECT_EQ(Asked([] { VerificationManager::CheckVerification(true); }), "verification_action");
    EXPECT_EQ(VerificationManager::GetVerificationType(), VerificationType::Green);

    server.RespondWith(u"verification_action"_s, 503);
    Asked([] { VerificationManager::SetVerification(5, true); }); // bought without a connection
    EXPECT_EQ(Server::Subscription::Of(Mine().id, u"verification"_s).Days(), 30);
    Start();
    EXPECT_EQ(VerificationManager::GetVerificationDurationInDays(), 35);

    Server::Subscription().Save(Mine().id, u"verification"_s);
    EXPECT_EQ(Asked([] { VerificationManager::CheckVerification(true); }), "verification_action");
    EXPECT_EQ(VerificationManager::GetVerificationType(), VerificationType::None);
    EXPECT_EQ(Preferences::Int(u"VERIFICATION_TYPE"_s), 0);
}
