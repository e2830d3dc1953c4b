#pragma once

#include <nlohmann/json.hpp>

namespace Server {

// Published before a player learns what he can play online, so that features can add to it.
struct PreparingOnlineData {
    nlohmann::json data;
};

}
