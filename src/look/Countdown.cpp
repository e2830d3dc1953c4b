#include "Countdown.h"

#include "DirectedText.h"
#include "Language.h"
#include "NumberLabel.h"
#include "platform/Clock.h"

using namespace Qt::StringLiterals;

// Each part has two digits, except for the first one if it is below ten. Minutes always have two.
QString Countdown::TextOf(int seconds)
{
    constexpr int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;
    const auto part = [](int number, const char *unit, int digits = 2) {
        return u"%1%2"_s.arg(number, digits, 10, QChar(u'0')).arg(QLatin1StringView(unit));
    };
    const QString minutes = part(seconds / Minute % 60, "m:") + part(seconds % 60, "");
    if (seconds < Hour)
        return minutes;
    if (seconds < Day)
        return part(seconds / Hour, "h:", 1) + minutes;
    return part(seconds / Day, "d:", 1) + part(seconds / Hour % 24, "h:") + minutes;
}

// In Persian, the units are Latin letters between Persian digits.
QString Countdown::ForQt(const QString &text, const QColor &color) const
{
    if (!Language::IsFarsi())
        return Label::ForQt(text, color);
    const bool hasDays = text.contains(u'd'), hasHours = text.contains(u'h');
    QString told = NumberLabel::PersianDigits(text);
    if (brief && (hasDays || hasHours))
        told = hasDays ? told.section(u'd', 0, 0) + u" روز"_s : told.section(u'h', 0, 0) + u" ساعت"_s;
    return DirectedText::FromReadingOrder(told.replace(u"d:"_s, u" روز "_s).remove(u'h').remove(u'm')).text;
}

void Countdown::Start(int seconds)
{
    end = Clock::Deadline(seconds);
    Show(seconds);
}

void Countdown::Show(int seconds)
{
    shown = seconds;
    const QString text = TextOf(seconds);
    SetText(brief ? text.section(u':', 0, 1) : text);
}

void Countdown::Update(float)
{
    if (end == 0)
        return;
    const int left = Clock::SecondsUntil(end);
    if (left != shown)
        Show(left);
    if (left > 0)
        return;
    end = 0;
    emit Over();
}

#include "moc_Countdown.cpp"
