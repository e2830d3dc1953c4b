#pragma once

#include <QString>

namespace Server {

// Told by a table when somebody comes to watch its game, once for each.
struct GameWatched {
    const QString &player;
};

class Leaderboards {
public:
    // On a board without an end, from whoever counts what it is about.
    static void Set(const QString &player, const QString &board, int score);

    // --- for boards that belong to another feature
    static void Add(const QString &player, const QString &board, qint64 season, int points);
};

}
