#pragma once

#include "net/connection/LogUtil.h"

#include <initializer_list>

// The log of one client, which lets through what its settings say.
class ServiceLog {
public:
    // What has to hold for an operation, and what it says when that isn't so.
    struct Rule {
        bool holds;
        const char *otherwise;
    };

    explicit ServiceLog(VNRPlexoConnection::LogType threshold) : threshold(threshold) {}

    void Normal(const char *callingClass, const char *callingMethod, const QString &text) const;
    void Error(const char *callingClass, const char *callingMethod, const QString &text) const;
    void Exception(const char *callingClass, const char *callingMethod, const QString &text) const;

    // Logs the first rule that is broken, and throws it as a VexaNetworkException.
    void Check(const char *callingClass, const char *callingMethod, std::initializer_list<Rule> rules) const;

    // An entry that has passed already.
    static void Write(const VNRPlexoConnection::LogData &entry);

private:
    VNRPlexoConnection::LogType threshold;
};
