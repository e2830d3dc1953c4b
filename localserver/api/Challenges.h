#pragma once

#include <nlohmann/json_fwd.hpp>

#include <QString>

namespace Server {

// The challenge of these days. Refuses when another one is asked for.
nlohmann::json RunningChallenge(const QString &uid);

}
