#include "SmsManager.h"

#include "core/config/AppSetting.h"
#include "core/store/PlayerData.h"
#include "core/util/NumberExtensionsUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "look/InputField.h"
#include "look/Label.h"
#include "look/Phrase.h"
#include "platform/MainThread.h"
#include "platform/Scenes.h"
#include "platform/ValueOr.h"
#include "platform/services/LocalNotifications.h"
#include "platform/services/Preferences.h"
#include "player/BasePlayer.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "player/TimeManager.h"
#include "server/api/AccountMoved.h"
#include "server/api/Ask.h"
#include "server/api/Social.h"
#include "stage/BackStack.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

namespace {

const Words InvalidNumber{ u"This phone number is invalid"_s, u"این شمارهٔ موبایل درست نیست"_s };
const Words EmptyCode{ u"Please enter the code"_s, u"کد را وارد کن"_s };
const Words VerifiedBefore{ u"Your phone number has already been verified"_s,
                            u"شماره‌ات قبلاً تأیید شده است"_s };
const Words OwnedByAnother{ u"This phone number has already been registered"_s,
                            u"این شماره قبلاً ثبت شده است"_s };
const Words CodeSent{ u"Verification code sent"_s, u"کد تأیید فرستاده شد"_s };
const Words CodeSentBefore{ u"The verification code has already been sent"_s, u"کد تأیید قبلاً فرستاده شد"_s };
const Words NumberVerified{ u"Your phone number is verified"_s, u"شمارهٔ موبایلت تأیید شد"_s };
const Words WrongCode{ u"This code is wrong"_s, u"این کد اشتباه است"_s };
const Words ExpiredCode{ u"This code has expired"_s, u"وقت این کد گذشته است"_s };
const Words Recovered{ u"Your account is back"_s, u"حسابت برگشت"_s };
const Words TooFast{ u"Please wait a moment before the next code"_s,
                     u"کمی صبر کن، بعد کد بعدی را وارد کن"_s };
const Words TooMany{ u"Too many wrong codes. Try again tomorrow"_s,
                     u"کد اشتباه زیاد بود. فردا دوباره امتحان کن"_s };

void ShowToast(const Words &words)
{
    Panels::instance->OpenErrorPanel(words);
}

void ShowNotice(const Words &words)
{
    Panels::instance->ShowNotice(words);
}

// Returns why the server refused a number or a code.
Words Reason(const QString &data)
{
    static const std::map<QString, Words> reasons{ { u"phone_number_in_use"_s, OwnedByAnother },
                                                   { u"invalid_phone_number"_s, InvalidNumber },
                                                   { u"code_expired"_s, ExpiredCode },
                                                   { u"invalid_code"_s, WrongCode },
                                                   { u"invalid_input"_s, WrongCode },
                                                   { u"wait"_s, TooFast },
                                                   { u"too_many_codes"_s, TooMany } };
    return ValueOr(reasons, data, Phrase::WentWrong);
}

struct SentCode {
    QString status;
    qint64 expire_time = 0; // seconds since 1970
    bool recovery = false;

    void Fields(FieldList &list) { list("status", status)("expire_time", expire_time)("recovery", recovery); }
    bool IsSent() const { return status == u"code sent"_s || status == u"code sent before"_s; }
};

// Restarts the game as on a new device. Posted, so that the old scene can't store anything afterwards.
void BeginAnew(bool isVerified)
{
    Scenes::Load(u"BootScene"_s);
    MainThread::Post([isVerified] {
        const QString language = Preferences::Text(u"lan"_s);
        Preferences::RemoveAll();
        LocalNotifications::CancelAll();
        if (isVerified)
            Preferences::SetInt(u"sms_verified"_s, 1);
        else
            Preferences::SetText(u"lan"_s, language); // a new account has no save with it
    });
}

bool HasEmail()
{
    return StringExtensionsUtil::IsValidEmailAddress(OwnPlayer::instance->RegisteredNumber());
}

}

void SmsManager::Created()
{
    instance = this;
    AccountMoved::heard = [here = Ref<SmsManager>(this)] {
        if (here)
            here->TellMoved();
    };
}

void SmsManager::Open()
{
    static constexpr AppSetting<bool> isDeleteAccountEnabled{ "delete_account_enabled" };
    canDelete = isDeleteAccountEnabled();
    isVerified = Preferences::Int(u"sms_verified"_s) == 1;
    clientId = PlayerData::OwnId();
    reminders = LocalNotifications::AreWanted();
    BackStack::Open(panel, [this] { Panels::instance->OpenPanel(panel); });
    own->PlayerSetup(PlayerPanels::instance->OwnLook(), { .particles = false, .level = true });
}

void SmsManager::SwitchReminders()
{
    reminders = !reminders;
    LocalNotifications::SetWanted(reminders);
}

void SmsManager::CopyId()
{
    OwnPlayer::instance->CopyID();
}

void SmsManager::ResetAndCloseSmsVerificationPanel()
{
    isVerified = Preferences::Int(u"sms_verified"_s) == 1;
    isRecovery = false;
    step = Number;
    phoneNumberInput->SetText({});
    codeNumberInput->SetText({});
}

QString SmsManager::PhoneNumber() const
{
    return StringExtensionsUtil::LatinDigits(phoneNumberInput->Text());
}

bool SmsManager::CheckNumber() const
{
    const bool isValid = StringExtensionsUtil::IsValidPhoneNumber(PhoneNumber());
    if (!isValid)
        ShowToast(InvalidNumber);
    return isValid;
}

void SmsManager::SubmitPhoneNumber()
{
    if (CheckNumber())
        StartTask(HasEmail() ? RequestChangeEmail() : SendSms());
}

Task SmsManager::SendSms()
{
    const LoadingPage page;
    phoneNumber = PhoneNumber();
    const auto sent = co_await Ask<SentCode>(Social::SendSms, phoneNumber);
    if (!sent) {
        ShowToast(Reason(sent.why.data));
        co_return ResetAndCloseSmsVerificationPanel();
    }
    if (sent->IsSent()) {
        isRecovery = sent->recovery;
        ShowNotice(CodeSent);
        StartCountdown(sent->expire_time);
    } else if (sent->status == u"registered before"_s) {
        Preferences::SetInt(u"sms_verified"_s, 1);
        ShowNotice(VerifiedBefore);
        ResetAndCloseSmsVerificationPanel();
    } else if (sent->status == u"Other Device"_s) {
        ShowToast(OwnedByAnother);
        step = OtherAccount;
    } else {
        ShowToast(Phrase::WentWrong);
        ResetAndCloseSmsVerificationPanel();
    }
}

void SmsManager::RecoverAccount()
{
    StartTask(SendRecovery());
}

Task SmsManager::SendRecovery()
{
    const LoadingPage page;
    const auto sent = co_await Ask<SentCode>(Social::SendRecoveryRequest, phoneNumber);
    if (!sent || !sent->IsSent()) {
        ShowToast(sent ? Phrase::WentWrong : Reason(sent.why.data));
        co_return ResetAndCloseSmsVerificationPanel();
    }
    ShowNotice(CodeSent);
    isRecovery = true;
    StartCountdown(sent->expire_time);
}

// Replaces the e-mail address of an old account by a phone number.
Task SmsManager::RequestChangeEmail()
{
    const LoadingPage page;
    phoneNumber = PhoneNumber();
    const auto sent = co_await Ask<SentCode>(Social::RequestChangeEmailToPhone, phoneNumber);
    const bool isNew = sent && sent->status == u"code_sent"_s;
    if (!isNew && !(sent && sent->status == u"code_sent_before"_s)) {
        ShowToast(sent ? Phrase::WentWrong : Reason(sent.why.data));
        co_return ResetAndCloseSmsVerificationPanel();
    }
    ShowNotice(isNew ? CodeSent : CodeSentBefore);
    StartCountdown(sent->expire_time);
}

void SmsManager::StartCountdown(qint64 expireTime)
{
    step = Code;
    const QString name = isRecovery ? u"recovery_verification"_s : u"sms_verification"_s;
    for (const QString &earlier : { u"recovery_verification"_s, u"sms_verification"_s })
        TimeManager::instance->RemoveTimer(earlier, false, false);
    TimeManager::instance->AddTimer({ .timerName = name,
                                      .timerDuration = int(TimeManager::SecondsUntil(expireTime)),
                                      .onComplete = [this] { ResetAndCloseSmsVerificationPanel(); },
                                      .ui_timers = { counterTxt } });
}

void SmsManager::SubmitCode()
{
    const QString code = StringExtensionsUtil::LatinDigits(codeNumberInput->Text());
    if (code.isEmpty())
        return ShowToast(EmptyCode);
    StartTask(isRecovery ? CheckRecoveryCode(code) : HasEmail() ? CheckChangedEmail(code) : CheckCode(code));
}

void SmsManager::Verified(const QString &number)
{
    ShowNotice(NumberVerified);
    Preferences::SetInt(u"sms_verified"_s, 1);
    OwnPlayer::instance->SetRegisterNumber(number);
    emit NumberIsVerified(number);
    ResetAndCloseSmsVerificationPanel();
}

// After a wrong code, the page stays open for another try.
Task SmsManager::CheckCode(QString code)
{
    const LoadingPage page;
    const auto answer = co_await Ask<QString>(Social::CheckVerifySmsCode, code);
    if (answer && *answer == u"ok"_s)
        co_return Verified(phoneNumber);
    ShowToast(answer ? WrongCode : Reason(answer.why.data));
}

Task SmsManager::CheckChangedEmail(QString code)
{
    const LoadingPage page;
    const auto answer = co_await Ask<SentCode>(Social::VerifyChangeEmailToPhone, phoneNumber, code);
    if (answer && answer->status == u"ok"_s)
        co_return Verified(phoneNumber);
    ShowToast(answer ? Phrase::WentWrong : Reason(answer.why.data));
}

Task SmsManager::CheckRecoveryCode(QString code)
{
    const LoadingPage page;
    const auto answer = co_await Ask<QString>(Social::CheckRecoverySmsCode, code, phoneNumber);
    if (!answer || *answer != u"ok"_s)
        co_return ShowToast(answer ? WrongCode : Reason(answer.why.data));
    ShowNotice(Recovered);
    BeginAnew(true);
}

void SmsManager::OnClickDeleteAccount()
{
    const auto manager = OwnPlayer::instance;
    coins = NumberExtensionsUtil::Grouped(manager->Coin);
    tickets = NumberExtensionsUtil::Grouped(manager->Ticket);
    level = QString::number(manager->Level);
    Panels::instance->OpenPopup(farewell);
}

void SmsManager::DeleteAccount()
{
    Panels::instance->ClosePopup(farewell);
    PopupManager::instance->Confirm({ u"Delete your account for good?"_s,
                                      u"حسابت را برای همیشه پاک می‌کنی؟"_s },
                                    [this] { StartTask(Delete()); });
}

Task SmsManager::Delete()
{
    std::optional<LoadingPage> page(std::in_place);
    const auto answer = co_await Ask<QString>(Social::DeleteAccount);
    page.reset();
    if (!answer) {
        DeleteAccount();
        ShowToast(Phrase::WentWrong);
        qInfo().noquote() << u"DeleteAccount Err: "_s + answer.why.data;
        co_return;
    }
    ShowNotice({ u"Your account has been deleted"_s, u"حسابت پاک شد"_s });
    co_await Seconds(1);
    BeginAnew(false);
}

// Otherwise two devices would play with the same account.
void SmsManager::TellMoved()
{
    if (std::exchange(isTellingMoved, true))
        return;
    PopupManager::instance->CreatePopup(
        { u"Your account has moved to another device. This is a new one; your phone number brings the old one back."_s,
          u"حسابت حالا روی دستگاه دیگری است. اینجا حساب تازه‌ای شروع می‌شود و با شماره‌ات می‌توانی قبلی را برگردانی."_s },
        PopupManager::Msg, [](bool) { BeginAnew(false); });
}

#include "moc_SmsManager.cpp"
