#pragma once

#include <QString>

namespace Server {

// Told when a player calls another one to the room where he waits for a game.
struct FriendInvited {
    QString host;
    QString player;
    QString room;
};

}
