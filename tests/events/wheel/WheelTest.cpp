#include "MainSceneTest.h"

#include "ads/ScriptedNetwork.h"
#include "core/store/PlayerData.h"
#include "events/wheel/UISpin.h"
#include "look/Label.h"
#include "platform/Clock.h"
#include "platform/records/AnyJson.h"
#include "shop/GiftUtil.h"
#include "shop/ShopManager.h"
#include "shop/gift/GiftPanelUIHelper.h"
#include "stage/LazyScreen.h"

using namespace Qt::StringLiterals;

class WheelTest : public MainSceneTest {
protected:
    void Begin(const QDateTime &now)
    {
        Preferences::SetInt(u"level"_s, 2);
        Clock::Set(now);
        if (PlayerData::OwnId().isEmpty())
            Start(); // the first start only registers the player
        Start();
        spins = SpinManager::instance;
        wheel = UISpin::instance;
    }

    const QDateTime begin{ QDate(2026, 3, 21), QTime(9, 0), Qt::UTC };
    Ref<SpinManager> spins;
    Ref<UISpin> wheel;
};

TEST_F(WheelTest, OneFreeSpinADayStopsAtThePrize)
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
    EXPECT_TRUE(wheel->panel->ActiveSelf()); // a turning wheel can't be left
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

TEST_F(WheelTest, AGoldenSpinIsNeverLost)
{
    Begin(begin);
    const auto table = UIManager::instance->table;
    table->SetActive(true);
    GiftUtil::Grant({ { u"gold_spin"_s, u"1"_s } }, {});
    Pass(3);
    EXPECT_FALSE(wheel->panel->ActiveSelf()) << "it waits for the end of the game";
    table->SetActive(false);
    Pass(3);
    EXPECT_TRUE(wheel->isTurning);
    Begin(begin.addSecs(60)); // the game was killed meanwhile
    wheel->OpenSpin();
    EXPECT_TRUE(wheel->isGolden);
    wheel->Spin();
    Pass(6);
    EXPECT_EQ(spins->GoldenSpins, 0);
    EXPECT_TRUE(spins->open); // the free daily spin is still there
    Settle();
    EXPECT_EQ(TextOf(AnyJson(Mine().save), "golden_spins"), u"0"_s) << "used up on all devices";
}

TEST_F(WheelTest, PrizesHaveTheirConfiguredChances)
{
    Begin(begin);
    constexpr int Turns = 10000;
    std::map<int, int> won; // by amount
    float all = 0;
    for (const SpinGifInfo &gift : spins->giftInfo)
        all += float(gift.chance);
    for (int place = 0; SpinGifInfo & gift : spins->giftInfo)
        gift.giftAmount = ++place;
    for (int turn = 0; turn < Turns; ++turn) {
        const auto fields = UISpin::DrawFields(spins->giftInfo, true);
        ASSERT_EQ(fields.size(), 8u);
        ++won[fields.at(UISpin::DrawWinner(fields)).giftAmount];
    }
    for (const SpinGifInfo &gift : spins->giftInfo)
        EXPECT_NEAR(float(won[gift.giftAmount]) / Turns, float(gift.chance) / all, 0.04)
            << NameOf(gift.giftType).toStdString();
}

TEST_F(WheelTest, AKillLosesNeitherTheSpinNorThePrize)
{
    Begin(begin);
    spins->giftInfo = { { GiftType::Ticket, 10, 100 } };
    wheel->OpenSpin();
    wheel->Spin();
    Pass(2);
    const SpinGifInfo seen = wheel->Winner();
    Begin(begin.addSecs(60)); // killed while the wheel turned
    ASSERT_TRUE(spins->open);
    spins->giftInfo = { { GiftType::Avatar, 3, 100 } };
    wheel->OpenSpin();
    EXPECT_EQ(wheel->Winner().giftAmount, seen.giftAmount) << "restarting doesn't change the prize";
    const int before = manager->Ticket + manager->Lucky;
    wheel->Spin();
    while (wheel->isTurning)
        Step();
    // The pointer shows the prize that he won.
    const int field = int(1440 - wheel->turn) / 45;
    const int shown = wheel->fields.at(field)->value->Text().toInt();
    EXPECT_EQ(shown, wheel->Winner().giftAmount);
    Settle();
    Begin(begin.addSecs(120)); // killed before he has seen it
    EXPECT_EQ(manager->Ticket + manager->Lucky, before + shown);
    EXPECT_FALSE(spins->open);
}

TEST_F(WheelTest, ASpinCountsEvenIfTheServerMissedIt)
{
    Begin(begin);
    spins->giftInfo = { { GiftType::Spin, 1, 100 } };
    wheel->OpenSpin();
    for (int upload = 0; upload < 3; ++upload)
        server.RespondWith(u"setUserProfile"_s, 500);
    wheel->Spin();
    Pass(6);
    Settle();
    Begin(begin.addSecs(600));
    EXPECT_FALSE(spins->HasFreeSpin());
    EXPECT_EQ(spins->WatchedSpins, 1) << "the spin that he won is kept";
    Begin(begin.addSecs(25 * 3600));
    EXPECT_TRUE(spins->HasFreeSpin());
    TakeLog();
}

TEST_F(WheelTest, OwnedItemsArentWonAgain)
{
    constexpr int Portrait = 30;
    Begin(begin);
    spins->giftInfo = { { GiftType::Avatar, Portrait, 100 }, { GiftType::Lucky, 3, 0 } };
    wheel->OpenSpin();
    EXPECT_EQ(wheel->Winner().giftType, GiftType::Avatar);
    wheel->Leave();
    ShopManager::instance->Give(ShopItemType::Avatar, Portrait); // before the spin
    wheel->OpenSpin();
    EXPECT_EQ(wheel->Winner().giftType, GiftType::Lucky);
}

TEST_F(WheelTest, AnAdBringsAnotherSpin)
{
    ScriptedNetwork::Open();
    Begin(begin);
    spins->giftInfo = { { GiftType::Avatar, 20, 100 } }; // no ad offers the same portrait again
    wheel->OpenSpin();
    wheel->Spin();
    Pass(6);
    spins->giftInfo = { { GiftType::Ticket, 10, 100 } };
    GiftPanelUIHelper::instance->Close();
    Pass(1);
    ASSERT_TRUE(wheel->canWatch);
    EXPECT_FALSE(wheel->canTurn);
    wheel->WatchAndSpin();
    auto &film = *ScriptedNetwork::adverts.back();
    film.told.loaded();
    Step(2);
    const int tickets = manager->Ticket;
    film.Watch();
    Pass(8);
    EXPECT_EQ(manager->Ticket, tickets + 10);
    GiftPanelUIHelper::instance->Close();
    Pass(1);
    EXPECT_FALSE(wheel->canWatch);
    EXPECT_FALSE(wheel->canTurn);
    ScriptedNetwork::Close();
}

TEST_F(WheelTest, TheGoldenWheelShowsItsPrizesBeforeThePayment)
{
    Begin(begin);
    manager->Level = 6;
    spins->giftInfo = { { GiftType::Avatar, 20, 100 } };
    wheel->OpenSpin();
    ASSERT_TRUE(wheel->canBuy);
    wheel->LookAtGolden();
    EXPECT_TRUE(wheel->isGolden);
    EXPECT_FALSE(wheel->canTurn);
    wheel->Leave(); // back to the free spin
    EXPECT_FALSE(wheel->isGolden);
    ASSERT_TRUE(wheel->canTurn);
    wheel->Spin();
    Pass(6);
    GiftPanelUIHelper::instance->Close();
    Pass(1);
    wheel->Leave(); // shows the golden wheel as an offer
    ASSERT_TRUE(wheel->isOffer);
    const SpinGifInfo seen = wheel->Winner();
    wheel->DoSpinGold();
    Pass(3);
    EXPECT_TRUE(wheel->isTurning);
    EXPECT_EQ(wheel->Winner().giftAmount, seen.giftAmount);
    Pass(5);
    GiftPanelUIHelper::instance->Close();
    Pass(1);
    wheel->Leave();
    EXPECT_FALSE(wheel->panel->ActiveSelf());
}

TEST_F(WheelTest, AGameLeftOpenOffersTheNextDaysSpin)
{
    Begin(begin);
    spins->giftInfo = { { GiftType::Lucky, 3, 100 } };
    wheel->OpenSpin();
    wheel->Spin();
    Pass(6);
    Settle();
    ASSERT_FALSE(spins->open);
    Clock::Set(begin.addSecs(24 * 3600 + 60));
    Pass(2);
    Settle();
    Step(2);
    EXPECT_TRUE(spins->HasFreeSpin());
    EXPECT_TRUE(spins->open);
}
