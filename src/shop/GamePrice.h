#pragma once

#include "look/Words.h"

#include <functional>

// A price in coins or tickets, and the only way to pay it:
//     GamePrice{ 40, true }.AskToPay({ u"Buy this avatar?"_s, u"این چهره را می‌خری؟"_s },
//                                    u"Avatar_12"_s, [] { ... });
// If the server has to confirm a purchase, send the request between CanPay and Pay.
struct GamePrice {
    int amount = 0;
    bool isTicket = false;

    bool CanPay() const; // if not, tells the player why, and offers the shop
    // `sink` names what was bought. The other names are for the analytics.
    void Pay(const QString &sink, const QString &itemType = QStringLiteral("Ingame"),
             const QString &itemId = {}) const;
    // Pays after a confirmation. `onPaid` gives the item in the same frame.
    void AskToPay(const Words &question, const QString &sink, std::function<void()> onPaid) const;
};
