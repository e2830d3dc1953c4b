#include "MainSceneTest.h"

#include "ScriptedNetwork.h"
#include "ads/AdsManager.h"
#include "ads/HouseAds.h"
#include "ads/NativeBanner.h"
#include "ads/VideoAddHelper.h"
#include "core/config/AppData.h"
#include "offline/cities/Cities.h"
#include "offline/cities/OfflineGameMode.h"
#include "platform/ui/Button.h"
#include "shop/ShopPanel.h"
#include "stage/Later.h"
#include "stage/popup/LoadingPanelHelper.h"

using namespace Qt::StringLiterals;

// The game's own adverts, with all that can go wrong with them.
class HouseAdsTest : public MainSceneTest {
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
    // Asks for one, leaves it after so many seconds, and tells how it has ended.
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
        Pass(40); // longer than all networks are waited for
        EXPECT_FALSE(house->page->ActiveSelf());
        EXPECT_FALSE(LoadingPanelHelper::instance->ActiveSelf());
    }
};

TEST_F(HouseAdsTest, TheRewardIsForAWholeFilmAndEveryFailureEnds)
{
    Begin();
    EXPECT_EQ(Film(3.5), QStringList({ u"reward"_s }));
    EXPECT_EQ(Film(1), QStringList({ u"Skipped"_s }));
    EXPECT_EQ(Interstitial(), 1);
    for (const auto &[trouble, end] :
         { std::pair("fail", "All Providers Not Available"),
           std::pair("silent", "All Providers Not Available"), std::pair("break", "Skipped") }) {
        Set(u",\"house_ads_%1\":100"_s.arg(QLatin1StringView(trouble)));
        EXPECT_EQ(Film(3.5), QStringList({ QString::fromLatin1(end) })) << trouble;
        EXPECT_EQ(Interstitial(), 1) << trouble;
    }
    EXPECT_EQ(TakeLog().size(), 2); // two films that didn't come
}

TEST_F(HouseAdsTest, AGameBeginsWhateverItsAdvertsDo)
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
    manager->Lucky = 0; // whoever has cards for it is offered none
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

TEST_F(HouseAdsTest, OneAmongTheCitiesLeadsToWhatItShows)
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
