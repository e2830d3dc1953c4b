#include "TimeUtil.h"

#include "look/Countdown.h"
#include "platform/Clock.h"

#include <QCalendar>
#include <QTimeZone>

using namespace Qt::StringLiterals;

namespace {

constexpr int Minute = 60, Day = 24 * 60 * Minute;

QString PersianDate(QDate date)
{
    const QCalendar calendar(QCalendar::System::Jalali);
    const auto parts = calendar.partsFromDate(date);
    return u"%1/%2/%3"_s.arg(parts.year)
        .arg(parts.month, 2, 10, QChar(u'0'))
        .arg(parts.day, 2, 10, QChar(u'0'));
}

}

QString TimeUtil::GetTimeInString(int seconds)
{
    return Countdown::TextOf(seconds);
}

QString TimeUtil::GetRelativeTimeText(const QDateTime &time, bool farsi)
{
    const QDateTime now = Clock::Now();
    const QDate date = time.toTimeZone(Clock::Zone()).date();
    const qint64 age = time.secsTo(now);
    if (age < Minute)
        return farsi ? u"همین حالا"_s : u"Just now"_s;
    if (date == now.date())
        return farsi ? u"امروز"_s : u"Today"_s;
    if (age < 2 * Day && date == now.date().addDays(-1))
        return farsi ? u"دیروز"_s : u"Yesterday"_s;
    return farsi ? PersianDate(date) : date.toString(u"yyyy/MM/dd"_s);
}
