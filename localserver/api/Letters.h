#pragma once

#include "platform/records/Record.h"

namespace Server {

// What lies in a player's inbox:
//     Letter{ .type = u"birthday_gift"_s, .title = ..., .msg = ..., .gift = code }.SendTo(player);
// His game is told at once while it runs.
struct Letter {
    int id = 0; // the server gives it
    // "msg", "gift", "link", "auction_gift", "member_accept", "birthday_gift", "profile_gift",
    // "souvenir_gift" or "souvenircity_gift"
    QString type = "msg";
    QString title = "";
    QString msg = "";
    QString link = ""; // an address, a player or a price, by the type
    QString gift = ""; // a code
    QString icon = ""; // an avatar
    bool seen = false;
    QString clients = ""; // "All" for one that everybody has

    // The notice is the kind of his push, where it isn't the letter's own.
    void SendTo(const QString &player, const QString &notice = {}) const;
    void SendToAll() const;
    bool IsNewFor(const QString &player) const; // he has one like it, and hasn't read it yet
    void Fields(auto &list)
    {
        list("id", id)("type", type)("title", title)("msg", msg)("link", link)("gift", gift)("icon", icon);
        list("seen", seen)("clients", clients);
    }
};

}
