#pragma once

#include <nlohmann/json.hpp>

#include <QString>

namespace Server {

// Told with the answer to each login: whoever has something to tell the player then adds it.
struct LoggedIn {
    const QString &player;
    nlohmann::json &answer;
};

// Told when a player has deleted his account.
struct AccountDeleted {
    QString player;
};

}
