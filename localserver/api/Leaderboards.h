#pragma once

#include <nlohmann/json_fwd.hpp>

#include <QString>

#include <vector>

namespace Server {

// Published once for each spectator who comes to watch a game.
struct GameWatched {
    QString player;
};

class Leaderboards {
public:
    // For a permanent board.
    static void Set(const QString &player, const QString &board, int score);
    // Cups won in front of the server, which count in full.
    static void AddCups(const QString &player, int cups);

    // --- for boards that another feature manages
    static void Add(const QString &player, const QString &board, qint64 season, int points);
    // A board in the API's format, without its prizes.
    static nlohmann::json AsJson(const QString &player, const QString &board, qint64 season, int places);
    // Seasons before this one whose prizes haven't been given yet.
    static std::vector<qint64> Unpaid(const QString &board, qint64 season);
    // Returns the season's best players to be given their prizes, and marks it as paid.
    static std::vector<QString> Close(const QString &board, qint64 season, int places);
};

}
