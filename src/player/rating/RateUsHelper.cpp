#include "RateUsHelper.h"

#include "core/config/AppSetting.h"
#include "core/config/VexaPaySettings.h"
#include "core/util/AppMetricaManager.h"
#include "look/InputField.h"
#include "platform/Clock.h"
#include "platform/services/AndroidUtil.h"
#include "platform/services/AppInfo.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "server/api/Ask.h"
#include "server/api/MessageOperations.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

namespace {

constexpr qint64 Rest = 5 * 24 * 60 * 60; // seconds between two requests
constexpr float Patience = 20;            // seconds until it closes by itself

const QString BazaarPackageName = u"com.farsitel.bazaar"_s;
const QString MyketPackageName = u"ir.mservices.market"_s;

// An error is only logged, because the player has already rated.
void ReviewInGooglePlay()
{
    const auto error =
        NativeBridge::Call(u"com.google.android.play.core.review.ReviewManager"_s, u"launchReviewFlow"_s);
    if (error && !error->isEmpty())
        qInfo().noquote() << u"OpenGoogleRate Error: "_s + *error;
}

}

bool RateUsHelper::IsRateUsEnabled()
{
    static constexpr AppSetting<bool> enabled{ "rate_us_enabled" };
    return enabled();
}

bool RateUsHelper::CanShowRate()
{
    if (AppInfo::platform == Platform::Desktop)
        return true;
    switch (VexaPaySettings::CurrentPurchaseType()) {
    case PurchaseType::googlePlay:
    case PurchaseType::appStore:
        return true;
    case PurchaseType::cafebazaar:
        return AndroidUtil::IsAndroidAppInstalled(BazaarPackageName);
    case PurchaseType::myket:
        return AndroidUtil::IsAndroidAppInstalled(MyketPackageName);
    default:
        return false;
    }
}

bool RateUsHelper::IsOffered()
{
    return VexaPaySettings::CurrentPurchaseType() != PurchaseType::appStore;
}

void RateUsHelper::CheckRatingPanel()
{
    if (RateStatus == 1 || !IsRateUsEnabled() || !CanShowRate())
        return;
    const QDateTime last = LastShowRateUsTime;
    if (!last.isValid() || last.secsTo(Clock::Now()) >= Rest) {
        CanShowRateUs = 1;
        LastShowRateUsTime = Clock::Now();
    }
    if (CanShowRateUs == 1) // also if the game was closed before the popup
        StartTask(asking, IEShowRatingPanel());
}

Task RateUsHelper::IEShowRatingPanel()
{
    co_await Seconds(0.5f);
    co_await Until(
        [] { return !PlayerPanels::instance->wonPanel->ActiveSelf() && !ExpManager::instance->IsGiving(); });
    co_await Seconds(2); // after a new level and its gift
    co_await Until([] { return !OwnPlayer::ShowsGifts(); });
    if (!PlayerPanels::instance->table->ActiveSelf()) // otherwise after the next won game
        ShowRatingPanel(false);
}

void RateUsHelper::ShowRatingPanel(bool alwaysShow)
{
    if (alwaysShow)
        RateStatus = 0;
    if (RateStatus == 1 || !IsRateUsEnabled() || !CanShowRate() || CanShowRateUs != 1)
        return;
    CanShowRateUs = 0;
    Show();
}

void RateUsHelper::OpenRatingPanel()
{
    if (CanShowRate())
        Show();
}

void RateUsHelper::Show()
{
    StopTask(C_CloseRatingPanel);
    stars = 5;
    Panels::instance->OpenPopup(rateUsPanel);
    AppMetricaManager::ReportEvent(u"RateUsShow"_s);
}

void RateUsHelper::OnClickSkip()
{
    stars = 5;
    AppMetricaManager::ReportEvent(u"RateUsSkip"_s);
    Panels::instance->ClosePopup(rateUsPanel);
}

void RateUsHelper::OnClickGetHelpBtn()
{
    const QString text = messageInputField->Text();
    if (text.size() < minChar)
        return Panels::instance->OpenErrorPanel({ u"Please write at least %1 characters"_s.arg(minChar),
                                                  u"دست‌کم %1 حرف بنویس"_s.arg(minChar) });
    AppMetricaManager::ReportEvent(u"RateUsNeedHelp"_s);
    if (!sending)
        StartTask(sending, SendReport(text));
}

Task RateUsHelper::SendReport(QString text)
{
    const auto sent =
        co_await Ask<QString>(Social::ReportClient, u"rate"_s, u"ADMIN"_s, u"RateUs Message"_s, text);
    if (!sent) {
        qInfo().noquote() << sent.why.data;
        co_return Panels::instance->OpenErrorPanel({ u"Your message couldn't be sent. Please try again."_s,
                                                     u"پیامت فرستاده نشد، دوباره امتحان کن"_s });
    }
    Panels::instance->ShowNotice({ u"Message sent"_s, u"پیامت فرستاده شد"_s });
    Panels::instance->ClosePopup(getSupportReportPanel);
}

void RateUsHelper::OnClickConfirmBtn()
{
    if (stars < 5) {
        Panels::instance->ClosePopup(rateUsPanel);
        return Panels::instance->OpenPopup(getSupportReportPanel);
    }
    StartTask(C_CloseRatingPanel, HideRatingPanel());
    const QString app = AppInfo::Identifier();
    bool isDone = true;
    switch (VexaPaySettings::CurrentPurchaseType()) {
    case PurchaseType::googlePlay:
        ReviewInGooglePlay();
        break;
    case PurchaseType::vexaPay:
    case PurchaseType::editor:
        break;
    case PurchaseType::cafebazaar:
        isDone =
            OpenStore(BazaarPackageName, u"android.intent.action.EDIT"_s, u"bazaar://details?id="_s + app,
                      { u"CafeBazaar isn't installed on your device"_s,
                        u"کافه‌بازار روی دستگاهت نصب نیست"_s });
        break;
    case PurchaseType::myket:
        isDone = OpenStore(MyketPackageName, u"android.intent.action.VIEW"_s, u"myket://comment?id="_s + app,
                           { u"Myket isn't installed on your device"_s, u"مایکت روی دستگاهت نصب نیست"_s });
        break;
    default:
        return qInfo("Rate Is Not Supported On Current Platform");
    }
    if (!isDone)
        return;
    RateStatus = 1;
    AppMetricaManager::ReportEvent(u"RateUsDone"_s);
    if (AppInfo::platform == Platform::Desktop) { // no store opens, so thank him here
        Panels::instance->ClosePopup(rateUsPanel);
        Panels::instance->ShowNotice({ u"Thank you!"_s, u"دمت گرم!"_s });
    }
}

bool RateUsHelper::OpenStore(const QString &package, const QString &action, const QString &page,
                             const Words &missing)
{
    if (!AndroidUtil::IsAndroidAppInstalled(package)) {
        Panels::instance->OpenErrorPanel(missing);
        return false;
    }
    NativeBridge::Call(u"android.content.Intent"_s, u"startActivity"_s, { action, page, package });
    return true;
}

Task RateUsHelper::HideRatingPanel()
{
    co_await Seconds(Patience);
    Panels::instance->ClosePopup(rateUsPanel);
}

#include "moc_RateUsHelper.cpp"
