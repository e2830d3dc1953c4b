#pragma once

#include <nlohmann/json.hpp>

#include <QString>

namespace Server {

struct Account;

// What the player shows to others: his name, avatar, border and level, under the keys that he sends himself.
// Lists of players hold one of these for each. Null for an account that there isn't any more.
nlohmann::json ExposedOf(const QString &player);
// How he looks, of which a list of players can be sure.
nlohmann::json SummaryOf(const QString &player);
// Players send what they like: for what is no number there is a standard.
int NumberIn(const nlohmann::json &shown, const char *key, int standard = 0);

// Told when somebody looks at a player's profile: whoever keeps something that stands there adds it.
struct ProfileShown {
    const QString &player, &viewer;
    nlohmann::json &profile;
};

// Told when a player's game has sent his save, for whoever counts what stands in it.
struct SaveKept {
    const Account &account;
    const nlohmann::json &save, &exposed;
};
}
