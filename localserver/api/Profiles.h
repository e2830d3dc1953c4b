#pragma once

#include <nlohmann/json.hpp>

#include <QString>

namespace Server {

struct Account;

// What others see of a player: name, avatar, border, level, under the keys that his game uses. Lists of
// players are made of these. Null for a deleted account.
nlohmann::json ExposedOf(const QString &player);
// The same, reduced to the looks, with a valid value for each.
nlohmann::json SummaryOf(const QString &player);
// Games may send anything: returns the default for what isn't a number.
int NumberIn(const nlohmann::json &shown, const char *key, int standard = 0);

// Published when a player's profile is opened, so that features can add their part.
struct ProfileShown {
    QString player, viewer;
    nlohmann::json profile;
};

// Published when a player's game has uploaded his save.
struct SaveKept {
    const Account &account;
    const nlohmann::json &save, &exposed;
};
}
