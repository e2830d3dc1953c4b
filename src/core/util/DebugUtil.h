#pragma once

#include "net/connection/LogUtil.h"

// The log of the online game. Never throws.
class DebugUtil {
    using LogType = VNRPlexoConnection::LogType;

public:
    // Lower levels aren't logged; None turns off all.
    static inline LogType logType = LogType::Normal;
    static inline bool sendExceptionLogsToGa = true;

    static void LogNormal(const char *callingClass, const char *callingMethod, const QString &data);
    static void LogError(const char *callingClass, const char *callingMethod, const QString &error);
    static void LogException(const std::exception &exception, const char *callingClass,
                             const char *callingMethod);
    // Logs a formatted line. Exceptions are also reported to the analytics.
    static void Log(LogType type, const QString &data);
};
