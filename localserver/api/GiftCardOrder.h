#pragma once

#include <QString>

namespace Server {

// What a buyer wants on a gift card.
struct GiftCardOrder {
    int coins = 0;
    int tickets = 0;
    int days = 0; // of VIP+
    bool forClan = false;

    // Out of the payload of its payment. One that can't be read is empty.
    static GiftCardOrder In(const QString &payload);
    // In Toman, for a card or for one to each of the buyer's clan. An amount costs as much apiece as the
    // largest pack of the shop that isn't larger.
    qint64 Price(const QString &buyer) const;
    int CardsFor(int price) const; // that were paid with it
    QString Contents() const;      // the same for all such cards

private:
    qint64 PriceOfOne() const;
};

// Asks how many others are in the player's clan.
struct ClanMatesCounted {
    QString player;
    int &others;
};

}
