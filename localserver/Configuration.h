#pragma once

#include <nlohmann/json.hpp>

#include <QString>

#include <map>

namespace Server {

// Told before the game hears of these tables: who knows better than what was authored changes them.
struct GameDataTold {
    nlohmann::json &tables;
};

// The same of the single settings ("app_data").
struct AppDataTold {
    nlohmann::json &settings;
};

// And of the events ("event_data").
struct EventDataTold {
    nlohmann::json &events;
};
}

// What is authored in assets/config: the settings that the game fetches when it starts.
namespace Configuration {

// The app configuration as getConfig answers it.
QString App();
// One of its files: "app_data", "game_data", "event_data", or another by its name.
nlohmann::json Table(const QString &name);
// A single setting of app_data, 0 when there is none; and one record of game_data, null then.
int Setting(const char *name);
const nlohmann::json &Record(const char *name);
const nlohmann::json &Steps(const char *record); // its rows; none without such a record
// What a row says in one of its lists, { "item": "max_fee", "item_count": "500" }; null when it doesn't.
QString ValueIn(const nlohmann::json &step, const char *item, const char *list = "win_conditions");
int LastLevel(); // that a player can reach
// The remote configuration, with the addresses of this server, of its rooms, "127.0.0.1:5504", and of its
// voices.
QByteArray Remote(const QString &address, const QString &rooms, const QString &voices = {});
// From method and path to the name of the operation. The game reads the same table.
std::map<QString, QString> Links();
// The token that the game shows before it has an account.
QString ProductToken();

}
