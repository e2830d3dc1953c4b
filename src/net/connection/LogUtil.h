#pragma once

#include "platform/records/Enumeration.h"

#include <functional>

namespace VNRPlexoConnection {

// The kind of an entry. As a session's threshold it lets through the entries up to this kind, and None lets
// nothing through.
NAMED_ENUM(LogType, int, None = 1, Normal, Error, Exception)

struct LogData {
    VNRPlexoConnection::LogType LogType = VNRPlexoConnection::LogType::Normal;
    QString Data;
    QString CallingClass;
    QString CallingMethod;

    // With the time at which this is called.
    QString ToString() const;
};

// Where a session and its link log.
class LogUtil {
public:
    LogUtil(LogType threshold, std::function<void(const LogData &)> onLogReceived);

    void LogNormal(const char *callingClass, const char *callingMethod, const QString &data) const;
    void LogError(const char *callingClass, const char *callingMethod, const QString &data) const;

private:
    void Invoke(const LogData &entry) const;

    LogType threshold;
    std::function<void(const LogData &)> onLogReceived;
};

}
