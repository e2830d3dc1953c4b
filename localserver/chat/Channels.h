#pragma once

#include <QString>

namespace Server {

// What a player may do in a channel.
struct ChannelRights {
    bool reads = false;
    bool writes = false;
    bool removes = false; // what others have written

    static ChannelRights Of(const QString &player, const QString &channel);
};

// Told for every channel but the public ones: whoever it belongs to, such as a clan, says what the player
// may.
struct ChannelEntered {
    const QString &channel, &player;
    ChannelRights &rights;
};

// Told when somebody no longer belongs to a channel that isn't public.
struct ChannelLeft {
    const QString &channel, &player;
};

// They look after the public chats, and are named to every game with the settings.
bool IsChatAdmin(const QString &player);

}
