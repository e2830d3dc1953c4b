#pragma once

#include <QString>

#include <array>

namespace Server {

// Told when two people sit down to a war of their clans; if it counts, also when it is over.
struct WarFought {
    std::array<QString, 2> players;
    std::array<int, 2> points{};
    bool isOver = false;
    bool &counts; // for their clans
};

}
