#include "GameTest.h"

#include "ads/ScriptedNetwork.h"
#include "platform/services/AppEvents.h"

using namespace Qt::StringLiterals;

class VexaAdsTest : public GameTest {
protected:
    VexaAdsTest() { ScriptedNetwork::Open(); }
    ~VexaAdsTest() override { ScriptedNetwork::Close(); }

    void Configure(const std::vector<std::pair<AdProviderType, int>> &priorities)
    {
        VexaAdsSettings &settings = VexaAds::Settings();
        settings.adProviders.clear();
        for (const auto &[type, priority] : priorities)
            settings.adProviders.push_back({ .providerType = type,
                                             .priority = priority,
                                             .rewardAdTimeOut = 7,
                                             .interstitialAdTimeOut = 7,
                                             .bannerAdTimeOut = 7,
                                             .nativeAdTimeOut = 7,
                                             .isEnabled = true });
        VexaAds::Configure();
        Step();
    }
    bool Ask(AdItemCategoryType category = AdItemCategoryType::RewardVideo, const QString &item = u"spin"_s)
    {
        return VexaAds::Request(
            category, { item },
            [this](const AdRequestResult &result) {
                heard << NameOf(result.AdProviderType) + u' ' + NameOf(result.AdStatus);
            },
            [this](const AdError &error) { heard << error.Error; });
    }
    QStringList Heard()
    {
        Step(2);
        return std::exchange(heard, {});
    }
    ScriptedNetwork::Playing &Last() { return *ScriptedNetwork::adverts.back(); }

    QStringList heard;
};

using enum AdProviderType;

TEST_F(VexaAdsTest, AnAdIsRewardedOnceAndOnlyIfItWasCompleted)
{
    for (const AdProviderType type : { Adivery, GoogleAdmob, TapsellMediation, PlexoAds }) {
        VexaAds::Reset();
        Configure({ { type, 1 } });
        const QString name = NameOf(type) + u' ';
        Ask();
        Last().told.loaded();
        Last().told.loaded(); // networks repeat their callbacks
        Step(2);
        EXPECT_EQ(Last().shows, 1);
        Last().told.shown();
        Last().Watch();
        Last().told.rewarded();
        EXPECT_EQ(Heard(), QStringList({ name + u"Impression"_s, name + u"Reward"_s }));
        Ask();
        Last().told.loaded();
        Last().told.shown();
        Last().told.closed();
        EXPECT_EQ(Heard(), QStringList({ name + u"Impression"_s, name + u"Skipped"_s }));
        Ask();
        Last().told.loaded();
        Last().told.shown();
        Last().told.failed({ u"Broken"_s, u"no picture"_s }); // it fails after it was shown
        EXPECT_EQ(Heard(), QStringList({ name + u"Impression"_s, name + u"Skipped"_s }));
    }
}

TEST_F(VexaAdsTest, TheNextNetworkIsUsedIfOneFails)
{
    Configure({ { PlexoAds, 2 }, { Adivery, 1 }, { TapsellMediation, 2 } });
    Ask();
    EXPECT_EQ(Last().unit, u"adivery_spin"_s);
    const auto late = ScriptedNetwork::adverts.back();
    Pass(8); // the network doesn't answer
    ASSERT_EQ(ScriptedNetwork::adverts.size(), 2u);
    EXPECT_TRUE(late->isClosed);
    EXPECT_EQ(Last().unit, u"plexoads_spin"_s);
    late->told.loaded();
    late->Watch();
    EXPECT_EQ(Heard(), QStringList());
    Last().told.failed({ u"NoFill"_s, u"nothing"_s });
    EXPECT_EQ(Heard(), QStringList({ u"All Providers Not Available"_s })); // equal priorities are one attempt
    Ask(AdItemCategoryType::RewardVideo, u"unknown"_s);
    EXPECT_EQ(Heard(), QStringList({ u"All Providers Not Available"_s }));
}

TEST_F(VexaAdsTest, AnAdThatIsLoadedButNeverShownTimesOut)
{
    for (const AdProviderType type : { Adivery, GoogleAdmob, TapsellMediation, PlexoAds }) {
        VexaAds::Reset();
        Configure({ { type, 1 } });
        Ask();
        Last().told.loaded();
        Pass(8);
        EXPECT_EQ(Heard(), QStringList({ u"All Providers Not Available"_s }));
        EXPECT_TRUE(Last().isClosed);
        Last().Watch();
        EXPECT_EQ(Heard(), QStringList());
    }
}

TEST_F(VexaAdsTest, AnAdWithoutACloseEventEndsWhenThePlayerReturns)
{
    using enum AdItemCategoryType;
    for (const AdProviderType type : { Adivery, GoogleAdmob, TapsellMediation, PlexoAds }) {
        for (const auto &[kind, item, end] : { std::tuple(RewardVideo, u"spin"_s, u" Skipped"_s),
                                               std::tuple(Interstitial, u"end_game"_s, u" Closed"_s) }) {
            VexaAds::Reset();
            Configure({ { type, 1 } });
            Ask(kind, item);
            Last().told.loaded();
            Step();
            Last().told.shown();
            Pass(300); // a long video
            EXPECT_EQ(Heard(), QStringList({ NameOf(type) + u" Impression"_s }));
            AppEvents::SetPlayerHere(true);
            Pass(4);
            EXPECT_EQ(Heard(), QStringList({ NameOf(type) + end }));
            EXPECT_TRUE(Last().isClosed);
            Last().told.rewarded();
            Last().told.closed();
            EXPECT_EQ(Heard(), QStringList());
            EXPECT_TRUE(Ask(kind, item));
            Last().told.failed({ {}, u"nothing"_s });
            Heard();
        }
    }
}

TEST_F(VexaAdsTest, AnAdUnitHandlesOneRequestAtATime)
{
    Configure({ { Adivery, 1 } });
    EXPECT_TRUE(Ask());
    EXPECT_FALSE(Ask());
    Last().told.failed({ {}, u"nothing"_s });
    EXPECT_EQ(Heard().size(), 1);
    EXPECT_TRUE(Ask());
}

TEST_F(VexaAdsTest, WithoutAnAdNetworkItFailsAtOnce)
{
    Ask();
    EXPECT_EQ(heard, QStringList({ u"VexaAds Not Configured Yet"_s }));
    heard.clear();
    AdNetwork::opener = nullptr;
    Configure({ { Adivery, 1 } });
    EXPECT_FALSE(VexaAds::HasProvider());
    Ask();
    EXPECT_EQ(heard, QStringList({ u"All Providers Not Available"_s }));
}
