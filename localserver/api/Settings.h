#pragma once

#include <nlohmann/json_fwd.hpp>

namespace Server {

// Told when a game fetches its settings: whoever has some that change while the server runs adds them.
struct SettingsAsked {
    nlohmann::json &appData;
};

}
