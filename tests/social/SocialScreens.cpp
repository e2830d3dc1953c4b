#include "Screens.h"

#include "core/config/AppData.h"
#include "core/text/LanguageManager.h"
#include "events/leaderboards/LeaderBoard.h"
#include "look/FetchedList.h"
#include "platform/Clock.h"
#include "platform/Scenes.h"
#include "platform/services/Preferences.h"
#include "player/account/SmsManager.h"
#include "player/rating/RateUsHelper.h"
#include "shell/main/GameManager.h"
#include "social/friends/FriendsManager.h"
#include "social/messages/MessageManager.h"
#include "social/messages/NotifPanel.h"
#include "social/referral/ReferralManager.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

namespace {

void Open()
{
    Scenes::Load("MainGame");
    TestProgram::Step(60);
}

QString Text(const char *en, const char *fa)
{
    return LanguageManager::Choose(QString::fromUtf8(en), QString::fromUtf8(fa));
}

std::vector<Friend> People()
{
    const auto said = [](const char *en, const char *fa, int hours) {
        return FriendPrivateMessageData{ .MessageId = u"1"_s,
                                         .Message = Text(en, fa),
                                         .CreatedAt = { Clock::Now().addSecs(-hours * 3600) } };
    };
    const auto make = [](const char *name, int avatar, int level, bool favorite = false) {
        return Friend{ .client_name = QString::fromUtf8(name),
                       .avatar = avatar,
                       .client_level = level,
                       .client_id = QString::number(4815160 + avatar),
                       .notif = u"true"_s,
                       .favorite = favorite ? u"true"_s : u"false"_s,
                       .accept = u"true"_s };
    };
    std::vector people{ make("Nasim", 3, 18, true), make("Siavash", 1, 15, true),
                        make("TaranehTheGreat_99", 16, 27), make("Babak", 0, 9), make("Mahsa", 2, 11) };
    people[0].verificationType = VerificationType::Blue;
    people[0].LastMessageData = said("See you at nine!", "ساعت نه می‌بینمت!", 0);
    people[0].isNewMessage = true;
    people[1].legendary = 2;
    people[1].LastMessageData = said("That last card was pure luck, my friend, admit it",
                                     "آن کارت آخر فقط شانس بود، قبول کن رفیق عزیز من", 25);
    people[2].LastMessageData = said("Good game!", "بازی خوبی بود!", 40 * 24);
    return people;
}

void ShowFriends(const std::vector<Friend> &people)
{
    Open();
    const auto friends = FriendsManager::instance;
    friends->friendsData = people;
    friends->Open();
    TestProgram::Step(30);
}

}

SCREEN(Friends)
{
    ShowFriends(People());
}

SCREEN(NoFriends)
{
    ShowFriends({});
}

SCREEN(FriendRequests)
{
    ShowFriends(People());
    const auto friends = FriendsManager::instance;
    friends->friendsRequest = { People()[3], People()[2] };
    for (Friend &each : friends->friendsRequest)
        each.accept = each.seen = u"false"_s;
    friends->CreateFriendRequestUI();
    QQuickItem *page = friends->friendRequestsController.OrNull();
    while (!page->property("tab").isValid())
        page = page->parentItem();
    page->setProperty("tab", 1);
    TestProgram::Step(30);
}

SCREEN(Referral)
{
    Open();
    const auto referral = ReferralManager::Instance;
    const auto step = [](ReferralItemStatus status, const char *en, const char *fa, const char *item,
                         const char *count) {
        return ReferralDataItem{ .Status = status,
                                 .DescriptionEn = QString::fromUtf8(en),
                                 .DescriptionFa = QString::fromUtf8(fa),
                                 .ItemID = QString::fromUtf8(item),
                                 .ItemCount = QString::fromUtf8(count) };
    };
    using enum ReferralItemStatus;
    referral->referralData =
        ReferralData{ { step(AlreadyClaimed, "One friend is here", "یک دوست آمد", "coin", "2000"),
                        step(ReadyToClaim, "Two friends", "دو دوست", "ticket", "30"),
                        step(NotCreated, "Three friends: a table of your own", "سه دوست: یک میز کامل",
                             "double_avatar", "12-40"),
                        step(NotCreated, "Five friends", "پنج دوست", "border", "2"),
                        step(NotCreated, "Ten friends", "ده دوست", "vip", "7") } };
    Panels::instance->OpenPanel(referral->panel);
    TestProgram::Step(2);
    referral->ShowSteps();
    TestProgram::Step(30);
}

SCREEN(FriendSheet)
{
    ShowFriends(People());
    FriendsManager::instance->OpenSettings(People()[0]);
    TestProgram::Step(30);
}

SCREEN(FriendPicker)
{
    Open();
    Preferences::SetText(u"friends_data"_s, ToDocument(People()));
    FriendsManager::instance->SetFriendWatingList();
    TestProgram::Step(30);
    Preferences::Remove(u"friends_data"_s);
}

SCREEN(Inbox)
{
    Open();
    const auto inbox = MessageManager::Instance;
    using Message = MessageManager::Message;
    inbox->messages = {
        Message{
            .id = 5,
            .type = u"birthday_gift"_s,
            .title = Text("Happy birthday!", "تولدت مبارک!"),
            .msg = Text(
                "This one was made only a hundred times. May it find a good place in your garden.",
                "از این فقط صد تا ساخته‌اند. امیدوارم در باغت جای "
                "خوبی "
                "پیدا "
                "کند."),
            .gift = u"x"_s },
        Message{ .id = 4,
                 .type = u"member_accept"_s,
                 .title = Text("Siavash wants to join", "سیاوش می‌خواهد بیاید"),
                 .msg = Text("He is level 15", "سطح او 15 است") },
        Message{ .id = 3,
                 .type = u"gift"_s,
                 .title = Text("A present from the Shah", "هدیهٔ شاه"),
                 .msg = Text("For ten games", "برای ده بازی"),
                 .seen = true },
        Message{ .id = 2,
                 .type = u"msg"_s,
                 .title = u"Tavirel"_s,
                 .msg = Text("Build your own city", "شهر خودت را بساز"),
                 .seen = true },
    };
    inbox->ShowMsgPanel();
    TestProgram::Step(30);
}

SCREEN(NoLetters)
{
    Open();
    MessageManager::Instance->ShowMsgPanel();
    TestProgram::Step(30);
}

SCREEN(NoticeOfFriend)
{
    Open();
    NotifPanel::instance->IngameNotif(u"از طرف Nasim"_s,
                                      u"من سر میز Tabriz Bazaar با ورودی 50 منتظرم بدو بیا"_s,
                                      NotifPanel::Game, false, nullptr);
    TestProgram::Step(30);
}

SCREEN(NoticeOfGift)
{
    Open();
    NotifPanel::instance->IngameNotif(u"از طرف Nasim"_s, u"اینم هدیه من به تو حالشو ببر"_s, NotifPanel::Gift,
                                      true, nullptr);
    TestProgram::Step(30);
}

SCREEN(Account)
{
    Open();
    SmsManager::instance->Open();
    SmsManager::instance->canDelete = true;
    TestProgram::Step(30);
}

SCREEN(AccountCode)
{
    Open();
    SmsManager::instance->Open();
    SmsManager::instance->step = SmsManager::Code;
    TestProgram::Step(30);
}

SCREEN(AccountOther)
{
    Open();
    SmsManager::instance->Open();
    SmsManager::instance->step = SmsManager::OtherAccount;
    TestProgram::Step(30);
}

SCREEN(DeleteAccount)
{
    Open();
    SmsManager::instance->Open();
    SmsManager::instance->OnClickDeleteAccount();
    TestProgram::Step(30);
}

SCREEN(Rating)
{
    Open();
    RateUsHelper::Instance->OpenRatingPanel();
    RateUsHelper::Instance->stars = 4;
    TestProgram::Step(30);
}

SCREEN(WriteToUs)
{
    Open();
    RateUsHelper::Instance->stars = 4;
    RateUsHelper::Instance->OnClickConfirmBtn();
    TestProgram::Step(30);
}

namespace {

void ShowBoard()
{
    Open();
    GameManager::instance->Level = 12;
    const auto boards = LeaderBoard::instance;
    boards->StartLeaderboard();
    const auto shown = [](const char *name, int avatar, int level, int legendary = -1) {
        return ToJson(std::map<QString, QString>{ { u"name"_s, QString::fromUtf8(name) },
                                                  { u"avatar"_s, QString::number(avatar) },
                                                  { u"boarder"_s, QString::number(level) },
                                                  { u"legendary_boarder"_s, QString::number(legendary) } });
    };
    boards->Show(u"daily"_s, { .Items = { { 2310, shown("Nasim", 3, 31, 1) },
                                          { 1840, shown("TaranehTheGreat_99", 16, 27, 2) },
                                          { 1655, shown("Babak", 0, 9) },
                                          { 1420, shown("Siavash", 1, 15) },
                                          { 1388, shown("Mahsa", 2, 11) },
                                          { 1301, shown("Farhad", 28, 22) },
                                          { 1274, shown("Golnar", 34, 18) },
                                          { 1190, shown("Dariush", 13, 40) } },
                               .client = { .scores = { { u"daily"_s, 340 } }, .data = shown("Omid", 31, 12) },
                               .pos = 127,
                               .reward_list = { 5000, 3000, 2000, 1500, 1000, 800, 600, 500 },
                               .expire = 18760,
                               .update_time = 30,
                               .received = Clock::Monotonic() });
    TestProgram::Step(30);
}

}

SCREEN(Champions)
{
    ShowBoard();
}

SCREEN(ChampionsProfile)
{
    ShowBoard();
    LeaderBoard::instance->GetProfile(4);
    TestProgram::Step(30);
}
