#include "MainSceneTest.h"

#include "ScriptedNetwork.h"
#include "ads/AdsManager.h"
#include "ads/VideoAddHelper.h"
#include "look/Purse.h"
#include "offline/cities/Cities.h"
#include "offline/cities/OfflineGameModeInfo.h"
#include "platform/Clock.h"
#include "shop/ShopPanel.h"
#include "stage/LazyScreen.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"
#include "table/GameResult.h"

using namespace Qt::StringLiterals;

class AdsManagerTest : public MainSceneTest {
protected:
    AdsManagerTest() { ScriptedNetwork::Open(); }
    ~AdsManagerTest() override { ScriptedNetwork::Close(); }

    void Begin()
    {
        Preferences::SetInt(u"level"_s, 8);
        Start();
        Start();
        ads = AdsManager::Instance;
        ASSERT_TRUE(ads->available);
    }
    // The player watches the requested video, to the end or not.
    void See(bool whole)
    {
        ScriptedNetwork::Playing &film = *ScriptedNetwork::adverts.back();
        EXPECT_EQ(film.kind, AdNetwork::Rewarded);
        film.told.loaded();
        Step(2);
        film.told.shown();
        if (whole)
            film.told.rewarded();
        film.told.closed();
        Step(2);
        EXPECT_FALSE(LoadingPanelHelper::instance->ActiveSelf());
    }

    Ref<AdsManager> ads;
};

TEST_F(AdsManagerTest, AdsBringCoinsUpToADailyLimit)
{
    Begin();
    const int before = manager->Coin;
    for (int film = 0; film < manager->AdsLimitCount; ++film) {
        ads->FreeCoinVideo();
        See(film != 0);
    }
    EXPECT_EQ(manager->Coin, before + 4 * 200);
    ads->FreeCoinVideo();
    See(true);
    EXPECT_TRUE(ads->isBlocked);
    const size_t asked = ScriptedNetwork::adverts.size();
    ads->FreeCoinVideo();
    EXPECT_EQ(ScriptedNetwork::adverts.size(), asked);

    const QDateTime now = Clock::Now().toLocalTime().addDays(-300); // the clock was wrong until now
    for (const auto &[hours, waits] : { std::pair(0, true), std::pair(23, true), std::pair(25, false) }) {
        Clock::Set(now.addSecs(hours * 3600));
        Start();
        EXPECT_EQ(AdsManager::Instance->isBlocked, waits) << hours;
        EXPECT_EQ(ShopPanel::instance->waitsForFreeCoins, waits) << hours;
    }
}

TEST_F(AdsManagerTest, ALostFeeIsRefundedAfterAllAds)
{
    Begin();
    const auto map = Cities::instance->offlineGameModeInfo.at(0);
    map->adCount = 2;
    map->pay = 500;
    const auto videos = VideoAddHelper::Instance;
    videos->lastGame = { map->pay, true, map->adCount, map->xpRewardMultiplier, 0 };
    videos->CheckCanShowRefundAdOrDoubleXpAd(false, true);
    const int before = manager->Coin;
    videos->AnswerRefund(true);
    See(true);
    EXPECT_EQ(manager->Coin, before);
    EXPECT_EQ(videos->watched, 1);
    videos->AnswerRefund(true);
    See(false);
    EXPECT_EQ(videos->watched, 1); // the second video doesn't count, the first one still does
    videos->AnswerRefund(true);
    See(true);
    EXPECT_EQ(manager->Coin, before + 500);
    EXPECT_TRUE(
        WaitUntil([&] { return Purse::CoinText() == PlayerPanels::SetNut(QString::number(before + 500)); }));
    EXPECT_FALSE(videos->refundPopup->ActiveSelf());
}

TEST_F(AdsManagerTest, AnAdIncreasesTheRewardOfAWin)
{
    Begin();
    manager->tableFee = 50;
    ui->WinGame(100, 50, 1, 10, false, false, false, 0);
    const auto result = ui->wonPanel->Screen<GameResult>();
    EXPECT_EQ(result->forVideo, 50);
    const int before = manager->Coin;
    result->WatchForMore();
    See(true);
    EXPECT_EQ(manager->Coin, before + 50);
    EXPECT_TRUE(manager->skipPanel);
    EXPECT_EQ(result->forVideo, 0);
}

TEST_F(AdsManagerTest, AnAdDoublesTheWheelsPrize)
{
    Begin();
    int given = 0;
    const auto videos = VideoAddHelper::Instance;
    const auto offer = [&](GiftType type, bool golden) {
        videos->ShowPopupAds(type, golden, [&] { ++given; });
    };
    offer(GiftType::SmallGold, true);
    offer(GiftType::Avatar, false); // nobody needs the same portrait twice
    EXPECT_FALSE(videos->popupAds->ActiveSelf());
    offer(GiftType::SmallGold, false);
    videos->OnClickYesBtn();
    See(false);
    EXPECT_EQ(given, 0);
    offer(GiftType::SmallGold, false);
    videos->OnClickYesBtn();
    See(true);
    EXPECT_EQ(given, 1);
}

TEST_F(AdsManagerTest, WithoutAnAdNetworkNothingIsOffered)
{
    AdNetwork::opener = nullptr;
    Preferences::SetInt(u"level"_s, 30);
    Start();
    Start();
    EXPECT_FALSE(AdsManager::Instance->available);
    bool done = false;
    AdsManager::RequestInterstitialAd({ u"end_game"_s }, [&] { done = true; });
    EXPECT_TRUE(done);
    EXPECT_FALSE(LoadingPanelHelper::instance->ActiveSelf());
}
