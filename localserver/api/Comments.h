#pragma once

#include <nlohmann/json.hpp>

#include <QString>

namespace Server {

// What a player may do below a city or a piece of the feed.
struct ThreadRights {
    bool exists = false;
    bool writes = true; // else it is closed for him
    bool removes = false;
};

// Told before a thread is read or written: whoever has its owner, "city" or "feed", says what the player may.
struct ThreadEntered {
    const QString &place;
    int owner;
    const QString &player;
    ThreadRights &rights;
};

nlohmann::json CommentsOn(const QString &place, int owner, int page); // the latest first
int CountComments(const QString &place, int owner);

}
