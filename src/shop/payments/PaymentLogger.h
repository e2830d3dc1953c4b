#pragma once

#include "ProductSettings.h"

// The log of the payment library, filtered by its settings:
//     PaymentLogger::Warning("VexaPay", "Configure", u"..."_s);
class PaymentLogger {
public:
    static void Normal(const char *callingClass, const char *callingMethod, const QString &text);
    static void Warning(const char *callingClass, const char *callingMethod, const QString &text);
    static void Error(const char *callingClass, const char *callingMethod, const QString &text);

private:
    static void Log(PaymentLog type, const char *callingClass, const char *callingMethod,
                    const QString &text);
};
