#pragma once

#include "VexaAdsSettings.h"

namespace Mediation {

// The log for ads. Its level is in their settings.
class DebugUtil {
public:
    static void LogNormal(const char *type, const char *operation, const QString &text);
    static void LogWarning(const char *type, const char *operation, const QString &text);
    static void LogError(const char *type, const char *operation, const QString &text);
    // Logs the exception and returns it, so that it can be thrown in the same line.
    template <class Exception>
    static Exception LogException(const char *type, const char *operation, const Exception &exception)
    {
        Write(LogType::Exception, type, operation, QString::fromUtf8(exception.what()));
        return exception;
    }

private:
    static void Write(LogType level, const char *type, const char *operation, const QString &text);
};

}
