#pragma once

#include "core/records/ModelTypes.h"

// The price of a souvenir or a tune, in coins or tickets. It may be paid from the player's donation purse.
struct CityPrice {
    int amount = 0;
    SouvenirPriceType type = SouvenirPriceType::None;

    QString Currency() const; // name of the icon
    bool IsFromSupport() const;
    bool CanPay() const;
    // `sink` and `itemId` describe the purchase for the balance and for analytics.
    void Pay(const QString &sink, const QString &itemId) const;
    void GiveBack(const QString &source) const;
};
