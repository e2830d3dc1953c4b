#include "MainSceneTest.h"

#include "core/store/StoredDate.h"
#include "events/NewbieOfferManager.h"
#include "events/daily/DailyRewardManager.h"
#include "events/wheel/SpinManager.h"
#include "platform/Clock.h"
#include "player/ExpManager.h"
#include "player/TimeManager.h"
#include "shop/clothes/ShopUtil.h"
#include "stage/LazyScreen.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

class DailyRewardTest : public MainSceneTest {
protected:
    // The day that can be claimed if the game is started at this time, or 0.
    int DayAt(const QDateTime &now)
    {
        Clock::Set(now);
        Start();
        daily = DailyRewardManager::instance;
        return daily->open ? int(daily->today) : 0;
    }
    void Take()
    {
        daily->OpenDailyRewardPanel();
        daily->TakeToday();
        daily->TakeToday(); // a second tap gives nothing
        Settle();
    }

    const QDateTime begin{ QDate(2026, 3, 21), QTime(9, 0), Qt::UTC };
    Ref<DailyRewardManager> daily;
};

TEST_F(DailyRewardTest, EachDaysGiftIsGivenOnce)
{
    Preferences::SetInt(u"level"_s, 2);
    EXPECT_EQ(DayAt(begin), 1);
    const int coins = manager->Coin;
    Take();
    EXPECT_EQ(manager->Coin, coins + 300);
    const QString kept = Preferences::Text(u"daily_reward_data"_s);
    EXPECT_TRUE(kept.contains(QRegularExpression(u"\"2026-03-21T09:0\\d:\\d\\d\""_s))) << qPrintable(kept);
    EXPECT_FALSE(daily->open);
    EXPECT_FALSE(daily->dailyRewardPanel->ActiveSelf());
    constexpr std::pair<int, int> DayAfterMinutes[] = {
        { 23 * 60 + 59, 0 }, { 24 * 60 + 1, 2 }, { 47 * 60 + 59, 2 }, { 48 * 60 + 1, 1 }
    };
    for (const auto &[minutes, day] : DayAfterMinutes)
        EXPECT_EQ(DayAt(begin.addSecs(minutes * 60)), day) << minutes;
}

TEST_F(DailyRewardTest, AGiftTakenLongAfterTheStartCountsFromThenOn)
{
    Preferences::SetInt(u"level"_s, 2);
    EXPECT_EQ(DayAt(begin), 1);
    Clock::Set(begin.addSecs(20 * 3600));
    server.RespondWith(u"serverTime"_s, 503);
    Take();
    EXPECT_EQ(DayAt(begin.addSecs(25 * 3600)), 0);
    EXPECT_EQ(DayAt(begin.addSecs(49 * 3600)), 2);
    TakeLog();
}

// New players reach these levels in their first session, so no restart may be needed.
TEST_F(DailyRewardTest, GiftsAppearAtHomeOnceTheirLevelIsReached)
{
    EXPECT_EQ(DayAt(begin), 0);
    const auto open = [this](int level) {
        manager->Level = level;
        emit ExpManager::instance->LevelReached(level);
        Settle();
        Step(2);
        return std::array<bool, 3>{ daily->open, SpinManager::instance->open,
                                    NewbieOfferManager::instance->open };
    };
    EXPECT_EQ(open(2), (std::array{ true, true, false }));
    EXPECT_FALSE(daily->dailyRewardPanel->ActiveSelf());
    Take();
    EXPECT_EQ(open(5), (std::array{ false, true, true })) << "today's is taken";
}

TEST_F(DailyRewardTest, AfterTheLastDayItStartsAgain)
{
    Preferences::SetInt(u"level"_s, 5);
    for (int day = 1; day <= 7; ++day) {
        EXPECT_EQ(DayAt(begin.addSecs(day * 25 * 3600)), day);
        Pass(1.2f);
        EXPECT_TRUE(daily->dailyRewardPanel->ActiveSelf()); // by itself
        Take();
    }
    EXPECT_EQ(DayAt(begin.addSecs(8 * 25 * 3600)), 1);
}

TEST_F(DailyRewardTest, TurningTheClockBackRepeatsNoGift)
{
    Preferences::SetInt(u"level"_s, 2);
    const auto hours = [this](int count) { return begin.addSecs(count * 3600); };
    EXPECT_EQ(DayAt(hours(0)), 1);
    Take();
    EXPECT_EQ(DayAt(hours(25)), 2);
    Take();
    EXPECT_EQ(DayAt(hours(1)), 0);
    EXPECT_EQ(DayAt(hours(-100)), 0);
    EXPECT_EQ(DayAt(hours(48)), 0);
    EXPECT_EQ(DayAt(hours(50)), 3) << "his streak is kept";
    Take();
    EXPECT_EQ(DayAt(hours(99)), 1) << "he stayed away too long";
    Take();
    EXPECT_EQ(DayAt(hours(124)), 2);
}

// Berlin skips 02:00 to 03:00 on 29 March.
class SummerTimeTest : public DailyRewardTest {
protected:
    SummerTimeTest() { Live("Europe/Berlin"); }
    ~SummerTimeTest() override { Live(home); }

    static void Live(const QByteArray &zone)
    {
        zone.isNull() ? qunsetenv("TZ") : qputenv("TZ", zone);
        tzset();
    }
    const QByteArray home = qgetenv("TZ");
};

TEST_F(SummerTimeTest, CostsNoGift)
{
    Preferences::SetInt(u"level"_s, 2);
    const QDateTime first{ QDate(2026, 3, 28), QTime(2, 20), Qt::UTC };
    EXPECT_EQ(DayAt(first), 1);
    Take();
    EXPECT_EQ(DayAt(first.addSecs(24 * 3600 - 60)), 0);
    EXPECT_EQ(DayAt(first.addSecs(24 * 3600 + 60)), 2);
    Take();
    EXPECT_EQ(DayAt(first.addSecs(48 * 3600)), 0);
    EXPECT_EQ(DayAt(first.addSecs(48 * 3600 + 120)), 3);
}

TEST_F(DailyRewardTest, ACorrectedDateBlocksNoGift)
{
    Preferences::SetInt(u"level"_s, 2);
    EXPECT_EQ(DayAt(begin.addYears(1)), 1);
    Take();
    SpinManager::instance->SetLastSpinTime();
    Settle();
    const auto clothes = ShopUtil::TryGetShopItemData(ShopItemType::Avatar)->SaveTime;
    EXPECT_EQ(DayAt(begin), 2);
    EXPECT_TRUE(SpinManager::instance->HasFreeSpin());
    EXPECT_NE(ShopUtil::TryGetShopItemData(ShopItemType::Avatar)->SaveTime, clothes);
}

TEST_F(DailyRewardTest, AWrongDateOnTheDeviceCostsNoStreak)
{
    Preferences::SetInt(u"level"_s, 2);
    EXPECT_EQ(DayAt(begin), 1);
    Take();
    TimeManager::TakeServerTime({}); // the next start gets no configuration
    const QString now = StoredDate::ToText(begin.addSecs(25 * 3600));
    server.RespondWith(u"serverTime"_s, 200, "{\"data\":\"" + now.toUtf8() + "\"}");
    EXPECT_EQ(DayAt(begin.addDays(3)), 2);
}

TEST_F(DailyRewardTest, AGameLeftOpenShowsTheNextDaysGift)
{
    Preferences::SetInt(u"level"_s, 2);
    EXPECT_EQ(DayAt(begin), 1);
    Take();
    Clock::Set(begin.addSecs(24 * 3600 + 60));
    Pass(2);
    Settle();
    Step(2);
    ASSERT_TRUE(daily->open);
    EXPECT_EQ(daily->today, 2);
    const int lucky = manager->Lucky;
    Take();
    EXPECT_EQ(manager->Lucky, lucky + 2);
    EXPECT_FALSE(daily->open);
}
