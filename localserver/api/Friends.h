#pragma once

#include <QString>

#include <nlohmann/json_fwd.hpp>

namespace Server {

class Friends {
public:
    static bool Are(const QString &player, const QString &other);
    // As the game reads them: in its friends' list, and in a profile.
    static nlohmann::json Of(const QString &player);
};

}
