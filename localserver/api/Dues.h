#pragma once

#include <nlohmann/json_fwd.hpp>

#include <QString>

namespace Server {

// What a player has a claim to, because he has paid for it or was given it: days of VIP or of the green
// badge, diamonds, a souvenir, a booster. Only that much of it is handed out.
struct Due {
    static void Add(const QString &player, const QString &item, int amount);
    // Of a list of things, { "item": "vip", "item_count": 7 }, those that only the server can hand out.
    static void AddAll(const QString &player, const nlohmann::json &things);
    static void Take(const QString &player, const QString &item, int amount);  // refuses what isn't due
    static int Left(const QString &player, const QString &item);               // of what was added
    static bool Spend(const QString &player, const QString &item, int amount); // only what was added

    static QString Souvenir(int item);
    static QString Booster(double hours, double multiplier); // of tournaments
    static QString Points(int points);                       // for them, all at once
};

// Told when a payment has been verified, once for each. The payload is the game's own.
struct ItemPaid {
    QString player;
    QString item; // the product's id
    QString payload;
    int amount = 0; // in Toman
};

// Told when the game has given what was paid for: the payment needs no further reminder.
struct PurchaseRecorded {
    QString player;
    QString token;
};

// Told when a card for a whole clan is made. Whoever brings its code to the members counts them.
struct ClanGiftMade {
    QString giver;
    QString clan;
    QString code;
    int &members;
};

}
