#include "MediationLog.h"

#include "VexaAds.h"
#include "platform/Clock.h"

#include <QLocale>

using namespace Qt::StringLiterals;

namespace Mediation {

void DebugUtil::LogNormal(const char *type, const char *operation, const QString &text)
{
    Write(LogType::Normal, type, operation, text);
}

void DebugUtil::LogWarning(const char *type, const char *operation, const QString &text)
{
    Write(LogType::Warning, type, operation, text);
}

void DebugUtil::LogError(const char *type, const char *operation, const QString &text)
{
    Write(LogType::Error, type, operation, text);
}

void DebugUtil::Write(LogType level, const char *type, const char *operation, const QString &text)
{
    if (VexaAds::Settings().logType < level)
        return;
    const QString time = QLocale::c().toString(Clock::Now().toLocalTime(), u"yyyy-M-d  h:mm:ss AP"_s);
    const QString line = u"%1 - [%2 ▶ %3 F:%4] : %5"_s.arg(time, QLatin1StringView(type), NameOf(level),
                                                           QLatin1StringView(operation), text);
    if (level == LogType::Normal)
        qInfo().noquote() << line;
    else if (level == LogType::Warning)
        qWarning().noquote() << line;
    else
        qCritical().noquote() << line;
}

}
