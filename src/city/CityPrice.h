#pragma once

#include "core/records/ModelTypes.h"

// What a souvenir or a tune costs: coins or tickets, the player's own or those from his supporters.
struct CityPrice {
    int amount = 0;
    SouvenirPriceType type = SouvenirPriceType::None;

    QString Currency() const; // the icon's name
    bool IsFromSupport() const;
    bool CanPay() const;
    // `sink` and `itemId` are what it was paid for, for the books and for the analytics.
    void Pay(const QString &sink, const QString &itemId) const;
    void GiveBack(const QString &source) const;
};
