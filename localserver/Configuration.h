#pragma once

#include <nlohmann/json.hpp>

#include <QString>

#include <map>

namespace Server {

// Published before these tables are sent to the game, so that features can change what was authored.
struct PreparingGameData {
    nlohmann::json tables;
};

// The same for the single settings ("app_data").
struct PreparingAppData {
    nlohmann::json settings;
};

// The same for the events ("event_data").
struct PreparingEventData {
    nlohmann::json events;
};
}

// The settings in assets/config, which the game fetches when it starts.
namespace Configuration {

// The app configuration, as getConfig returns it.
QString App();
// One of its files: "app_data", "game_data", "event_data", or another by its name.
nlohmann::json Table(const QString &name);
// A single setting of app_data, or 0; and a record of game_data, or null.
int Setting(const char *name);
const nlohmann::json &Record(const char *name);
const nlohmann::json &Steps(const char *record); // its rows; empty without such a record
// The value for an item in one of a row's lists, { "item": "max_fee", "item_count": "500" }; null if absent.
QString ValueIn(const nlohmann::json &step, const char *item, const char *list = "win_conditions");
int LastLevel(); // the highest that a player can reach
// The remote configuration, with the addresses of this server, its room server ("127.0.0.1:5504") and its
// voice server.
QByteArray Remote(const QString &address, const QString &rooms, const QString &voices = {});
// Maps method and path to the operation's name. The game reads the same table.
std::map<QString, QString> Links();
// The token that the game sends before it has an account.
QString ProductToken();

}
