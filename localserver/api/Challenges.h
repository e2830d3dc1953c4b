#pragma once

#include <nlohmann/json_fwd.hpp>

#include <QString>

namespace Server {

// This week's challenge. Throws a Refusal if another one is asked for.
nlohmann::json RunningChallenge(const QString &uid);

}
