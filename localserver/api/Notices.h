#pragma once

#include <QString>

namespace Server {

// Published when a player invites another one to the room where he waits for a game.
struct FriendInvited {
    QString host;
    QString player;
    QString room;
};

}
