#include "PaymentLogger.h"

#include "platform/Clock.h"

#include <QDebug>

using namespace Qt::StringLiterals;

void PaymentLogger::Normal(const char *callingClass, const char *callingMethod, const QString &text)
{
    Log(PaymentLog::Normal, callingClass, callingMethod, text);
}

void PaymentLogger::Warning(const char *callingClass, const char *callingMethod, const QString &text)
{
    Log(PaymentLog::Warning, callingClass, callingMethod, text);
}

void PaymentLogger::Error(const char *callingClass, const char *callingMethod, const QString &text)
{
    Log(PaymentLog::Error, callingClass, callingMethod, text);
}

void PaymentLogger::Log(PaymentLog type, const char *callingClass, const char *callingMethod,
                        const QString &text)
{
    if (ProductSettings::Current().logType < type)
        return;
    const QString line = u"%1 - [%2.cs ▶ %3 F:%4] : %5"_s.arg(
        Clock::Now().toString(u"yyyy-M-d  h:mm:ss AP"_s), QLatin1StringView(callingClass), NameOf(type),
        QLatin1StringView(callingMethod), text);
    if (type == PaymentLog::Normal)
        qInfo().noquote() << line;
    else if (type == PaymentLog::Warning)
        qWarning().noquote() << line;
    else
        qCritical().noquote() << line;
}
