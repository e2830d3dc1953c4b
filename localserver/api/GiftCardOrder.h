#pragma once

#include <QString>

namespace Server {

// What a buyer wants on a gift card.
struct GiftCardOrder {
    int coins = 0;
    int tickets = 0;
    int days = 0; // of VIP+
    bool forClan = false;

    // Parsed from a payment's payload; empty if that is invalid.
    static GiftCardOrder In(const QString &payload);
    // In Toman, for one card or for one card per clan member. An amount is charged at the rate of the largest
    // pack that isn't larger.
    qint64 Price(const QString &buyer) const;
    int CardsFor(int price) const; // the number of cards that this sum has paid for
    QString Contents() const;      // the same for all such cards

private:
    qint64 PriceOfOne() const;
};

// Asks how many other members the player's clan has.
struct ClanMatesCounted {
    QString player;
    int others = 0;
};

}
