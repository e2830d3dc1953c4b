#pragma once

#include "platform/records/Record.h"

// The server's answer at each start: whether this version may run, and the settings of all features.
struct AppConfig {
    QString product_id;
    QString version; // the current version
    bool active = true;
    bool force = false;
    QString data;    // named settings, as JSON text
    QString changes; // a message to all players, in Persian
    QString server_time;
    float midnight_diff = 0;
    QString game_data;
    QString game_event_challenge_data;

    void Fields(auto &list)
    {
        list("product_id", product_id)("version", version)("active", active)("force", force)("data", data);
        list("changes", changes)("server_time", server_time)("midnight_diff", midnight_diff)("game_data",
                                                                                             game_data);
        list("game_event_challenge_data", game_event_challenge_data);
    }
    bool operator==(const AppConfig &) const = default;
};

// Switches for each platform; part of the named settings.
struct ActiveAndForce {
    bool force_android = false;
    bool force_ios = false;
    bool active_android = true;
    bool active_ios = true;

    void Fields(auto &list)
    {
        list("force_android", force_android)("force_ios", force_ios)("active_android", active_android);
        list("active_ios", active_ios);
    }
};
