#include "WindowTest.h"

#include "look/Language.h"
#include "offline/OfflineUIHelper.h"
#include "offline/cities/Cities.h"
#include "offline/cities/CityPage.h"
#include "offline/cities/OfflineGameMode.h"
#include "offline/cities/OfflineGameModeInfo.h"
#include "online/play/lobby/SnapScrollManager.h"
#include "platform/ui/Particles.h"
#include "platform/ui/ScrollView.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"
#include "stage/LazyScreen.h"
#include "stage/kit/SnapScrollHelper.h"

// The cities of the main scene.
using namespace Qt::StringLiterals;

class CarouselTest : public WindowTest {
protected:
    CarouselTest()
    {
        ui = Load<UIManager>("MainGame");
        Step(60);
        Cities::instance->page->Build();
        cities = SnapScrollManager::Instance->snapScrollHelper.at(0);
        GameManager::instance->Coin = 0;
    }

    void Drag(int way)
    {
        const QPoint start(360 - way / 2, 400);
        QTest::mousePress(&window, Qt::LeftButton, {}, start);
        for (int i = 1; i <= 10; ++i) {
            QTest::mouseMove(&window, start + QPoint(way * i / 10, 0));
            Step();
        }
        Step(10); // holds still
        QTest::mouseRelease(&window, Qt::LeftButton, {}, start + QPoint(way, 0));
        Pass(1);
    }

    // The index of the city at the snap point.
    int Shown() const
    {
        for (size_t i = 0; i < cities->children.size(); ++i) {
            if (cities->DistanceFromSnapTarget(*cities->children.at(i)) < 0.5f)
                return int(i);
        }
        return -1;
    }

    Ref<UIManager> ui;
    Ref<SnapScrollHelper> cities;
};

TEST_F(CarouselTest, SnapsToACityAndRemembersIt)
{
    for (const bool farsi : { false, true }) {
        Language::SetFarsi(farsi); // in Persian, the next city is on the left
        const int ahead = farsi ? 1 : -1;
        ui->OpenPanel(ui->gameMode);
        Pass(1);
        EXPECT_EQ(Shown(), 0);
        Drag(ahead * 300); // far enough for the next city
        EXPECT_EQ(Shown(), 1);
        Drag(ahead * 100);
        EXPECT_EQ(Shown(), 1);
        Drag(ahead * -300);
        EXPECT_EQ(Shown(), 0);
        for (const int city : { 1, 0 }) { // taps the visible edge of a neighbour
            Tap(360 + ahead * (city ? -340 : 340), 500);
            Pass(1);
            EXPECT_EQ(Shown(), city);
        }
        Drag(ahead * -200); // beyond the end
        EXPECT_EQ(Shown(), 0);

        Drag(ahead * 300);
        ui->OpenPanel(ui->mainMenu);
        Pass(1);
        ui->OpenPanel(ui->gameMode);
        Step();
        EXPECT_EQ(Shown(), 1);
        EXPECT_LT(cities->children.at(0)->scale(), cities->children.at(1)->scale());
        Pass(0.5);
        Drag(ahead * -300);
        ui->OpenPanel(ui->mainMenu);
        Pass(1);
    }
}

TEST_F(CarouselTest, OpensOnceAtTheLastUnlockedCity)
{
    const auto &maps = Cities::instance->currentOfflineGameModeInfo;
    GameManager::instance->Level = maps.at(2)->lvlNeed;
    GameManager::instance->Coin = maps.at(2)->pay;
    OfflineUIHelper::Instance->CheckRejoin();
    Pass(2);
    EXPECT_EQ(Shown(), 2);

    GameManager::instance->Coin = 0;
    OfflineUIHelper::Instance->GoToCity(maps.at(4)->index);
    Pass(2);
    EXPECT_EQ(Shown(), 4);
    ui->OpenPanel(ui->mainMenu);
    OfflineUIHelper::Instance->CheckRejoin();
    Pass(2);
    EXPECT_EQ(Shown(), 4);
}

TEST_F(CarouselTest, ACentredCityShowsItsWeatherForAMoment)
{
    OfflineUIHelper::Instance->CheckRejoin();
    Pass(0.5);
    const auto cards = Cities::instance->OfflineGameModes();
    const auto falls = [&](int card) { return cards.at(card)->particle->IsPlaying(); };
    EXPECT_TRUE(falls(0));
    EXPECT_EQ(cards.at(0)->particle->source.value(), u"particles/rain"_s);
    Pass(3);
    EXPECT_FALSE(falls(0)) << "an idle page isn't updated";
    SnapScrollManager::Instance->GotoMap(0, 3);
    Pass(2);
    EXPECT_FALSE(falls(3)) << "it needs a higher level";
}

TEST_F(CarouselTest, ShowsTheLevelThatACityRequires)
{
    GameManager::instance->Level = Cities::instance->currentOfflineGameModeInfo.at(3)->lvlNeed - 1;
    const auto hint = Cities::instance->page->Screen<CityPage>()->levelProgressTempObj;
    OfflineUIHelper::Instance->CheckRejoin();
    Pass(2);
    EXPECT_FALSE(hint->ActiveSelf());
    for (const int card : { 3, 0, 3 }) {
        SnapScrollManager::Instance->GotoMap(0, card);
        Pass(2);
        EXPECT_EQ(hint->ActiveSelf(), card == 3);
    }
}

TEST_F(CarouselTest, UnknownCategoriesUseTheFirstMap)
{
    SnapScrollManager::SetLastActiveIndex(11, 5);
    EXPECT_EQ(SnapScrollManager::LastActiveIndex(11), 5);
    for (const int category : { -1, 12, 300 }) {
        SnapScrollManager::SetLastActiveIndex(category, 5);
        EXPECT_EQ(SnapScrollManager::LastActiveIndex(category), 0);
    }
}
