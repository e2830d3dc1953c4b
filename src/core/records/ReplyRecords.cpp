#include "ReplyRecords.h"

#include "platform/Clock.h"

#include <QLocale>

QDateTime BlockedClientData::CreatedAt() const
{
    const QDate date = QLocale::c().toDate(CreatedAtRaw, QStringLiteral("MM/dd/yyyy"));
    return date.isValid() ? date.startOfDay() : Clock::Now();
}
