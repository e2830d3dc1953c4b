#pragma once

#include <QString>

#include <array>

namespace Server {

// Published when a game of a clan war begins, and, if it counts, again when it is over.
struct WarFought {
    std::array<QString, 2> players;
    std::array<int, 2> points{};
    bool isOver = false;
    bool &counts; // set to true if the war counts for the clans
};

}
