#pragma once

#include "net/connection/LogUtil.h"

#include <initializer_list>

// The log of one client, which lets through what its settings say.
class ServiceLog : public VNRPlexoConnection::LogUtil {
public:
    // What has to hold for an operation, and what it says when that isn't so.
    struct Rule {
        bool holds;
        const char *otherwise;
    };

    explicit ServiceLog(VNRPlexoConnection::LogType threshold);

    void LogException(const char *callingClass, const char *callingMethod, const QString &text) const;

    // Logs the first rule that is broken, and throws it as a VexaNetworkException.
    void Check(const char *callingClass, const char *callingMethod, std::initializer_list<Rule> rules) const;

    // An entry that has been let through.
    static void Write(const VNRPlexoConnection::LogData &entry);

private:
    bool logsExceptions;
};
