#include "Times.h"

#include "platform/Clock.h"

using namespace Qt::StringLiterals;

qint64 Server::Now()
{
    return Clock::Milliseconds() / 1000;
}

qint64 Server::TehranDay()
{
    return (Now() + Tehran) / Day;
}

qint64 Server::Since(qint64 date)
{
    const qint64 seconds = Now() - date;
    return seconds < -30 * Day ? Day : seconds;
}

QString Server::DateText(qint64 seconds)
{
    return QDateTime::fromSecsSinceEpoch(seconds, Qt::UTC).toString(u"MM/dd/yyyy HH:mm:ss"_s);
}

qint64 Server::SecondsIn(const QString &dateText)
{
    const auto date = QDateTime::fromString(dateText + u" Z"_s, u"MM/dd/yyyy HH:mm:ss t"_s);
    return date.isValid() ? date.toSecsSinceEpoch() : 0;
}

std::string Server::IsoDate(qint64 seconds)
{
    return QDateTime::fromSecsSinceEpoch(seconds, Qt::UTC).toString(Qt::ISODate).toStdString();
}
