#include "MainSceneTest.h"

#include "core/config/VexaPaySettings.h"
#include "look/InputField.h"
#include "platform/Clock.h"
#include "platform/services/AppInfo.h"
#include "platform/services/NativeBridge.h"
#include "player/ExpManager.h"
#include "player/rating/RateUsHelper.h"
#include "player/rating/VexaTools.h"
#include "shop/gift/GiftPanelUIHelper.h"
#include "stage/LazyScreen.h"

using namespace Qt::StringLiterals;

class RateUsTest : public MainSceneTest {};

TEST_F(RateUsTest, AsksEveryFiveDaysUntilTheStarsAreGiven)
{
    Start();
    const auto rating = RateUsHelper::Instance;
    const auto isAsked = [&] {
        rating->CheckRatingPanel();
        rating->ShowRatingPanel(false);
        const bool shown = rating->rateUsPanel->ActiveSelf();
        if (shown)
            rating->OnClickSkip();
        return shown;
    };
    EXPECT_TRUE(isAsked());
    Clock::Set(Clock::Now().addDays(4));
    EXPECT_FALSE(isAsked());
    Clock::Set(Clock::Now().addDays(2));
    EXPECT_TRUE(isAsked());

    rating->OpenRatingPanel();
    rating->stars = 3;
    rating->OnClickConfirmBtn();
    rating->messageInputField->SetText(u"short"_s);
    server.TakeRequested();
    rating->OnClickGetHelpBtn();
    Settle();
    EXPECT_EQ(server.TakeRequested(), QStringList());
    rating->OpenRatingPanel();
    rating->OnClickConfirmBtn();
    EXPECT_EQ(rating->RateStatus, 1);
    Clock::Set(Clock::Now().addDays(9));
    EXPECT_FALSE(isAsked());
}

TEST_F(RateUsTest, AsksAfterTheNextWinIfTheGameWasClosedBefore)
{
    Start();
    RateUsHelper::Instance->CheckRatingPanel();
    Start();
    RateUsHelper::Instance->CheckRatingPanel();
    Step(4 * 60);
    EXPECT_TRUE(RateUsHelper::Instance->rateUsPanel->ActiveSelf());
}

TEST_F(RateUsTest, WaitsWhileANewLevelAndItsGiftAreShown)
{
    Start();
    const auto rating = RateUsHelper::Instance;
    GameManager::instance->IncreaseExp(ExpManager::LevelAt(1).maxValue);
    rating->CheckRatingPanel();
    Step(4 * 60);
    EXPECT_EQ(GameManager::instance->Level, 2);
    GiftPanelUIHelper::instance->Init({ { GiftRewardType::coin, u"5"_s } }, {});
    Step(10 * 60);
    EXPECT_FALSE(rating->rateUsPanel->ActiveSelf());
    GiftPanelUIHelper::instance->Close();
    Step(2);
    EXPECT_TRUE(rating->rateUsPanel->ActiveSelf());
}

TEST_F(RateUsTest, APhoneOpensThePageOfItsStore)
{
    const auto tools = Add<VexaTools>();
    const auto before = VexaPaySettings::Current();
    QString opened;
    NativeBridge::Add(u"com.vexa.gameservices.Bridge"_s, [&](const QString &, const QStringList &values) {
        opened = values.join(u' ').replace(AppInfo::Identifier(), u"us"_s);
        return QString();
    });
    AppInfo::platform = Platform::Android;
    const std::tuple<Publisher, MarketType, const char *> stores[] = {
        { Publisher::cafebazaar, MarketType::GooglePlay, "bazaar://details?id=us edit" },
        { Publisher::googlePlay, MarketType::GooglePlay,
          "https://play.google.com/store/apps/details?id=us view" },
        { Publisher::googlePlay, MarketType::Myket, "myket://details?id=us view" },
        { Publisher::googlePlay, MarketType::CafeBazaar, "" },
        { Publisher::myket, MarketType::Myket, "" },
    };
    for (const auto &[publisher, market, page] : stores) {
        VexaServices::Setting().publisher = publisher;
        VexaPaySettings::Current().androidMarketConfig.mainMarket = market;
        opened.clear();
        tools->RateUs();
        EXPECT_EQ(opened, QString::fromLatin1(page));
    }
    EXPECT_EQ(Preferences::Int(u"rateus"_s), 1);
    AppInfo::platform = Platform::Desktop;
    NativeBridge::Add(u"com.vexa.gameservices.Bridge"_s, nullptr);
    VexaPaySettings::Current() = before;
    SceneObject::Destroy(tools);
}
