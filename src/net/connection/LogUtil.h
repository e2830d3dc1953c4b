#pragma once

#include "platform/records/Enumeration.h"

#include <functional>

namespace VNRPlexoConnection {

// The type of a log entry. As a threshold, it allows entries up to this type; None allows nothing.
NAMED_ENUM(LogType, int, None = 1, Normal, Error, Exception)

struct LogData {
    VNRPlexoConnection::LogType LogType = VNRPlexoConnection::LogType::Normal;
    QString Data;
    QString CallingClass;
    QString CallingMethod;

    // With the current time.
    QString ToString() const;
};

// The log of a session and its connection.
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
