#pragma once

#include <nlohmann/json_fwd.hpp>

#include <QString>

namespace Server {

// What a player may still claim because it was paid for or given: days of VIP or of the green badge,
// diamonds, a souvenir, a booster. The server hands out no more than that.
struct Due {
    static void Add(const QString &player, const QString &item, int amount);
    // From a list of items, { "item": "vip", "item_count": 7 }, adds those that only the server can hand out.
    static void AddAll(const QString &player, const nlohmann::json &things);
    static void Take(const QString &player, const QString &item, int amount); // refuses if too little is left
    static int Left(const QString &player, const QString &item);              // of what was added
    static bool Spend(const QString &player, const QString &item, int amount); // false if too little is left

    static QString Souvenir(int item);
    static QString Booster(double hours, double multiplier); // for tournaments
    static QString Points(int points);                       // for a tournament, claimed in one go
};

// Published once for each verified payment. The payload comes from the game.
struct ItemPaid {
    QString player;
    QString item; // the product's id
    QString payload;
    int amount = 0; // in Toman
};

// Published when the game has delivered a purchase, so that it stops being reported as open.
struct PurchaseRecorded {
    QString player;
    QString token;
};

// Published when a gift card for a whole clan is created. The listener sends its code to the members and
// counts them.
struct ClanGiftMade {
    QString giver;
    QString clan;
    QString code;
    int members = 0;
};

}
