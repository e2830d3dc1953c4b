#pragma once

#include "net/connection/LogUtil.h"

// The log of the online game. It never fails.
class DebugUtil {
    using LogType = VNRPlexoConnection::LogType;

public:
    // What is below goes nowhere, and None silences all.
    static inline LogType logType = LogType::Normal;
    static inline bool sendExceptionLogsToGa = true;

    static void LogNormal(const char *callingClass, const char *callingMethod, const QString &data);
    static void LogError(const char *callingClass, const char *callingMethod, const QString &error);
    static void LogException(const std::exception &exception, const char *callingClass,
                             const char *callingMethod);
    // A finished line. Only those of the kind Exception reach the analytics.
    static void Log(LogType type, const QString &data);
};
