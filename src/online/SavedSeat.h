#pragma once

#include <QString>

#include <optional>

// The seat in a game that the player has left or was disconnected from. He can return to it for about a
// minute, even after a restart. There is at most one, stored and removed as a whole.
struct SavedSeat {
    QString room; // its id
    QString map;
    QString password;

    void Fields(auto &list) { list("room", room)("map", map)("password", password); }

    static std::optional<SavedSeat> Find();
    static QString Room(); // empty if there is none
    static void Save(const SavedSeat &seat);
    static void Forget();
};
