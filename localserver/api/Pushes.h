#pragma once

#include "platform/records/Record.h"

namespace Server {

// A notice for one player, which his running game fetches:
//     Push{ .title = u"..."_s, .body = u"..."_s, .properties = { { "type", "gift" } } }.SendTo(friendId);
struct Push {
    int id = 0; // set by the database
    QString title = "";
    QString body = "";
    std::map<QString, QString> properties; // tell the game what to do with it

    void SendTo(const QString &player) const;
    static QString PlayerOf(const QString &token); // the player with this push token, or an empty text
    void Fields(auto &list) { list("id", id)("title", title)("body", body)("properties", properties); }
};

}
