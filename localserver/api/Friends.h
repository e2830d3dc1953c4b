#pragma once

#include <QString>

#include <nlohmann/json_fwd.hpp>

namespace Server {

class Friends {
public:
    static bool Are(const QString &player, const QString &other);
    // In the format that the game expects, in the list of friends and in a profile.
    static nlohmann::json Of(const QString &player);
};

}
