#pragma once

#include "net/connection/LogUtil.h"

#include <initializer_list>

// The log of a client, filtered by its settings.
class ServiceLog : public VNRPlexoConnection::LogUtil {
public:
    // A condition for an operation, and the message if it isn't met.
    struct Rule {
        bool holds;
        const char *otherwise;
    };

    explicit ServiceLog(VNRPlexoConnection::LogType threshold);

    void LogException(const char *callingClass, const char *callingMethod, const QString &text) const;

    // Logs the first broken rule, and throws it as a VexaNetworkException.
    void Check(const char *callingClass, const char *callingMethod, std::initializer_list<Rule> rules) const;

    // Writes an entry that has passed the filter.
    static void Write(const VNRPlexoConnection::LogData &entry);

private:
    bool logsExceptions;
};
