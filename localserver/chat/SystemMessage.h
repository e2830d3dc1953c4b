#pragma once

#include "hokm/rooms/RoomOnlinePlayer.h"

namespace Server {

// What the game itself says in a chat, with a button that leads somewhere.
struct SystemMessage {
    QString type; // what the button opens: a DeriZavMessageType
    QString payload;
    QString text = "";
    QString button = "";

    void Say(const QString &channel, const RoomOnlinePlayer &sender, int minutes) const;
};

// Welcomes everybody with a letter, and tells in the chat what is new: each day something else, and once.
void Announce();

}
