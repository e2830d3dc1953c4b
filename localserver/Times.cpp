#include "Times.h"

#include "platform/Clock.h"

using namespace Qt::StringLiterals;

qint64 Server::Now()
{
    return Clock::Milliseconds() / 1000;
}

QString Server::DateText(qint64 seconds)
{
    return QDateTime::fromSecsSinceEpoch(seconds, Qt::UTC).toString(u"MM/dd/yyyy HH:mm:ss"_s);
}

std::string Server::IsoDate(qint64 seconds)
{
    return QDateTime::fromSecsSinceEpoch(seconds, Qt::UTC).toString(Qt::ISODate).toStdString();
}
