#pragma once

#include <nlohmann/json.hpp>

#include <QString>

namespace Server {

// Published with the answer to each login, so that features can add to it.
struct LoggedIn {
    QString player;
    nlohmann::json answer;
};

// Published when a player has deleted his account.
struct AccountDeleted {
    QString player;
};

}
