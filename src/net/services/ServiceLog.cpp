#include "ServiceLog.h"

#include "net/connection/VexaNetworkException.h"

#include <QDebug>

using namespace VNRPlexoConnection;

ServiceLog::ServiceLog(LogType threshold)
    : LogUtil(threshold, Write), logsExceptions(threshold >= LogType::Exception)
{
}

// Exceptions are logged as errors.
void ServiceLog::LogException(const char *callingClass, const char *callingMethod, const QString &text) const
{
    if (logsExceptions)
        LogError(callingClass, callingMethod, text);
}

void ServiceLog::Check(const char *callingClass, const char *callingMethod,
                       std::initializer_list<Rule> rules) const
{
    for (const Rule &rule : rules) {
        if (rule.holds)
            continue;
        LogException(callingClass, callingMethod, rule.otherwise);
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
