#include "BirthDayUtil.h"

#include "core/text/LanguageManager.h"
#include "platform/Clock.h"

#include <QCalendar>

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

const QCalendar &Persian()
{
    static const QCalendar calendar(QCalendar::System::Jalali);
    return calendar;
}

const QStringList &GlobalMonths()
{
    static const QStringList names{ u"January"_s,   u"February"_s, u"March"_s,    u"April"_s,
                                    u"May"_s,       u"June"_s,     u"July"_s,     u"August"_s,
                                    u"September"_s, u"October"_s,  u"November"_s, u"December"_s };
    return names;
}

const QStringList &PersianMonths()
{
    static const QStringList names{ u"فروردین"_s, u"اردیبهشت"_s, u"خرداد"_s, u"تیر"_s,
                                    u"مرداد"_s,   u"شهریور"_s,   u"مهر"_s,   u"آبان"_s,
                                    u"آذر"_s,     u"دی"_s,       u"بهمن"_s,  u"اسفند"_s };
    return names;
}

QString WithName(int day, int month, const QStringList &names)
{
    return month < 1 || month > 12 ? QString() : u"%1 %2"_s.arg(day).arg(names[month - 1]);
}

BirthDayUtil::Date Between(const QCalendar &from, const QCalendar &to, BirthDayUtil::Date date)
{
    const int year = Clock::Now().date().year(from);
    const int month = std::clamp(date.month, 1, 12);
    const int day = std::clamp(date.day, 1, from.daysInMonth(month, year));
    const auto parts = to.partsFromDate(from.dateFromParts(year, month, day));
    return { parts.day, parts.month };
}

}

QString BirthDayUtil::GetBirthDayInGlobal(int day, int month)
{
    return WithName(day, month, GlobalMonths());
}

QString BirthDayUtil::GetBirthDayInPersianDate(int day, int month)
{
    return WithName(day, month, PersianMonths());
}

QString BirthDayUtil::Text(Date date)
{
    return WithName(date.day, date.month, Months());
}

QStringList BirthDayUtil::Months()
{
    return LanguageManager::IsFarsi() ? PersianMonths() : GlobalMonths();
}

BirthDayUtil::Date BirthDayUtil::ToPersian(Date global)
{
    return Between(QCalendar(), Persian(), global);
}

BirthDayUtil::Date BirthDayUtil::ToGlobal(Date persian)
{
    return Between(Persian(), QCalendar(), persian);
}

int BirthDayUtil::DaysIn(int month)
{
    constexpr int LeapYear = 2000;
    if (LanguageManager::IsFarsi())
        return month <= 6 ? 31 : 30;
    return QCalendar().daysInMonth(month, LeapYear);
}
