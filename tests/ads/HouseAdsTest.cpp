#include "OnlineTest.h"
#include "table/TableTest.h"

#include "ScriptedNetwork.h"
#include "ads/AdsManager.h"
#include "ads/HouseAds.h"
#include "ads/NativeBanner.h"
#include "ads/VideoAddHelper.h"
#include "core/config/AppData.h"
#include "look/Caption.h"
#include "offline/cities/Cities.h"
#include "offline/cities/OfflineGameMode.h"
#include "offline/cities/OfflineGameModeInfo.h"
#include "platform/services/AppEvents.h"
#include "platform/ui/BackKey.h"
#include "platform/ui/Button.h"
#include "shop/ShopPanel.h"
#include "stage/LazyScreen.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

// The game's own ads, and everything that can go wrong with them.
class HouseAdsTest : public AtTable<OnlineTest> {
protected:
    ~HouseAdsTest() override { ScriptedNetwork::Close(); }

    void Begin()
    {
        Start();
        Start();
        ScriptedNetwork::Close();
        Set({});
        AdsManager::Instance->Init();
        ASSERT_TRUE(AdsManager::Instance->available);
        Pass(2);
    }
    void Set(const QString &trouble)
    {
        AppData::Load(u"{\"house_ads\":1,\"house_ads_seconds\":3%1}"_s.arg(trouble));
    }
    // Requests a video, leaves it after some seconds, and returns how it ended.
    QStringList Film(double seconds)
    {
        QStringList ends;
        AdsManager::RequestVideoAd(
            { u"spin"_s }, [&] { ends << u"reward"_s; }, [&](const QString &reason) { ends << reason; });
        Finish(seconds);
        return ends;
    }
    int Interstitial()
    {
        int ends = 0;
        AdsManager::RequestInterstitialAd({ u"end_game"_s }, [&] { ++ends; });
        Finish(1);
        return ends;
    }
    void Finish(double seconds)
    {
        const auto house = HouseAds::Instance;
        Pass(0.7 + seconds);
        house->Leave();
        house->Leave();
        AppEvents::SetPlayerHere(true); // he has tapped the ad
        Pass(40);                       // longer than the timeout of all networks
        EXPECT_FALSE(house->page->ActiveSelf());
        EXPECT_FALSE(LoadingPanelHelper::instance->ActiveSelf());
    }
};

TEST_F(HouseAdsTest, OnlyACompleteAdIsRewardedAndEveryFailureEnds)
{
    Begin();
    EXPECT_EQ(Film(3.5), QStringList({ u"reward"_s }));
    EXPECT_EQ(Film(1), QStringList({ u"Skipped"_s }));
    EXPECT_EQ(Interstitial(), 1);
    constexpr struct {
        const char *trouble, *whole, *left;
    } troubles[] = { { "fail", "All Providers Not Available", "All Providers Not Available" },
                     { "silent", "All Providers Not Available", "All Providers Not Available" },
                     { "break", "Skipped", "Skipped" },
                     { "forget", "reward", "Skipped" } };
    for (const auto &[trouble, whole, left] : troubles) {
        Set(u",\"house_ads_%1\":100"_s.arg(QLatin1StringView(trouble)));
        EXPECT_EQ(Film(3.5), QStringList({ QString::fromLatin1(whole) })) << trouble;
        EXPECT_EQ(Film(0.5), QStringList({ QString::fromLatin1(left) })) << trouble;
        EXPECT_EQ(Interstitial(), 1) << trouble;
    }
    EXPECT_EQ(TakeLog().size(), 4); // videos that couldn't be loaded
}

TEST_F(HouseAdsTest, AGameStartsEvenIfItsAdsFail)
{
    Preferences::SetInt(u"level"_s, 30);
    Begin();
    const auto videos = VideoAddHelper::Instance;
    const auto enter = [&](int gamesBefore) {
        AdsManager::ShowAdsLuckyCounter = gamesBefore;
        manager->SetGameMode();
        Cities::instance->OfflineGameModes().at(0)->enter->Press();
        Step(3);
    };
    const auto leave = [&] {
        Step(3);
        EXPECT_TRUE(ui->table->ActiveSelf());
        manager->KickPlayerOut();
        Pass(1);
        EXPECT_FALSE(ui->table->ActiveSelf());
    };
    manager->Lucky = 0; // players who have lucky cards aren't offered any
    enter(0);
    ASSERT_TRUE(videos->popUpAdsOfflineGameStartRewardedVideo->ActiveSelf());
    videos->OnClickLuckyYesBtn();
    Finish(3.5);
    EXPECT_TRUE(manager->isLucky);
    leave();

    enter(1);
    EXPECT_FALSE(ui->table->ActiveSelf());
    Finish(0.5);
    leave();
    Set(u",\"house_ads_silent\":100"_s);
    enter(1);
    Finish(0.5);
    leave();
}

TEST_F(HouseAdsTest, AnAdAfterAGameEndsBeforeAnyQuestion)
{
    Preferences::SetInt(u"Tutorial_Step_2"_s, 1); // has seen the tutorial
    Preferences::SetInt(u"level"_s, 30);
    Begin();
    const auto map = Cities::instance->offlineGameModeInfo.at(0);
    map->adCount = 1;
    map->xpRewardMultiplier = 2;
    AdsManager::ShowAdsLuckyCounter = 3; // no other ad comes first
    manager->Lucky = 0;
    ui->OpenPanel(ui->mainMenu);
    const auto isAsked = [] {
        return PopupManager::instance->IsOpen() || VideoAddHelper::Instance->refundPopup->ActiveSelf();
    };
    ASSERT_TRUE(Press(u"Play"_s));
    Cities::instance->OfflineGameModes().at(0)->enter->Press();
    Step(3);
    VideoAddHelper::Instance->OnClickLuckyNoBtn();
    ASSERT_TRUE(PlayUntil([] { return HokmGameManger::Instance->gameOn; }, 60));
    HokmGameManger::Instance->playedNum = 3;
    HokmGameManger::Instance->mainScoreA = HokmGameManger::Instance->mainScoreB = map->winCondition - 1;
    ASSERT_TRUE(PlayUntil([this] { return ShowsResult(); }, 300));
    manager->skipPanel = true;
    const auto advert = HouseAds::Instance->page;
    Pass(1);
    ASSERT_TRUE(advert->ActiveSelf());
    Pass(20);
    EXPECT_FALSE(isAsked());
    PopupManager::instance->CreatePopup({ u"Something else"_s, {} }, PopupManager::Question, nullptr);
    BackKey::Press();
    Step();
    EXPECT_FALSE(advert->ActiveSelf());
    Pass(12);
    EXPECT_EQ(PopupManager::instance->text->en, u"Something else"_s) << "it wasn't shown yet";
    EXPECT_FALSE(VideoAddHelper::Instance->refundPopup->ActiveSelf());
    PopupManager::instance->OnSubmit(false);
    Step(3);
    EXPECT_TRUE(isAsked());
}

TEST_F(HouseAdsTest, AnAdAmongTheCitiesOpensWhatItShows)
{
    Begin();
    const auto videos = VideoAddHelper::Instance;
    EXPECT_TRUE(videos->hasSpecialOffer);
    EXPECT_FALSE(videos->specialOfferAdsPanel->ActiveSelf());
    manager->SetGameMode();
    Pass(1);
    EXPECT_TRUE(AdsManager::Instance->ShowsNativeBanner(NativeBanner::SelectGame));
    for (const auto &row : Scenes::Stage().FindAll<NativeBanner>()) {
        if (row->index == NativeBanner::SelectGame)
            row->btn.Do([](Button &go) { go.Press(); });
    }
    Step(2);
    EXPECT_TRUE(ShopPanel::instance->page->ActiveSelf());
}
