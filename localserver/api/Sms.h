#pragma once

#include <QString>

#include <functional>

namespace Server {

// Sends text messages to players. Without a provider, they are written to the server's log and to the inbox
// of the player with this number.
class Sms {
public:
    static inline std::function<void(const QString &phone, const QString &text)> provider;

    static void Send(const QString &phone, const QString &text, const QString &owner);
};

}
