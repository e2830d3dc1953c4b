#pragma once

#include <QString>

// Opens mails in the player's own mail program.
class MailUtil {
public:
    static void SendContactUsMail(); // to support, with details of the device
    static void SendMail(const QString &recipient, const QString &subject, const QString &body);
};
