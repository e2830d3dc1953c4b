#include "MainSceneTest.h"

#include "core/config/Challenge.h"
#include "look/Caption.h"
#include "look/FetchedList.h"
#include "look/InputField.h"
#include "look/Language.h"
#include "platform/Clock.h"
#include "social/profile/ProfileHelper.h"
#include "social/profile/ProfileManager.h"
#include "social/profile/birthdays/BirthDayDonateItem.h"
#include "social/profile/birthdays/BirthDayItem.h"
#include "social/profile/birthdays/BirthDayManager.h"
#include "social/profile/birthdays/BirthDayUIHelper.h"
#include "social/profile/birthdays/BirthDayUtil.h"
#include "social/profile/birthdays/BirthDayWheelUIHelper.h"
#include "stage/LazyScreen.h"
#include "stage/kit/SnapScrollHelper.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

class BirthdayTest : public MainSceneTest {
protected:
    BirthdayTest() { Clock::Set(QDateTime(QDate(2026, 5, 6), QTime(9, 0), Qt::UTC)); } // during a tournament
    ~BirthdayTest() override { Language::SetFarsi(true); }

    static void Tell(const OtherPlayer &player, int day, int month, int visibility = 1)
    {
        EXPECT_EQ(player.Ask(u"set_birthday"_s, { { u"day"_s, QString::number(day) },
                                                  { u"month"_s, QString::number(month) },
                                                  { u"visibility_type"_s, QString::number(visibility) } }),
                  "");
    }
    void Yes()
    {
        PopupManager::instance->OnSubmit(true);
        Settle();
        Step(2);
    }
};

TEST_F(BirthdayTest, DatesAreConvertedBetweenBothCalendars)
{
    using Date = BirthDayUtil::Date;
    EXPECT_EQ(BirthDayUtil::ToGlobal({ 1, 1 }), (Date{ 21, 3 }));
    EXPECT_EQ(BirthDayUtil::ToGlobal({ 30, 12 }), (Date{ 20, 3 })); // missing in this year
    EXPECT_EQ(BirthDayUtil::ToPersian({ 21, 3 }), (Date{ 1, 1 }));
    EXPECT_EQ(BirthDayUtil::ToPersian({ 29, 2 }), (Date{ 9, 12 })); // missing in this year, too
    EXPECT_EQ(BirthDayUtil::GetBirthDayInPersianDate(5, 1), u"5 فروردین"_s);
    EXPECT_EQ(BirthDayUtil::GetBirthDayInGlobal(5, 1), u"5 January"_s);
    EXPECT_EQ(BirthDayUtil::GetBirthDayInGlobal(5, 13), "");
}

TEST_F(BirthdayTest, ABirthdayIsSetOnceButItsVisibilityCanChange)
{
    Start();
    const auto profile = ProfileHelper::Instance;
    ProfileManager::Instance->CheckProfile(Mine().id);
    Settle();
    Step(2);
    manager->Level = 19;
    profile->OnClickOpenEditBirthDayPanel();
    EXPECT_FALSE(ProfileBirthday::instance->panel->ActiveSelf());
    manager->Level = 20;
    profile->OnClickOpenEditBirthDayPanel();
    Step(3);
    const auto wheels = BirthDayWheelUIHelper::Instance;
    const auto turn = [&](const Ref<SnapScrollHelper> &wheel, int way) {
        wheel->Page(way);
        Step(60);
    };
    turn(wheels->dayScrollerSnapScrollHelper, 30);
    EXPECT_EQ(wheels->day, 31);
    turn(wheels->monthScrollerSnapScrollHelper, 6); // this month has thirty days
    EXPECT_EQ(wheels->month, 7);
    EXPECT_EQ(wheels->day, 30);

    profile->OnClickSteBirthDay();
    Yes();
    EXPECT_EQ(ProfileBirthday::instance->text, u"30 مهر"_s);
    const OtherPlayer sara(u"sara"_s);
    const auto seen = [&] { return sara.Ask(u"getUserProfile"_s, { { u"client_id"_s, Mine().id } }); };
    EXPECT_TRUE(seen().contains(u"\"day\":22,\"month\":10"_s));

    profile->OnClickOpenEditBirthDayPanel();
    profile->OnClickVisibilityBirthDayToggle();
    profile->OnClickSteBirthDay();
    Yes();
    EXPECT_TRUE(seen().contains(u"\"day\":0,\"month\":0,\"visibility_type\":2"_s));
    ProfileManager::Instance->CheckProfile(Mine().id);
    Settle();
    EXPECT_EQ(ProfileBirthday::instance->text, u"30 مهر"_s);
    EXPECT_FALSE(ProfileBirthday::instance->isVisible);
}

TEST_F(BirthdayTest, TodaysBirthdaysAreShown)
{
    const OtherPlayer sara(u"sara"_s), omid(u"omid"_s), babak(u"babak"_s);
    Tell(sara, 6, 5);
    Tell(omid, 6, 5, 2); // he hides his birthday
    Tell(babak, 7, 5);
    Preferences::SetInt(u"level"_s, 5);
    Start();
    const auto birthdays = BirthDayUIHelper::Instance;
    birthdays->OpenBirthDaysPanel();
    Step(2);
    const auto guests = birthdays->birthDayPlayersController->FindAll<BirthDayItem>();
    ASSERT_EQ(guests.size(), 1u);

    manager->TicketDonate = 60;
    manager->CoinDonate = 0;
    Server::Due::Add(Mine().id, u"ticket_donate"_s, 60);
    guests[0]->OnClickSendBirthDayGift();
    const auto items = birthdays->birthDayDonateItems;
    EXPECT_TRUE(items[0]->selected);
    EXPECT_FALSE(items[2]->usable); // more tickets than he has
    EXPECT_FALSE(items[3]->usable);
    items[1]->Press();
    birthdays->sendGiftInputField->SetText(u"You idiot"_s);
    birthdays->OnClickSendBirthDayGift();
    Yes();
    EXPECT_EQ(manager->TicketDonate, 60);
    birthdays->sendGiftInputField->SetText(u"Many happy days"_s);
    birthdays->OnClickSendBirthDayGift();
    Yes();
    EXPECT_EQ(manager->TicketDonate, 10);
    EXPECT_FALSE(birthdays->sendGiftPanel->ActiveSelf());
    const auto points = [&] { return sara.Ask(u"getLeaderboard"_s, { { u"type"_s, u"tournament"_s } }); };
    EXPECT_TRUE(points().contains(u"\"score\":10"_s)); // a fifth of the gift

    manager->Ticket = 4; // a message costs 5
    guests[0]->OnClickSendBirthDayMessage();
    const auto write = [&](const QString &text) {
        birthdays->sendMessageInputField->SetText(text);
        birthdays->OnClickSendBirthDayMessage();
        return PopupManager::instance->IsOpen();
    };
    EXPECT_FALSE(write(u"Live long"_s));
    manager->Ticket = 9;
    EXPECT_FALSE(write(u"   "_s));
    EXPECT_TRUE(write(u"Live long"_s));
    Yes();
    EXPECT_EQ(manager->Ticket, 4);

    const QString letters = sara.Ask(u"getMessages"_s);
    EXPECT_TRUE(letters.contains(u"Many happy days"_s) && letters.contains(u"Live long"_s));
    EXPECT_TRUE(sara.Ask(u"getLeaderboard"_s, { { u"type"_s, u"donate"_s } }).contains(u"\"score\":50"_s));
}

TEST_F(BirthdayTest, ABirthdayGiftIsPaidForOnceEvenIfTheAnswerIsLost)
{
    const OtherPlayer sara(u"sara"_s);
    Preferences::SetInt(u"level"_s, 5);
    Start();
    manager->TicketDonate = 60;
    manager->Ticket = 20;
    const auto birthdays = BirthDayUIHelper::Instance;
    birthdays->panelType = DonateGiftCardType::Profile;
    const auto giveTo = [&](const QString &id) {
        birthdays->OpenSendGiftPanel({ .ClientId = id, .ClientName = u"Sara"_s });
        EXPECT_EQ(birthdays->sendGiftInputField->Text(), "") << "the text for another player is gone";
        birthdays->sendGiftInputField->SetText(u"Well played; again?"_s);
        birthdays->OnClickSendBirthDayGift();
        Yes();
    };
    const auto letters = [&] { return sara.Ask(u"getMessages"_s).count(u"Well played; again?"_s); };
    giveTo(u"nobody"_s);
    EXPECT_EQ(manager->TicketDonate, 60); // refused, so he keeps the tickets
    EXPECT_EQ(ui->errorText->en.value(), u"This player can't be reached any more"_s);

    VexaServices::Setting().useHttpRetry = false;
    server.Fail(u"send_donate_gift"_s, Fault::Drop);
    giveTo(sara.id);
    EXPECT_EQ(letters(), 1);
    EXPECT_EQ(manager->TicketDonate, 50);
    EXPECT_FALSE(birthdays->sendGiftPanel->ActiveSelf()); // without a response, it can't be sent again

    server.RespondWith(u"send_birthday_message"_s, 503);
    birthdays->OpenSendMessagePanel({ .ClientId = sara.id, .ClientName = u"Sara"_s });
    birthdays->sendMessageInputField->SetText(u"Live long"_s);
    birthdays->OnClickSendBirthDayMessage();
    Yes();
    EXPECT_EQ(manager->Ticket, 15);

    Clock::Set(Clock::Now().addDays(3));
    for (int start = 0; start < 2; ++start) {
        BirthDayManager::Instance->Init();
        Settle();
        EXPECT_EQ(letters(), 1);
        EXPECT_EQ(sara.Ask(u"getMessages"_s).count(u"Live long"_s), 1);
        EXPECT_EQ(manager->TicketDonate, 50);
        EXPECT_EQ(manager->Ticket, 15);
    }
    TakeLog();
}

TEST_F(BirthdayTest, WithoutConfigurationBirthdayMessagesHaveNoPrice)
{
    Start();
    const auto birthdays = BirthDayManager::Instance;
    birthdays->GetSendBirthDayMessageCostData();
    EXPECT_EQ(birthdays->birthDayMessageCost, 5);
    manager->GameData.clear();
    birthdays->GetSendBirthDayMessageCostData();
    EXPECT_EQ(birthdays->birthDayMessageCost, -1);
    EXPECT_EQ(TakeLog().size(), 1);
}
