#pragma once

#include "platform/records/Record.h"

namespace Server {

// A notice for one player, which his game fetches while it runs:
//     Push{ .title = u"..."_s, .body = u"..."_s, .properties = { { "type", "gift" } } }.SendTo(friendId);
struct Push {
    int id = 0; // the server gives it
    QString title = "";
    QString body = "";
    std::map<QString, QString> properties; // what the game does with it

    void SendTo(const QString &player) const;
    static QString
    PlayerOf(const QString &token); // under which his game is reached; empty for an unknown one
    void Fields(auto &list) { list("id", id)("title", title)("body", body)("properties", properties); }
};

}
