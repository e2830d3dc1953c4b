#pragma once

#include <QString>

// Mails that the player writes in a program of his own.
class MailUtil {
public:
    static void SendContactUsMail(); // to the support, with what it needs to know
    static void SendMail(const QString &recipient, const QString &subject, const QString &body);
};
