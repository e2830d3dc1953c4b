#pragma once

#include "hokm/rooms/RoomOnlinePlayer.h"

namespace Server {

// A message from the game itself in a chat, with a button that opens something.
struct SystemMessage {
    QString type; // what the button opens: a DeriZavMessageType
    QString payload;
    QString text = "";
    QString button = "";

    void Say(const QString &channel, const RoomOnlinePlayer &sender, int minutes) const;
};

// Sends a welcome letter to everybody, and publishes one announcement a day in the public chat.
void Announce();

}
