#include "ServiceLog.h"

#include "net/connection/VexaNetworkException.h"

#include <QDebug>

using namespace VNRPlexoConnection;

void ServiceLog::Normal(const char *callingClass, const char *callingMethod, const QString &text) const
{
    if (threshold >= LogType::Normal)
        Write({ LogType::Normal, text, callingClass, callingMethod });
}

void ServiceLog::Error(const char *callingClass, const char *callingMethod, const QString &text) const
{
    if (threshold >= LogType::Error)
        Write({ LogType::Error, text, callingClass, callingMethod });
}

void ServiceLog::Exception(const char *callingClass, const char *callingMethod, const QString &text) const
{
    if (threshold >= LogType::Exception)
        Write({ LogType::Error, text, callingClass, callingMethod });
}

void ServiceLog::Check(const char *callingClass, const char *callingMethod,
                       std::initializer_list<Rule> rules) const
{
    for (const Rule &rule : rules) {
        if (rule.holds)
            continue;
        Exception(callingClass, callingMethod, rule.otherwise);
        throw VexaNetworkException(rule.otherwise);
    }
}

void ServiceLog::Write(const LogData &entry)
{
    if (entry.LogType == LogType::Normal)
        qInfo().noquote() << entry.ToString();
    else
        qCritical().noquote() << entry.ToString();
}
