#include "StoredDate.h"

#include <QLocale>

namespace {

const QString Form = QStringLiteral("MM/dd/yyyy HH:mm:ss");

}

QString StoredDate::ToText(const QDateTime &time)
{
    return QLocale::c().toString(time, Form);
}

QDateTime StoredDate::FromText(const QString &text)
{
    if (const QDateTime time = QLocale::c().toDateTime(text, Form); time.isValid())
        return time;
    if (const QDateTime time = QDateTime::fromString(text, Qt::ISODate); time.isValid())
        return time;
    return QLocale().toDateTime(text, QLocale::ShortFormat);
}
