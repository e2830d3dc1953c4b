#pragma once

#include "platform/records/Record.h"

namespace Server {

// A letter in a player's inbox:
//     Letter{ .type = u"birthday_gift"_s, .title = ..., .msg = ..., .gift = code }.SendTo(player);
// If his game is running, it is notified at once.
struct Letter {
    int id = 0; // set by the database
    // "msg", "gift", "link", "auction_gift", "member_accept", "birthday_gift", "profile_gift",
    // "souvenir_gift" or "souvenircity_gift"
    QString type = "msg";
    QString title = "";
    QString msg = "";
    QString link = ""; // a URL, a player or a price, depending on the type
    QString gift = ""; // a gift's code
    QString icon = ""; // an avatar
    bool seen = false;
    QString clients = ""; // "All" for a letter to everybody

    // `notice` is the type of the push, if it differs from the letter's own.
    void SendTo(const QString &player, const QString &notice = {}) const;
    void SendToAll() const;
    bool IsNewFor(const QString &player) const; // false while he has an unread one like it
    void Fields(auto &list)
    {
        list("id", id)("type", type)("title", title)("msg", msg)("link", link)("gift", gift)("icon", icon);
        list("seen", seen)("clients", clients);
    }
};

}
