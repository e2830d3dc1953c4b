#include "MainSceneTest.h"

#include "events/wheel/UISpin.h"
#include "platform/Clock.h"
#include "shop/GiftUtil.h"
#include "stage/Later.h"

using namespace Qt::StringLiterals;

class WheelTest : public MainSceneTest {
protected:
    void Begin(const QDateTime &now)
    {
        Preferences::SetInt(u"level"_s, 2);
        Clock::Set(now);
        if (Preferences::Text(u"client_id"_s).isEmpty())
            Start(); // the first login only registers
        Start();
        spins = SpinManager::instance;
        wheel = UISpin::instance;
    }

    const QDateTime begin{ QDate(2026, 3, 21), QTime(9, 0), Qt::UTC };
    Ref<SpinManager> spins;
    Ref<UISpin> wheel;
};

TEST_F(WheelTest, ItTurnsOnceADayToWhatIsWon)
{
    Begin(begin);
    ASSERT_TRUE(spins->open);
    EXPECT_EQ(spins->giftInfo.size(), 11u);
    spins->giftInfo = { { GiftType::SmallGold, 500, 0 }, { GiftType::Lucky, 3, 100 } };
    wheel->OpenSpin();
    const int lucky = manager->Lucky;
    wheel->Spin();
    wheel->Spin();
    wheel->Leave();
    EXPECT_TRUE(wheel->panel->ActiveSelf()); // nobody leaves a turning wheel
    Pass(6);
    EXPECT_EQ(manager->Lucky, lucky + (wheel->Winner().giftType == GiftType::Lucky ? 3 : 0));
    EXPECT_EQ(int(wheel->turn) % 45, 0);
    wheel->Spin();
    EXPECT_FALSE(wheel->isTurning);
    EXPECT_FALSE(spins->open);
    Settle();
    Begin(begin.addSecs(23 * 3600));
    EXPECT_FALSE(spins->open);
    Begin(begin.addSecs(25 * 3600));
    EXPECT_TRUE(spins->open);
}

TEST_F(WheelTest, AGoldenTurnIsNeverLost)
{
    Begin(begin);
    GiftUtil::Grant({ { u"gold_spin"_s, u"1"_s } }, {});
    Pass(3);
    EXPECT_TRUE(wheel->isTurning);
    Begin(begin.addSecs(60)); // the game was ended meanwhile
    wheel->OpenSpin();
    EXPECT_TRUE(wheel->isGolden);
    wheel->Spin();
    Pass(6);
    EXPECT_EQ(spins->GoldenSpins, 0);
    EXPECT_TRUE(spins->open); // today's own turn is still there
}
