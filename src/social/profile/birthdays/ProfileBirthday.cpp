#include "ProfileBirthday.h"

#include "BirthDayUtil.h"
#include "BirthDayWheelUIHelper.h"
#include "core/text/LanguageManager.h"
#include "look/Phrase.h"
#include "player/OwnPlayer.h"
#include "server/api/Ask.h"
#include "server/api/ProfileOperations.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int LevelForBirthday = 20;

}

// If it is hidden, others only see that there is one.
void ProfileBirthday::Show(const BirthdayData &birthday, bool isOwn)
{
    const bool hides = birthday.VisibilityType == BirthdayVisibilityType::Invisible;
    const BirthDayUtil::Date date{ birthday.Day, birthday.Month };
    const bool isKnown = date.day > 0 && (isOwn || !hides);
    isSet = isOwn && isKnown;
    isLocked = isOwn && OwnPlayer::instance->Level < LevelForBirthday;
    isVisible = !hides;
    isHidden = hides && !isOwn;
    text = isKnown ? BirthDayUtil::Text(LanguageManager::IsFarsi() ? BirthDayUtil::ToPersian(date) : date)
                   : QString();
}

void ProfileBirthday::Open()
{
    if (OwnPlayer::instance->Level < LevelForBirthday)
        return Panels::instance->OpenErrorPanel(
            { u"You need level 20 to set your birthday"_s, u"برای ثبت تولدت باید به سطح 20 برسی"_s });
    Panels::instance->OpenPopup(panel);
    if (!isSet)
        BirthDayWheelUIHelper::Instance->Reset();
}

void ProfileBirthday::Choose(int month, int day)
{
    chosenMonth = month;
    chosenDay = day;
}

void ProfileBirthday::Save()
{
    PopupManager::instance->Confirm(
        { u"Save this birthday for good?"_s,
          u"این تاریخ تولد را برای همیشه ثبت می‌کنی؟"_s },
        [this] { StartTask(Send(chosenDay, chosenMonth)); });
}

Task ProfileBirthday::Send(int day, int month)
{
    const LoadingPage page;
    const bool isNew = !isSet;
    const BirthDayUtil::Date chosen{ day, month }, sent = !isNew ? BirthDayUtil::Date()
                                                          : LanguageManager::IsFarsi()
                                                              ? BirthDayUtil::ToGlobal(chosen)
                                                              : chosen;
    const auto answer = co_await Ask<QString>(Social::SetBirthday, sent.day, sent.month,
                                              isVisible ? BirthdayVisibilityType::Visible
                                                        : BirthdayVisibilityType::Invisible);
    if (!answer)
        co_return Panels::instance->OpenErrorPanel(Phrase::WentWrong);
    panel->SetActive(false);
    if (!isNew)
        co_return;
    text = BirthDayUtil::Text(chosen);
    isSet = true;
    OwnPlayer::instance->SaveOnline();
}

#include "moc_ProfileBirthday.cpp"
