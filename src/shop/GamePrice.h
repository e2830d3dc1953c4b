#pragma once

#include "look/Words.h"

#include <functional>

// A price in coins or tickets, and the one way to pay it:
//     GamePrice{ 40, true }.AskToPay({ u"Buy this portrait?"_s, u"این چهره را می‌خری؟"_s },
//                                    u"Avatar_12"_s, [] { ... });
// Where the server has the last word, ask it between CanPay and Pay.
struct GamePrice {
    int amount = 0;
    bool isTicket = false;

    bool CanPay() const; // else the player hears why, and sees the way to the shop
    // Takes it. `sink` is what it was paid for; the analytics know some things by another name.
    void Pay(const QString &sink, const QString &itemType = QStringLiteral("Ingame"),
             const QString &itemId = {}) const;
    // After a yes; `onPaid` gives what was bought, in the same frame.
    void AskToPay(const Words &question, const QString &sink, std::function<void()> onPaid) const;
};
