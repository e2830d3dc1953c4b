#include "MainSceneTest.h"
#include "WindowTest.h"

#include "core/store/PlayerData.h"
#include "core/text/LanguageManager.h"
#include "localserver/api/Sms.h"
#include "look/Caption.h"
#include "look/InputField.h"
#include "look/Phrase.h"
#include "platform/Clock.h"
#include "platform/FrameLoop.h"
#include "platform/services/LocalNotifications.h"
#include "player/account/SmsManager.h"
#include "social/profile/ProfileHelper.h"
#include "social/profile/ProfileManager.h"
#include "stage/LazyScreen.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

class AccountTest : public MainSceneTest {
protected:
    AccountTest()
    {
        Server::Sms::provider = [this](const QString &phone, const QString &text) {
            sentTo = phone;
            code = text.last(6);
        };
    }
    ~AccountTest() override { Server::Sms::provider = nullptr; }

    // Uses the device id that the game itself uses, because it restarts in these tests.
    void Start()
    {
        Wait([](const auto &onDone, const auto &onError) {
            Social::RegisterAndLogin({}, [=] { onDone({}); }, onError);
        });
        Load<UIManager>(u"MainGame"_s);
        Step(3);
        Settle();
    }

    // Waits until the game has restarted and is home, with an account that meets the condition.
    bool HasBegunAnew(const std::function<bool(const QString &id)> &with)
    {
        return WaitUntil([&] {
            const QString id = PlayerData::OwnId();
            return !id.isEmpty() && with(id) && GameManager::instance && VexaHttpClient::IsIdle();
        });
    }

    void Open()
    {
        Start();
        account = SmsManager::instance;
        account->Open();
        Step();
    }

    void Submit(const QString &number)
    {
        account->phoneNumberInput->SetText(number);
        account->SubmitPhoneNumber();
        Settle();
    }
    void Enter(const QString &text)
    {
        account->codeNumberInput->SetText(text);
        account->SubmitCode();
        Settle();
    }

    // Gives another player's account this phone number.
    static void Tie(const OtherPlayer &owner, const QString &phone)
    {
        Server::Account account = *Server::Accounts::WithId(owner.id);
        account.phone = phone;
        account.save = uR"({"gem":"777","lan":"fa"})"_s;
        account.saves = 1;
        Server::Accounts::Save(account);
    }

    Ref<SmsManager> account;
    QString sentTo, code;
};

TEST_F(AccountTest, ANumberIsLinkedWithItsCode)
{
    Open();
    Submit(u"0912345678"_s);
    EXPECT_EQ(sentTo, "");
    Submit(u"۰۹۱۲ ۳۴۵ ۶۷۸۹"_s);
    EXPECT_EQ(sentTo, "09123456789");
    EXPECT_EQ(account->step, SmsManager::Code);
    FrameLoop::SetAppPaused(true); // he looks for the code in his messages
    FrameLoop::SetAppPaused(false);
    EXPECT_NE(Panels::instance->errorText->en.value(), Phrase::WentWrong.en);
    Enter(code == u"000000"_s ? u"111111"_s : u"000000"_s);
    EXPECT_EQ(account->step, SmsManager::Code);
    EXPECT_EQ(Mine().phone, "");
    Enter(code);
    EXPECT_EQ(Mine().phone, "09123456789");
    EXPECT_TRUE(account->isVerified);
    EXPECT_TRUE(GameManager::instance->IsPhoneNumberRegistered());
}

TEST_F(AccountTest, ASecondEnterDoesntSubmitTheCodeAgain)
{
    TestWindow window;
    Open();
    Submit(u"09123456789"_s);
    account->codeNumberInput->SetText(code == u"000000"_s ? u"111111"_s : u"000000"_s);
    account->codeNumberInput->forceActiveFocus();
    Pass(0.4);
    server.TakeRequested();
    for (int i = 0; i < 2; ++i)
        QTest::keyClick(&window, Qt::Key_Return);
    Settle();
    EXPECT_EQ(server.TakeRequested().count(u"verifySmsCode"_s), 1);
    EXPECT_TRUE(account->codeNumberInput->hasActiveFocus()) << "he can type it again";
}

TEST_F(AccountTest, GoingBackLeadsToTheProfileWithTheNewNumber)
{
    Start();
    account = SmsManager::instance;
    const auto profile = ProfileHelper::Instance;
    ProfileManager::Instance->CheckProfile(Mine().id);
    ASSERT_TRUE(WaitUntil([&] { return profile->phase == ProfileHelper::Shown; }));
    ASSERT_TRUE(profile->needsNumber);
    profile->RegisterNumber();
    ASSERT_TRUE(WaitUntil([&] { return account->panel->ActiveSelf() && !profile->panel->ActiveSelf(); }));
    Submit(u"09123456789"_s);
    Enter(code);
    QMetaObject::invokeMethod(&*account->panel->Screen(), "backAsked");
    EXPECT_TRUE(WaitUntil([&] { return profile->panel->ActiveSelf(); }));
    EXPECT_EQ(profile->phoneNumber, "09123456789");
    EXPECT_FALSE(profile->needsNumber);
}

TEST_F(AccountTest, OthersCantInvalidateThePlayersCode)
{
    Open();
    Submit(u"09123456789"_s);
    const QString own = code;
    const OtherPlayer other(u"other"_s);
    EXPECT_TRUE(
        other.Ask(u"sendSms"_s, { { u"phone_number"_s, u"09123456789"_s } }).contains(u"code sent"_s));
    EXPECT_EQ(other.Ask(u"verifySmsCode"_s, { { u"code"_s, u"guessed"_s } }), u"invalid_code"_s);
    Server::Database::Run("UPDATE guesses SET wrong = 10");
    Enter(own);
    EXPECT_EQ(Mine().phone, "09123456789");
}

TEST_F(AccountTest, GuessingCodesIsSlowedDownAndThenRefused)
{
    Open();
    Submit(u"09123456789"_s);
    const OtherPlayer guesser(u"guesser"_s);
    const QString wrong = code == u"000000"_s ? u"111111"_s : u"000000"_s;
    const auto guess = [&] {
        std::string said;
        const Ended ended = Wait([&](const auto &onDone, const auto &onError) {
            Social::CheckVerifySmsCode(wrong, onDone, onError);
        });
        return ended.respond.data.toStdString();
    };
    EXPECT_EQ(guess(), "invalid_code");
    EXPECT_EQ(guess(), "invalid_code");
    EXPECT_EQ(guess(), "wait");
    Server::Database::Run("UPDATE guesses SET wrong = 10");
    Server::Database::Run("UPDATE guesses SET last = last - 3600");
    EXPECT_EQ(guess(), "too_many_codes");
    Enter(code); // too late, even with the right code
    EXPECT_EQ(Mine().phone, "");
}

TEST_F(AccountTest, TheAccountCanBeRecoveredOnAnotherDevice)
{
    const OtherPlayer old(u"old phone"_s);
    Tie(old, u"09123456789"_s);
    Open();
    Submit(u"09123456789"_s);
    EXPECT_EQ(account->step, SmsManager::OtherAccount);
    account->RecoverAccount();
    Settle();
    EXPECT_TRUE(account->isRecovery);
    Enter(code);
    EXPECT_TRUE(HasBegunAnew([&](const QString &id) { return id == old.id; }));
    EXPECT_EQ(GameManager::instance->Ticket, 777);
    EXPECT_EQ(old.Ask(u"login"_s), "account_moved");
}

TEST_F(AccountTest, TheOldDeviceIsNotified)
{
    Start();
    const OtherPlayer other(u"new phone"_s);
    const QString moved = Mine().id;
    Server::Accounts::Move(moved, other.id);
    GameManager::instance->SaveOnline();
    Settle();
    Step();
    EXPECT_TRUE(PopupManager::instance->IsOpen());
    PopupManager::instance->OnSubmit(true);
    EXPECT_TRUE(HasBegunAnew([&](const QString &id) { return id != moved; }));
}

TEST_F(AccountTest, DeletingAnAccountDeletesAllItsData)
{
    Open();
    const QString id = Mine().id;
    account->OnClickDeleteAccount();
    account->DeleteAccount();
    PopupManager::instance->OnSubmit(false);
    Settle();
    EXPECT_TRUE(Server::Accounts::WithId(id));
    LanguageManager::SetLanguageForReview(); // English
    constexpr int Reminder = 1000;           // only for this account
    LocalNotifications::Post({ .id = Reminder, .fireTime = Clock::Milliseconds() + 100'000'000 });
    account->DeleteAccount();
    PopupManager::instance->OnSubmit(true);
    Settle();
    EXPECT_FALSE(Server::Accounts::WithId(id));
    EXPECT_TRUE(HasBegunAnew([&](const QString &now) { return now != id; }));
    EXPECT_EQ(LocalNotifications::CheckStatus(Reminder), LocalNotifications::Unknown);
    EXPECT_EQ(Preferences::Text(u"lan"_s), "en");
}
