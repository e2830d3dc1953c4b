#include "BirthDayWheelUIHelper.h"

#include "BirthDayUtil.h"
#include "ProfileBirthday.h"
#include "platform/ui/ScrollView.h"
#include "stage/kit/SnapScrollHelper.h"

#include <algorithm>

void BirthDayWheelUIHelper::Created()
{
    Instance = this;
    months = BirthDayUtil::Months();
    On(monthScrollerSnapScrollHelper, &SnapScrollHelper::ClosestSnapPositionChanged,
       [this](int index) { OnMonthChange(index); });
    On(dayScrollerSnapScrollHelper, &SnapScrollHelper::ClosestSnapPositionChanged,
       [this](int index) { OnDayChange(index); });
}

void BirthDayWheelUIHelper::Reset()
{
    months = BirthDayUtil::Months();
    for (const auto &wheel : { monthScrollerSnapScrollHelper, dayScrollerSnapScrollHelper })
        wheel->scrollRect->SetVerticalPosition(1);
    month = 1;
    day = 1;
    CheckMonthDays();
    UpdateInput();
}

void BirthDayWheelUIHelper::OnMonthChange(int index)
{
    month = index + 1;
    CheckMonthDays();
    UpdateInput();
}

void BirthDayWheelUIHelper::OnDayChange(int index)
{
    day = index + 1;
    UpdateInput();
}

// If the chosen day doesn't exist in the month, the last one is chosen instead.
void BirthDayWheelUIHelper::CheckMonthDays()
{
    const int last = BirthDayUtil::DaysIn(month);
    const auto days = dayScrollerSnapScrollHelper->scrollRect->content->Children();
    for (int i = 0; i < int(days.size()); ++i)
        days[i]->SetActive(i < last);
    dayScrollerSnapScrollHelper->UpdateChildren();
    day = std::min<int>(day, last);
}

void BirthDayWheelUIHelper::UpdateInput() const
{
    ProfileBirthday::instance->Choose(month, day);
}

#include "moc_BirthDayWheelUIHelper.cpp"
