#include "LogUtil.h"

#include "platform/Clock.h"

namespace VNRPlexoConnection {

QString LogData::ToString() const
{
    return Clock::Now().toString("yyyy-M-d  h:mm:ss AP") + " - [" + CallingClass + " \u25B6 " +
           NameOf(LogType) + " F:" + CallingMethod + "] : " + Data;
}

LogUtil::LogUtil(LogType threshold, std::function<void(const LogData &)> onLogReceived)
    : threshold(threshold), onLogReceived(std::move(onLogReceived))
{
}

void LogUtil::LogNormal(const char *callingClass, const char *callingMethod, const QString &data) const
{
    Invoke({ LogType::Normal, data, callingClass, callingMethod });
}

void LogUtil::LogError(const char *callingClass, const char *callingMethod, const QString &data) const
{
    Invoke({ LogType::Error, data, callingClass, callingMethod });
}

void LogUtil::Invoke(const LogData &entry) const
{
    if (threshold != LogType::None && entry.LogType <= threshold)
        onLogReceived(entry);
}

}
