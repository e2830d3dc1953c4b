#pragma once

#include <nlohmann/json_fwd.hpp>

#include <QString>

#include <vector>

namespace Server {

// Told by a table when somebody comes to watch its game, once for each.
struct GameWatched {
    const QString &player;
};

class Leaderboards {
public:
    // On a board without an end, from whoever counts what it is about.
    static void Set(const QString &player, const QString &board, int score);
    // That the player has won before the server's eyes.
    static void AddCups(const QString &player, int cups);

    // --- for boards that belong to another feature
    static void Add(const QString &player, const QString &board, qint64 season, int points);
    // What the API tells of every board, without its prizes.
    static nlohmann::json Told(const QString &player, const QString &board, qint64 season, int places);
    // Seasons before this one that nobody has been paid for.
    static std::vector<qint64> Unpaid(const QString &board, qint64 season);
    // Its first players. They are paid with that, and aren't named again.
    static std::vector<QString> Close(const QString &board, qint64 season, int places);
};

}
