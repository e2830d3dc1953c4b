#include "DebugUtil.h"

#include "platform/services/Analytics.h"

using namespace Qt::StringLiterals;
using VNRPlexoConnection::LogType;

namespace {

void Write(LogType type, const char *callingClass, const char *callingMethod, const QString &data)
{
    const QString source = QLatin1StringView(callingClass) + u".cs"_s;
    DebugUtil::Log(
        type, VNRPlexoConnection::LogData{ type, data, source, QLatin1StringView(callingMethod) }.ToString());
}

}

void DebugUtil::LogNormal(const char *callingClass, const char *callingMethod, const QString &data)
{
    Write(LogType::Normal, callingClass, callingMethod, data);
}

void DebugUtil::LogError(const char *callingClass, const char *callingMethod, const QString &error)
{
    Write(LogType::Error, callingClass, callingMethod, error);
}

void DebugUtil::LogException(const std::exception &exception, const char *callingClass,
                             const char *callingMethod)
{
    Write(LogType::Error, callingClass, callingMethod, QString::fromUtf8(exception.what()));
}

void DebugUtil::Log(LogType type, const QString &data)
{
    if (logType == LogType::None || type == LogType::None || type < logType)
        return;
    if (type == LogType::Normal) {
        qInfo().noquote() << data;
        return;
    }
    if (type == LogType::Exception && sendExceptionLogsToGa)
        Analytics::Send(u"Critical"_s, data);
    qCritical().noquote() << data;
}
