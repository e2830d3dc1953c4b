#pragma once

#include <QString>

#include <functional>

namespace Server {

// The way to the players' telephones. While no operator is connected, what they are sent stands in the
// server's log and in the inbox of the player whose number it is.
class Sms {
public:
    static inline std::function<void(const QString &phone, const QString &text)> provider;

    static void Send(const QString &phone, const QString &text, const QString &owner);
};

}
