#include "MainSceneTest.h"
#include "WindowTest.h"

#include "city/CityManager.h"
#include "city/CityUIManager.h"
#include "city/map/CityGround.h"
#include "city/map/CityTileController.h"
#include "city/souvenirs/ProfileSouvenirs.h"
#include "city/souvenirs/SouvenirManager.h"
#include "events/leaderboards/LeaderBoard.h"
#include "look/FetchedList.h"
#include "look/InputField.h"
#include "look/Popup.h"
#include "platform/ui/Picture.h"
#include "player/BasePlayer.h"
#include "player/account/SmsManager.h"
#include "social/friends/FriendsManager.h"
#include "social/profile/ProfileHelper.h"
#include "social/profile/ProfileManager.h"
#include "social/profile/birthdays/BirthDayUIHelper.h"
#include "stage/LazyScreen.h"

using namespace Qt::StringLiterals;

class ProfileWaysTest : public MainSceneTest {
protected:
    // Taps the topmost visible portrait of the player: the panel opened last is in front.
    void TapPortrait(const QString &id)
    {
        QPointF middle;
        for (const auto &player : ui->FindAll<BasePlayer>()) {
            if (player->playerId == id && player->avatarImage->ActiveInScene())
                middle = player->avatarImage->mapToScene(player->avatarImage->boundingRect().center());
        }
        ASSERT_FALSE(middle.isNull()) << "his portrait isn't visible";
        window.Tap(int(middle.x()), int(middle.y()));
        Settle();
        Pass(0.5);
    }

    TestWindow window;
};

TEST_F(ProfileWaysTest, EveryPortraitOpensAProfileAndGoingBackReturnsToIt)
{
    Preferences::SetInt(u"level"_s, 50);
    Start();
    const OtherPlayer sara(u"sara"_s);
    sara.Ask(u"create_souvenir_city"_s, { { u"name"_s, u"Garden"_s }, { u"background_id"_s, u"0"_s } });
    sara.Ask(u"sendFirendRequest"_s, { { u"friend_id"_s, Mine().id } });
    FriendsManager::instance->Act(u"accept"_s, sara.id);
    Settle();
    const auto profile = ProfileHelper::Instance;
    const struct {
        const char *place;
        std::function<void()> open;
        Ref<SceneObject> panel;
    } ways[] = {
        { "friends", [] { FriendsManager::instance->Open(); }, FriendsManager::instance->panel },
        { "a board",
          [&] {
              LeaderBoard::instance->StartLeaderboard();
              Settle();
              const QString row = u"{\"client_id\":\"%1\",\"name\":\"Sara\"}"_s;
              board shown{ .Items = std::vector<BoardItem>(5, { 7, row.arg(0) }),
                           .reward_list = std::vector<int>(5) };
              shown.Items[4].data = row.arg(sara.id);
              LeaderBoard::instance->Show(u"daily"_s, shown);
          },
          LeaderBoard::instance->leaderboardPanel },
        { "today's birthdays",
          [&] {
              BirthDayUIHelper::Instance->InitPanel({ { .ClientId = sara.id, .ClientName = u"Sara"_s } });
              BirthDayUIHelper::Instance->OpenBirthDaysPanel();
          },
          BirthDayUIHelper::Instance->birthDayPanel },
    };
    for (const auto &[place, open, panel] : ways) {
        SCOPED_TRACE(place);
        open();
        Settle();
        Pass(0.5);
        TapPortrait(sara.id);
        EXPECT_EQ(profile->phase, ProfileHelper::Shown);
        EXPECT_EQ(profile->clientId, sara.id);
        EXPECT_TRUE(profile->panel->ActiveSelf());
        Popup::GoBack();
        EXPECT_FALSE(profile->panel->ActiveSelf());
        EXPECT_TRUE(panel->ActiveSelf());
        profile->clientId = QString();
    }

    ProfileManager::Instance->CheckProfile(sara.id);
    Settle();
    profile->OnClickOpenCity();
    ASSERT_TRUE(WaitUntil([] { return CityManager::instance->panel->ActiveSelf(); }));
    Pass(2);
    TapPortrait(sara.id);
    EXPECT_TRUE(profile->panel->ActiveSelf());
    Popup::GoBack();
    EXPECT_TRUE(CityManager::instance->panel->ActiveSelf());
}

TEST_F(ProfileWaysTest, GoingBackRetracesAllSteps)
{
    Start();
    const auto profile = ProfileHelper::Instance;
    const auto friends = FriendsManager::instance->panel, account = SmsManager::instance->panel;
    const auto city = CityManager::instance;
    const auto look = [&] {
        ProfileManager::Instance->CheckProfile(Mine().id);
        Settle();
    };
    const auto goBack = [&] {
        Pass(0.5);
        QTest::keyClick(&window, Qt::Key_Escape);
        Pass(0.5);
        Settle();
    };
    FriendsManager::instance->Open();
    look();
    profile->OnClickOpenCity();
    ASSERT_TRUE(WaitUntil([&] { return city->panel->ActiveSelf() && !profile->panel->ActiveSelf(); }));
    city->CreatePlayerSouvenirs({ 3, 1, u"souvenirs/cypress"_s });
    CityUIManager::instance->OpenOptionsPanel(CityGround::instance->Tiles().back());
    goBack(); // only closes the souvenir's options
    look();
    profile->RegisterNumber();
    Pass(0.5);
    EXPECT_TRUE(account->ActiveSelf());

    goBack();
    EXPECT_TRUE(city->panel->ActiveSelf());
    EXPECT_TRUE(profile->panel->ActiveSelf());
    goBack();
    EXPECT_FALSE(profile->panel->ActiveSelf());
    goBack();
    EXPECT_TRUE(friends->ActiveSelf());
    EXPECT_FALSE(profile->panel->ActiveSelf()) << "he had closed it there";

    const auto visit = [&] { // works from another city, too
        look();
        profile->OnClickOpenCity();
        EXPECT_TRUE(WaitUntil([&] { return city->panel->ActiveSelf() && !profile->panel->ActiveSelf(); }));
        Settle();
    };
    visit();
    visit();
    goBack();
    EXPECT_TRUE(friends->ActiveSelf());
    EXPECT_TRUE(profile->panel->ActiveSelf());
    goBack();
    goBack();
    EXPECT_TRUE(ui->mainMenu->ActiveSelf());

    ui->OpenPanel(ui->table);
    profile->RegisterNumber();
    EXPECT_TRUE(ui->table->ActiveSelf()) << "he can't leave the table";
}

TEST_F(ProfileWaysTest, ASouvenirsPopupClosesWhenItOpensAProfile)
{
    Start();
    manager->Coin = 1000;
    const OtherPlayer sara(u"sara"_s);
    const auto profile = ProfileHelper::Instance;
    const auto all = ProfileAllSouvenirsController::instance;
    ProfileManager::Instance->CheckProfile(Mine().id);
    Settle();
    all->Open(Mine().id);
    ASSERT_TRUE(WaitUntil([&] { return all->panel->ActiveSelf(); }));
    ProfileManager::Instance->CheckProfile(sara.id); // she gave him one of them
    Settle();
    EXPECT_FALSE(all->panel->ActiveSelf());

    const auto presents = BirthDayUIHelper::Instance;
    const auto shop = SouvenirManager::instance;
    profile->OnclickDonate();
    presents->OnClickOpenSouvenirPanel();
    ASSERT_TRUE(WaitUntil([&] { return shop->list && shop->list->phase == FetchedList::Filled; }));
    Step(2);
    shop->OpenSouvenirBuyPanel(3);
    shop->OnClickBuyAndSendSouvenir();
    EXPECT_TRUE(WaitUntil([&] { return profile->panel->ActiveSelf(); }));
    EXPECT_EQ(manager->Coin, 200);
    EXPECT_FALSE(presents->sendGiftPanel->ActiveSelf());
}

TEST_F(ProfileWaysTest, EnterSubmitsAndConfirmsAName)
{
    Start();
    ProfileManager::Instance->CheckProfile(Mine().id);
    Settle();
    NameAndBio::instance->nameFees = { 0 };
    const auto pressEnter = [&] {
        Pass(0.5);
        QTest::keyClick(&window, Qt::Key_Return);
        Pass(0.5);
    };
    pressEnter(); // presses the profile's main button
    ASSERT_TRUE(NameAndBio::instance->namePanel->ActiveSelf());
    NameAndBio::instance->nameInputField->SetText(u"Shirin_90"_s);
    pressEnter();
    pressEnter();
    Settle();
    EXPECT_EQ(Preferences::Text(u"name"_s), u"Shirin_90"_s);
}
