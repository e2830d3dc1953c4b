#include "StoredDate.h"

#include <QLocale>

using namespace Qt::StringLiterals;

namespace {

const QString Form = QStringLiteral("MM/dd/yyyy HH:mm:ss");

QDateTime ReadInForm(const QString &text, const QLocale &locale, const QString &form)
{
    return locale.toDateTime(text + u" Z"_s, form + u" t"_s);
}

}

QString StoredDate::ToText(const QDateTime &time)
{
    return QLocale::c().toString(time, Form);
}

QDateTime StoredDate::FromText(const QString &text)
{
    if (const QDateTime time = ReadInForm(text, QLocale::c(), Form); time.isValid())
        return time;
    for (const QString &zone : { u"Z"_s, u""_s }) {
        if (const QDateTime time = QDateTime::fromString(text + zone, Qt::ISODate); time.isValid())
            return time.toUTC();
    }
    return ReadInForm(text, QLocale(), QLocale().dateTimeFormat(QLocale::ShortFormat));
}
