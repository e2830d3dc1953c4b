#pragma once

#include <nlohmann/json.hpp>

#include <QString>

namespace Server {

// What a player may do in the comments of a city or a feed item.
struct ThreadRights {
    bool exists = false;
    bool writes = true; // false if it is closed for him
    bool removes = false;
};

// Published before a thread is read or written. The feature that has its owner ("city" or "feed") sets the
// rights.
struct ThreadEntered {
    QString place;
    int owner = 0;
    QString player;
    ThreadRights rights = {};
};

nlohmann::json CommentsOn(const QString &place, int owner, int page); // newest first
int CountComments(const QString &place, int owner);

}
