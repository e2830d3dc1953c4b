#pragma once

#include <QString>

namespace Server {

class Leaderboards {
public:
    // On a board without an end, from whoever counts what it is about.
    static void Set(const QString &player, const QString &board, int score);
};

}
