#pragma once

#include <QString>

#include <optional>

// The seat of a game that the player has left or lost. For about a minute he can come back to it, also after
// a restart. There is at most one, kept and forgotten as a whole.
struct KeptSeat {
    QString room; // its id
    QString map;
    QString password;

    void Fields(auto &list) { list("room", room)("map", map)("password", password); }

    static std::optional<KeptSeat> Find();
    static QString Room(); // empty without one
    static void Keep(const KeptSeat &seat);
    static void Forget();
};
